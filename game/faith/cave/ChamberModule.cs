using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Faith;

/// <summary>What all chambers do: open their window, and call the player with a pin on the cave.</summary>
public abstract class ChamberModule<TChamber, TWindow>(TChamber chamber) : IContainerChamberModule
    where TChamber : IContainerChamber
    where TWindow : BaseWindow<ChamberWindowAction>
{
    protected readonly IMessageBus _bus = ServiceLocator.Get<IMessageBus>();

    public GameEntity Owner { get; set; } = null!;

    public TChamber Chamber => chamber;

    public IContainerChamber Data => chamber;

    public virtual bool ActionRequired => false;

    public bool NewContent { get; protected set; }

    public virtual void OpenChamber()
    {
        var action = new ChamberWindowAction(Owner.GetModule<ContainerModule>()!, chamber);
        _bus.Publish(new Navigate(this, typeof(TWindow), NavigateAction.Show, WindowMode.RessourcesUsable, action, false));
        NewContent = false;
    }

    protected static PinConfig CreatePin(string pinType) => new(pinType, PinBaseType.Info, float.PositiveInfinity) { IconName = "pin_cave", Depth = 2 };

    protected void UpdatePin(PinConfig pin)
    {
        var pins = Owner.GetModule<PinModule>();

        // All chambers' pins look alike; two of them would push each other away in every tick.
        if (Owner.GetModules<IContainerChamberModule>().FirstOrDefault(other => other.ActionRequired || other.NewContent) == this)
            pins?.ShowPin(pin);
        else
            pins?.HidePin(pin);
    }
}
