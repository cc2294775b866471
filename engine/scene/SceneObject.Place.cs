/*
 * Caches an object's place in the world. Setters call InvalidatePlace, which drops the cached
 * values here and below, and the next read makes FindPlace compute them again, asking the parent
 * first. A known place therefore implies that all ancestors' places are known too, and both
 * methods rely on this to stop early.
 */
using System.Numerics;

namespace Engine;

// Places and directions. Local values are kept, those in the world worked out when somebody asks.
public sealed partial class SceneObject
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    /// <summary>
    /// While this is false, _position, _rotation and _matrix are stale; read them only after
    /// FindPlace.
    /// </summary>
    private bool _isPlaceKnown;
    private Vector3 _position;
    private Quaternion _rotation;
    private Matrix4x4 _matrix;
    private UiRect? _rect;

    /// <summary>Grows whenever the place in the world may have changed.</summary>
    public int PlaceVersion { get; private set; }

    /// <summary>The anchored rectangle of an interface object; its place follows from it.</summary>
    public UiRect? Rect
    {
        get => _rect;
        set
        {
            _rect = value;
            // A rect points back to one object, so it can't serve two; Copier gives each copy a
            // rect of its own.
            if (value != null)
                value.Object = this;
            InvalidatePlace();
        }
    }

    public Vector3 LocalPosition
    {
        // With a rect, X and Y come from it and only Z from the field.
        get => _rect is null ? _localPosition : new Vector3(_rect.LocalPosition, _localPosition.Z);
        set
        {
            _localPosition = value;
            if (_rect != null)
                _rect.LocalPosition = new Vector2(value.X, value.Y);
            InvalidatePlace();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            _localRotation = value;
            InvalidatePlace();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            InvalidatePlace();
        }
    }

    /// <summary>Clockwise turn seen from above, in degrees.</summary>
    public float Turn
    {
        get => Angles.TurnOf(_localRotation);
        set => LocalRotation = Angles.Turned(value);
    }

    public Vector3 Position
    {
        get
        {
            FindPlace();
            return _position;
        }

        // Below a parent at (10, 0, 0) with scale 2 and no turn, setting (14, 0, 0) gives the
        // local place (2, 0, 0). If the parent's matrix has no inverse, as with a scale of 0,
        // nothing changes.
        set
        {
            if (Parent is null)
                LocalPosition = value;
            else if (Matrix4x4.Invert(Parent.WorldMatrix, out var inverse))
                LocalPosition = Vector3.Transform(value, inverse);
        }
    }

    public Quaternion Rotation
    {
        get
        {
            FindPlace();
            return _rotation;
        }
        // Undoes the parent's turn, the reverse of the product in FindPlace; the order of the
        // factors matters.
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Matrix4x4 WorldMatrix
    {
        get
        {
            FindPlace();
            return _matrix;
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public void LookAt(Vector3 target) => Rotation = Angles.Looking(target - Position, Vector3.UnitY);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    /// <summary>
    /// Yields the zero vector when the matrix has no inverse.
    /// </summary>
    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(world, inverse) : default;

    /// <summary>
    /// Takes the fields directly, because the LocalPosition setter would write into the rect that
    /// the copy already has.
    /// </summary>
    internal void CopyPlace(SceneObject other)
    {
        _localPosition = other._localPosition;
        _localRotation = other._localRotation;
        _localScale = other._localScale;
        InvalidatePlace();
    }

    internal void InvalidatePlace()
    {
        PlaceVersion++;
        World.PlaceVersion++;
        // Nothing below can be known either, since computing a child computes its parent first.
        if (!_isPlaceKnown)
            return;
        _isPlaceKnown = false;
        foreach (var child in _children)
            child.InvalidatePlace();
    }

    internal void FindPlace()
    {
        if (_isPlaceKnown)
            return;
        // Comes before LocalPosition is read, which depends on the rect.
        _rect?.FindSize();
        // Matrices apply from left to right: scale, turn, move, then the parent's. Quaternions
        // apply from right to left, so the parent's rotation stands first below.
        var local = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
        local.Translation = LocalPosition;
        if (Parent is null)
        {
            _matrix = local;
            _rotation = _localRotation;
        }
        else
        {
            _matrix = local * Parent.WorldMatrix;
            _rotation = Parent.Rotation * _localRotation;
        }
        _position = _matrix.Translation;
        _isPlaceKnown = true;
    }
}
