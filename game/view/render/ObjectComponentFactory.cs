/*
 * Builds one scene object per component reference, with a child for each visual object, and has
 * CreateVisualObject fill the children. CreateComponent is the way in for entities; BuildObject
 * can be called directly to choose the cell and get the object back.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Developer;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Builds a component with all its visual objects. What was built before is found again by its name.</summary>
public class ObjectComponentFactory(IVisualElementFactory factory) : AbstractComponentFactory(factory)
{
    public override void CreateComponent(SceneObject root, GameEntity entity, GameObjectComponentDefinition component, GameObjectComponentRef reference) =>
        BuildObject(root, entity.Spatial.Flipped, component, reference, Cell.Empty, entity);

    public SceneObject BuildObject(
        SceneObject root, bool flipped, GameObjectComponentDefinition component, GameObjectComponentRef reference, Cell cell, GameEntity entity)
    {
        // The reference's id serves as the key below this root. On a repeat the children are
        // filled again instead of doubled, and the cell is not applied anew.
        if (root.Find(reference.id) is { } known)
        {
            foreach (var visualObject in component.visualObjects)
            {
                foreach (var child in known.Children.Where(child => child.Name == visualObject.id).ToArray())
                    CreateVisualObject(child, flipped, visualObject, reference, entity);
            }
            return known;
        }
        // Cell (2, 3) gives the local position (2, 0, -3), as the grid's Y runs towards negative
        // Z.
        var built = new SceneObject(reference.id, root) { LocalPosition = new Vector3(cell.X, 0, -cell.Y) };
        built.Accompany<GameObjectComponentEditorComponent, GameObjectComponentDefinition>(component);
        foreach (var visualObject in component.visualObjects)
            CreateVisualObject(new SceneObject(visualObject.id, built), flipped, visualObject, reference, entity);
        return built;
    }
}
