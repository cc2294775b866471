using Engine;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.Villagers;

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

    /// <summary>Food and feed are lost, so it asks. What gets done behind the question stays.</summary>
    public void Cancel()
    {
        if (Module is { } module)
            StopQuestion.Ask(this, module.Cancel);
    }

    protected override void OnTick()
    {
        if (Module?.CompletionTime?.GetRemainingSeconds() is long seconds and > 0)
            ShowTime(seconds);
        else
            HideAndDestroy();
    }
}
