/*
 * Lets a visitor finish a job by tapping an entity. Spawn adds the task to the entity as a module,
 * and EntityClicked then reports the job once but runs the callback at each tap in a friend's
 * park.
 */
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Friends;

/// <summary>A job that is done by a tap on its entity.</summary>
public class ClickFriendTask(IMessageBus bus, GameEntity entity, Action onClick) : IFriendJob, IEntityClickedModule
{
    public bool IsDone { get; private set; }

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    public void Spawn() => entity.AddModule(this);

    public bool EntityClicked(bool ownPark)
    {
        if (ownPark)
            return false;
        if (!IsDone)
        {
            // Set before publishing, so that listeners already see the job as done.
            IsDone = true;
            bus.Publish(new FriendJobDoneMessage(this, entity));
        }
        onClick();
        return true;
    }
}

public class FriendJobDoneMessage(object sender, GameEntity entity) : MessageBase(sender)
{
    public GameEntity Entity { get; } = entity;
}
