using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Tutorial;

/// <summary>The panel over an object whose work can be finished at once or given up.</summary>
public class AccelerateIngameInfo : Component
{
    public GameEntity? Entity { get; set; }

    public string Icon => Module?.Icon ?? "";

    public long RemainingSeconds => Module?.CompletionTime?.GetRemainingSeconds() ?? 0;

    private AccelerateIngameInfoModule? Module =>
        Entity?.GetModules<AccelerateIngameInfoModule>().FirstOrDefault(module => module.CompletionTime != null);

    public void Accelerate() => Module?.Accelerate();

    public void Cancel() => Module?.Cancel();

    protected override void Update()
    {
        if (RemainingSeconds <= 0)
        {
            Object.SetActive(false);
        }
    }
}
