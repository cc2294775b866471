using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.View;

namespace Tuppets.Faith;

/// <summary>The painted walls. They call the player when there is a new painting to begin.</summary>
public sealed class PaintingsChamberModule : ChamberModule<VOPaintingsChamber, PaintingsChamberWindow>, ISimulationListener, IDisposable
{
    private const int LeastPinnedLevel = 3;

    private readonly PinConfig _pin = CreatePin("pin_cave_paintings");
    private readonly MessageSubscriptionToken _epochs;
    private bool _actionRequired;

    public PaintingsChamberModule(VOPaintingsChamber chamber)
        : base(chamber)
    {
        _actionRequired = chamber.FirstActionRequired && ServiceLocator.Get<IUserManager>().User.EvoLevel >= LeastPinnedLevel;
        _epochs = _bus.Subscribe<NewEpochReachedMessage>(message =>
        {
            if (ServiceLocator.Get<IPaintingsManager>().GetPaintingTemplates().Find(template => template.EvoLevel == message.EpochLevel) is not { } painting)
                return;
            _actionRequired = true;
            News = painting;
        });
    }

    public override bool ActionRequired => _actionRequired;

    /// <summary>The painting that can be begun, or for which a part has come, since the player last looked.</summary>
    public VOPaintingTemplate? News { get; set; }

    public override void OpenChamber()
    {
        base.OpenChamber();
        _actionRequired = false;
    }

    public void AdvanceSimulation(ParkState state)
    {
    }

    public void UpdateSimulation() => UpdatePin(_pin);

    public void Dispose() => _epochs.Dispose();
}
