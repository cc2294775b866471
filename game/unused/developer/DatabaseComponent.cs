using System.Numerics;
using Engine;

namespace Tuppets.Developer;

/// <summary>Marks an object of a level scene as a thing of the park. In the editor it keeps to the grid; turns belong on its first child.</summary>
public class DatabaseComponent : Component
{
    public string Identifier = "";
    public string Type = "";

    private Vector3 _localScale;

    public int X => (int)MathF.Floor(Object.Position.X);

    public int Y => (int)MathF.Floor(Object.Position.Z);

    protected override void Update()
    {
        if (!World.Settings.IsEditor)
            return;
        Object.LocalRotation = Quaternion.Identity;
        if (Object.LocalScale != _localScale)
            (_localScale, Object.Position) = (Object.LocalScale, Object.Position with { Y = 0 });
        else if (Object.Position.X > X && Object.Position.Z > Y)
            SnapToGrid();
    }

    public void SnapToGrid() => Object.Position = new Vector3(X, 0, Y);

    public virtual IDBInfo GetDBInfo() => Filled(new DBInfo { rotation = Object.Children is [var first, ..] ? Angles.TurnOf(first.LocalRotation) : 0 });

    protected DBInfo Filled(DBInfo info) => info with { identifier = Identifier, type = Type, cell_x = X, cell_y = -Y, scale = Object.LocalScale.X };
}

/// <summary>Marks a tower or shrine that opens a land.</summary>
public class ExtensionDatabaseComponent : DatabaseComponent
{
    public string ExtensionId = "";

    public override IDBInfo GetDBInfo() => Filled(new ExtensionDBInfo { rotation = Object.LocalRotation.Y, extensionId = ExtensionId });
}
