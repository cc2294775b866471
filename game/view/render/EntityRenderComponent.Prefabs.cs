/*
 * Brings scene templates onto the screen for entities and clears them away again. TryToApplyPrefab
 * shows a known template at once through ApplyPrefab; otherwise it notes the place in
 * _gameObjectsWaitingForPrefab and asks for the resource pack, and OnResource finishes the work
 * when the template arrives. RemoveVisuals is the way back: figures of agents are destroyed, other
 * instances return to the pool.
 */
using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

// Scene templates: taken from the pool, bound to their entity, and given back.
public abstract partial class EntityRenderComponent
{
    /// <summary>Shows a template below an object: at once, or when its resource pack has been loaded.</summary>
    protected void TryToApplyPrefab(SceneObject place, string templateName, string? resourcePack, GameEntity entity)
    {
        if (_prefabRepo.Contains(templateName))
        {
            ApplyPrefab(place, templateName, entity);
            return;
        }
        // With no pack to load, no message would ever end the wait, so the place isn't noted.
        if (resourcePack == null)
            return;
        if (!_gameObjectsWaitingForPrefab.TryGetValue(templateName, out var waiting))
            _gameObjectsWaitingForPrefab[templateName] = waiting = [];
        // Noted before the load is asked for, so that an answer arriving at once already finds it.
        // Several places can wait under one template name.
        waiting.Add(place);
        _resourceManager.LoadResource(resourcePack);
    }

    /// <summary>Connects a fresh instance of a template with its entity before it is put in its place.</summary>
    protected virtual void CustomizePrefab(SceneObject instance, GameEntity entity)
    {
        instance.GetBelow<AnimationEventHandler>(true)?.Entity = entity;
        entity.GetModule<IAttachmentModule>()?.InitAttachmentContollers(instance.AllBelow<IAttachmentController>(true));
        if (entity.GetModule<WorkingPlacePathModule>() is { } workingPlace)
            workingPlace.AddAnimationSpots(instance.AllBelow<AnimationSpotComponent>(true));
        var gatheringPlace = entity.GetModule<GatheringPlaceModule>();
        // A gathering place of another kind takes every animation spot. With none, or with a
        // RestingPlaceModule, only the spots that are seats count.
        if (gatheringPlace is not (null or RestingPlaceModule))
        {
            gatheringPlace.AddAnimationSpots(instance.AllBelow<AnimationSpotComponent>(true));
        }
        else if (instance.AllBelow<AnimationSpotComponent>(true).Where(RestingPlaceModule.IsSeat).ToArray() is { Length: > 0 } seats)
        {
            // The module is made only when there are seats and none exists yet; a later template
            // of the same entity adds its seats to the same one.
            if (gatheringPlace is null)
                entity.AddModule(gatheringPlace = new RestingPlaceModule(EventBus));
            gatheringPlace.AddAnimationSpots(seats);
        }
    }

    /// <summary>Called for each template that is shown after its place had to wait for it.</summary>
    protected virtual void OnLatePrefabApplied(SceneObject place)
    {
    }

    protected void RemoveVisuals(SceneObject root, GameEntity entity)
    {
        // What is held last is detached and destroyed by itself. The object to destroy is the one
        // with the AssetIdentifier, on the held thing or above it, and failing that its root.
        if (entity.GetModule<IAttachmentModule>()?.DetachLastAttachement() is { } held)
            (held.Get<AssetIdentifier>()?.Object ?? held.GetAbove<AssetIdentifier>()?.Object ?? held.Root).Destroy();
        var renderer = entity.Renderer as MeshRenderModule;
        if (entity.HasModule<AgentModule>())
        {
            if (renderer?.PrefabInstance is { } figure)
            {
                // Dressed figures are never the same again.
                if (_prefabRepo.Contains(figure.Name))
                    _gameObjectPool.DestroyPrefabPool(figure.Name);
                figure.Destroy();
            }
        }
        else
        {
            foreach (var element in root.AllBelow<VisualElementComponent>(true))
            {
                // A copy is walked, as returning an instance may take it out of the children.
                foreach (var instance in element.Object.Children.ToArray())
                {
                    // Unbound first, so that an instance resting in the pool doesn't hold on to
                    // its old entity.
                    instance.Get<VisualGameEntityBinding>()?.ClearEntity();
                    _gameObjectPool.ReturnPrefabInstanceToPool(instance);
                }
            }
        }
        renderer?.PrefabInstance = null;
    }

    private void ApplyPrefab(SceneObject place, string templateName, GameEntity entity)
    {
        var instance = _gameObjectPool.GetPrefabInstance(templateName);
        instance.Name = templateName;
        CustomizePrefab(instance, entity);
        // The local values are reset after the parent is set, because they are relative to it and
        // a pooled instance may bring others along.
        instance.SetParent(place);
        instance.LocalPosition = Vector3.Zero;
        instance.LocalRotation = Quaternion.Identity;
        instance.LocalScale = Vector3.One;
        (entity.Renderer as MeshRenderModule)?.PrefabInstance = instance;
        if (instance.Get<VisualGameEntityBinding>() is { } binding)
        {
            // Lets go of an earlier entity before the new one is bound.
            binding.ClearEntity();
            binding.Entity = entity;
        }
        foreach (var part in instance.AllBelow<IEntityPicture>(true))
            part.Show(entity);
    }

    private void OnResource(ResourceMessage message)
    {
        // Remove fetches the list and takes it out in one step, so a second message for the same
        // template finds nobody waiting.
        if (message.Sender != _prefabRepo || !_gameObjectsWaitingForPrefab.Remove(message.SpriteName, out var waiting))
            return;
        foreach (var place in waiting)
        {
            // The place may have been destroyed or emptied during the load, so its entity is
            // looked up now, and a place without one is skipped.
            var shown = place.Alive();
            if (GameEntityComponent.EntityOf(shown) is { } entity)
            {
                ApplyPrefab(shown!, message.SpriteName, entity);
                OnLatePrefabApplied(shown!);
            }
        }
    }
}
