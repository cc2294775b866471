using System.Numerics;

namespace Engine;

/// <summary>Lets the mouse drag the ground below its camera and the wheel zoom, for scenes that have no other way to look around.</summary>
[Late(LateRound.Camera)]
public sealed class CameraDrag : Component
{
    private const float ZoomStep = 0.08f;

    private Vector3? _held;

    /// <summary>Fields of view between which the wheel zooms.</summary>
    public Vector2 Zoom { get; set; } = new(14, 42);

    /// <summary>Least x and z, and most x and z, of the place in the middle of the picture.</summary>
    public Vector4 Limits { get; set; } = new(float.MinValue, float.MinValue, float.MaxValue, float.MaxValue);

    protected override void LateUpdate()
    {
        if (Get<Camera>() is not { } camera)
            return;
        var input = World.System<InputState>();
        camera.FieldOfView = Math.Clamp(camera.FieldOfView * (1 - (input.Wheel * ZoomStep)), Zoom.X, Zoom.Y);
        if (input.WentDown(0))
            _held = camera.ScreenPointToRay(input.Mouse).OnLevel();
        if (!input.IsHeld(0))
            _held = null;
        if (_held is not { } held || camera.ScreenPointToRay(input.Mouse).OnLevel() is not { } now || camera.ViewportPointToRay(new Vector2(0.5f)).OnLevel() is not { } middle)
            return;
        var wanted = middle + held - now;
        wanted = new Vector3(Math.Clamp(wanted.X, Limits.X, Limits.Z), 0, Math.Clamp(wanted.Z, Limits.Y, Limits.W));
        Object.Position += wanted - middle;
    }
}
