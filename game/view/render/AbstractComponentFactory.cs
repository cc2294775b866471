/*
 * Builds a visual object by having the given factory create one visual element for each element of
 * its definition. CreateVisualObject asks a module of the entity for the name of the template
 * first and falls back to GetSpriteName; which components are created is left to subclasses.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Developer;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Puts visual objects together from their parts.</summary>
public abstract class AbstractComponentFactory(IVisualElementFactory factory) : IComponentFactory
{
    public abstract void CreateComponent(SceneObject root, GameEntity entity, GameObjectComponentDefinition component, GameObjectComponentRef reference);

    /// <summary>The name of a part's scene template, unless a module of the entity knows better.</summary>
    public virtual string GetSpriteName(GameObjectComponentRef reference, VisualObjectDefinition visualObject, VisualElementDefinition element)
    {
        // A skin replaces the id, and the suffix is added to either: id "hut" without a skin and
        // with suffix "roof" gives "hut_roof".
        var name = string.IsNullOrEmpty(reference.skin) ? visualObject.id : reference.skin;
        return string.IsNullOrEmpty(element.suffix) ? name : name + "_" + element.suffix;
    }

    public void CreateVisualObject(
        SceneObject visual, bool flipped, VisualObjectDefinition visualObject, GameObjectComponentRef reference, GameEntity entity)
    {
        visual.Accompany<VisualObjectEditorComponent, VisualObjectDefinition>(visualObject);
        var provider = FindProvider(entity, reference);
        foreach (var element in visualObject.elements)
        {
            // The provider is chosen once, but asked for each element; a null answer falls back to
            // the built name for that element alone.
            var spriteName = provider?.GetSkinNameForComponent(reference) ?? GetSpriteName(reference, visualObject, element);
            factory.CreateVisualElement(visual, reference.resourcePack, flipped, element, spriteName, element.suffix, entity);
        }
    }

    private static ISpriteNameProvider? FindProvider(GameEntity entity, GameObjectComponentRef reference)
    {
        // The first module that claims the reference wins, so the order of the modules matters if
        // several do.
        foreach (var module in entity.GetModules<ISpriteNameProvider>())
        {
            if (module.ProvidesSkinNameForComponent(reference))
                return module;
        }
        return null;
    }
}
