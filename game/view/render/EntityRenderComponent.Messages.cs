/*
 * Keeps the visuals of one renderer layer in step with the messages about its entities. New
 * entities are only queued in _toAdd, while moves, turns, changes of state and removals act at
 * once on what is shown. Adding, moving, flipping, state changes and removal are ignored unless
 * the park is the player's own; OnParkSwitched clears everything and fills the layer from the new
 * park.
 */
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

// What happens to the entities. Those of a friend's park come and go with the switch alone.
public abstract partial class EntityRenderComponent
{
    protected virtual void OnParkSwitched(ParkSwitchedMessage message)
    {
        // Walks over a copy, since removing an entity may change the dictionary.
        foreach (var entity in _objectsByEntity.Keys.ToArray())
            RemoveGameEntity(entity);
        foreach (var child in Object.Children.ToArray())
        {
            // Of the children left over, active ones are destroyed and inactive ones are only
            // detached.
            if (child.ActiveInHierarchy)
                child.Destroy();
            else
                child.SetParent(null);
        }
        _objectsByEntity.Clear();
        _toAdd.Clear();
        foreach (var entity in message.New.EntityManager.GetEntitiesOfRendererLayer(LayerName).ToArray())
            Guarded(entity, AddGameEntity);
        // The loop has gone through the whole layer, so anything queued meanwhile is dropped and
        // not added twice.
        _toAdd.Clear();
    }

    private void OnEntitiesAdded(EntitiesAddedMessage message)
    {
        // The layer of the message is not enough: each entity's own renderer must name this layer
        // as well.
        if (_instanceManager.IsOwn && message.Layer == LayerName)
            _toAdd.AddRange(message.Entities.Where(entity => entity.Renderer.Layer == LayerName));
    }

    // Animals and pets walk by themselves.
    private void OnEntityMoved(EntityMovedMessage message)
    {
        if (_instanceManager.IsOwn && !message.Entity.HasModule<AnimalDataProvider>() && !message.Entity.HasModule<PetsDataProvider>())
            UpdatePositionOfEntity(message.Entity);
    }

    private void OnEntityRotated(EntityRotatedMessage message)
    {
        UpdatePositionOfEntity(message.Entity);
        RemoveAndRecreateVisuals(message.Entity);
    }

    private void OnEntityFlipped(EntityFlippedMessage message)
    {
        if (_instanceManager.IsOwn)
            RemoveAndRecreateVisuals(message.Entity);
    }

    private void OnEntityStateChanged(EntityStateChangedMessage message)
    {
        if (_instanceManager.IsOwn)
        {
            RemoveAndRecreateVisuals(message.Entity);
            UpdatePositionOfEntity(message.Entity);
        }
    }

    private void OnEntitiesRemoved(EntitiesRemovedMessage message)
    {
        if (!_instanceManager.IsOwn)
            return;
        foreach (var entity in message.Entities)
            RemoveGameEntity(entity);
    }

    private void OnDeInitialize(DeInitializeApplicationMessage message)
    {
        // Drops only what is still pending; visuals already shown are not touched here.
        _toAdd.Clear();
        _gameObjectsWaitingForPrefab.Clear();
    }
}
