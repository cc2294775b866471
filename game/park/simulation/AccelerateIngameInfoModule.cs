using Tuppets.App;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>While work runs at an object of the own park, a tap opens the panel that finishes it at once or gives it up.</summary>
public abstract class AccelerateIngameInfoModule(IMessageBus messageBus) : IGameEntityModule, IEntityClickedModule
{
    public virtual GameEntity Owner { get; set; } = null!;

    public virtual bool AvoidContextMenuWhenHandled => true;

    public virtual Type? ContextMenu => null;

    /// <summary>None while nothing runs.</summary>
    public abstract EpochTime? CompletionTime { get; }

    public abstract string Icon { get; }

    protected IMessageBus MessageBus => messageBus;

    public virtual bool EntityClicked(bool ownPark)
    {
        if (!ownPark || CompletionTime is not { } completion || completion.GetRemainingSeconds() <= 0)
            return false;
        messageBus.Publish(new ShowIngameInfoMessage(this, typeof(AccelerateIngameInfo), Owner, true, null));
        return true;
    }

    public abstract void Accelerate();

    public abstract void Cancel();
}
