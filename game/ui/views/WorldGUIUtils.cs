/*
 * Projects points and cells of the park through the main camera, into canvas positions or into a
 * yes or no about being in view.
 */
using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Where places of the park are on the interface, counted from the middle of a canvas.</summary>
public static class WorldGUIUtils
{
    /// <summary>The canvas that lies over the park.</summary>
    public const string PinCanvas = "UI - Infos/Pins";

    public static Vector2 World2UIPosition(Vector3 world, string canvas)
    {
        // A wrong canvas name throws, but a missing camera only yields the middle of the canvas.
        var root = World.Current.Scenes.FindObject(canvas) ?? throw new KeyNotFoundException($"canvas named '{canvas}' not found");
        if (root.Get<Canvas>() == null || root.Rect is not { } rect)
            throw new KeyNotFoundException($"canvas gameobject '{canvas}' has no canves component");
        if (World.Current.System<Cameras>().Main is not { } camera)
            return Vector2.Zero;
        var seen = camera.WorldToViewport(world);
        // The viewport runs from 0 to 1, so half is taken off to count from the middle: 0.75
        // across a canvas 1000 wide at scale 1 gives 250.
        return (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * rect.Size * root.LocalScale.X;
    }

    /// <summary>
    /// Without a main camera the pattern meets null and the answer is false.
    /// </summary>
    public static bool IsInSight(Cell cell) =>
        World.Current.System<Cameras>().Main?.WorldToViewport(WalkingGround.CenterOf(cell)) is { X: > 0 and < 1, Y: > 0 and < 1 };

    /// <summary>
    /// The Y of a cell runs against the Z of the world, hence the minus sign.
    /// </summary>
    public static Vector2 Cell2UIPosition(Cell cell, string canvas) => World2UIPosition(new Vector3(cell.X, 0, -cell.Y), canvas);
}
