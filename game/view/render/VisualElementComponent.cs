using System.Numerics;
using Engine;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Puts a part of a picture on its cell.</summary>
public class VisualElementComponent : Component
{
    private const string Template = "prefab";

    private bool _flipped;

    public VisualElementDefinition? VisualElement { get; set; }

    public bool Flipped
    {
        get => _flipped;
        set
        {
            _flipped = value;
            Refresh();
        }
    }

    /// <summary>How far the part stands from its cell's corner, whichever way the entity is turned.</summary>
    public virtual Vector3 Offset => VisualElement is not { } element ? Vector3.Zero
        : Flipped ? new Vector3(-element.offsetY, 0, -element.offsetX)
        : new Vector3(element.offsetX, 0, element.offsetY);

    protected virtual float Height => 0;

    public virtual void Refresh()
    {
        if (VisualElement is not { type: Template } element)
            return;
        Object.LocalRotation = Quaternion.Identity;
        Object.LocalScale = Vector3.One;
        Object.LocalPosition = new Vector3(element.cell.X, Height, -element.cell.Y);
        Object.Position += Offset;
    }
}
