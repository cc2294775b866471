using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Tools;

/// <summary>
/// Whatever a player can point at: a control by its name (see <see cref="PlayedGame.Controls"/>) or itself, an object of the park
/// by its kind, its id or itself, a villager, a cell of the ground, or a bare pixel.
/// </summary>
public readonly record struct Target(object What)
{
    public static implicit operator Target(string name) => new(name);

    public static implicit operator Target(SceneObject control) => new(control);

    public static implicit operator Target(Component control) => new(control.Object);

    public static implicit operator Target(GameEntity entity) => new(entity);

    public static implicit operator Target(ParkObjectDataProvider thing) => new(thing.Owner);

    public static implicit operator Target(EmployeeDataProvider villager) => new(villager.Owner);

    public static implicit operator Target(Cell cell) => new(cell);

    public static implicit operator Target(Vector2 pixel) => new(pixel);

    public override string ToString() => What switch
    {
        SceneObject control => $"{control.Parent?.Parent?.Name}/{control.Parent?.Name}/{control.Name}".TrimStart('/'),
        GameEntity entity => $"{entity.Renderer.SpriteName} at {entity.Spatial.Cell}",
        _ => What.ToString()!,
    };
}
