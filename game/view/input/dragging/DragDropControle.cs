/*
 * Finds the entities with a module that would take the dragged object and asks over the message
 * bus for arrows above them. HighlightObjects and ClearArrows both name this object as sender, so
 * the same instance should show and clear them.
 */
using System.Numerics;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>The options of one drag out of the interface.</summary>
public class DragDropControle(object draggedObject)
{
    private static readonly Vector3 _aboveHeads = new(0, 120, 0);

    public bool ShouldScrollAtBorder { get; set; } = true;

    /// <summary>Marks the entities that would take it.</summary>
    public virtual void HighlightObjects()
    {
        var entities = ServiceLocator.Get<IInstanceManager>().Current.EntityManager;
        var targets = entities.GetEntitiesOfRendererLayer(SilentEntityManager.LAYER_GAME_OBJECT)
            .Concat(entities.GetEntitiesOfRendererLayer(SilentEntityManager.LAYER_AGENT))
            .SelectMany(entity => entity.GetModules<IDragTargetEntityModule>().Where(module => module.MayDrop(draggedObject)).Select(_ => entity))
            .ToArray();
        // Villagers walk on meanwhile.
        var areMoving = targets.Any(entity => entity.HasModule<AgentModule>());
        // One agent among the targets is enough to raise all arrows by 120 and mark them as
        // moving; otherwise the offset is zero.
        ServiceLocator.Get<IMessageBus>().Publish(new ShowEntityHighlightArrowsMessage(this, targets, [], [], areMoving ? _aboveHeads : default, areMoving, 0));
    }

    public void ClearArrows() => ServiceLocator.Get<IMessageBus>().Publish(new ShowEntityHighlightArrowsMessage(this));
}
