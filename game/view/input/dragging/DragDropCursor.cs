/*
 * Shows the dragged picture at the pointer and hides it again; Awake registers it with the
 * DragDropManager and leaves it hidden.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>The picture of what is dragged. It stands on a canvas of its own above everything.</summary>
public sealed class DragDropCursor : Component
{
    private const float Aside = 3000;

    public Picture DragDropIcon = null!;

    public void Show()
    {
        Object.SetActive(true);
        // Hide has left the icon at 3000, 3000, so it must be moved at once to appear under the
        // pointer.
        MoveToPointer();
    }

    public void Hide()
    {
        DragDropIcon.Object.LocalPosition = new Vector3(Aside, Aside, 0);
        Object.SetActive(false);
    }

    public void MoveToPointer()
    {
        var input = World.System<InputState>();
        // The first touch goes before the mouse, which counts only when there are no touches.
        var pixel = input.Touches is [var first, ..] ? first.Position : input.Mouse;
        var place = World.System<Interface>().FromScreen(pixel);
        DragDropIcon.Object.Position = new Vector3(place, 0);
    }

    protected override void Awake()
    {
        ServiceLocator.Get<DragDropManager>().RegisterCursor(this);
        Hide();
    }
}
