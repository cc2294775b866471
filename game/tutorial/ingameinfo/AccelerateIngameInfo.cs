using Engine;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Tutorial;

/// <summary>The panel over an object whose work can be finished at once or given up.</summary>
public class AccelerateIngameInfo : IngameInfoWithTimer
{
    public Picture Icon = null!;

    private AccelerateIngameInfoModule? Module => Entity.GetModules<AccelerateIngameInfoModule>().FirstOrDefault(module => module.CompletionTime != null);

    public override void Show()
    {
        base.Show();
        if (Module is { } module)
            Icon.Sprite = IconUtils.GetIcon(module.Icon);
        OnTick();
    }

    public void Accelerate() => Module?.Accelerate();

    public void Cancel() => Module?.Cancel();

    protected override void OnTick()
    {
        if (Module?.CompletionTime?.GetRemainingSeconds() is long seconds and > 0)
            ShowTime(seconds);
        else
            HideAndDestroy();
    }
}
