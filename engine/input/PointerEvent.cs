using System.Numerics;

namespace Engine;

/// <summary>Something that lies under a point of the screen. For interface objects the position is that in the canvases' world.</summary>
public readonly record struct PointerHit(SceneObject Object, Vector3 Position, float Distance);

/// <summary>What a finger or the mouse does, as its handlers get it. Positions are pixels from the lower left corner.</summary>
public sealed class PointerEvent
{
    private readonly Pointers _pointers;
    private PointerHit? _hit;
    private bool _isHitKnown;

    internal PointerEvent(Pointers pointers, int pointer)
    {
        _pointers = pointers;
        Pointer = pointer;
    }

    /// <summary>The finger's number; -1 for the mouse.</summary>
    public int Pointer { get; }

    public Vector2 Position { get; private set; }

    /// <summary>Movement since the last frame.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>Where it went down.</summary>
    public Vector2 PressPosition { get; internal set; }

    public float Scroll { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>The object that gets the drag events.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>What a drag carries; whoever begins it puts it in, and drop targets look at its type.</summary>
    public object? Payload { get; set; }

    /// <summary>What lies on top under the pointer: the interface, else the world behind it.</summary>
    public PointerHit? Hit
    {
        get
        {
            if (!_isHitKnown)
                (_hit, _isHitKnown) = (_pointers.Top(Position), true);
            return _hit;
        }
    }

    public SceneObject? Over => Hit?.Object.Alive();

    internal void Move(Vector2 position, PointerHit? interfaceHit)
    {
        (Delta, Position) = (position - Position, position);
        (_hit, _isHitKnown) = (interfaceHit, interfaceHit != null);
    }
}
