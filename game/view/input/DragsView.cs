using Engine;

namespace Tuppets.View;

/// <summary>Lets a drag that begins on a sign over the park move the view, and a drop reach what is behind, as if the sign weren't in the way.</summary>
public sealed class DragsView : Component, IBeginDrag, IDrag, IEndDrag, IDrop
{
    public void OnBeginDrag(PointerEvent pointer) => ParkInputComponent.Instance?.OnBeginDrag(pointer);

    public void OnDrag(PointerEvent pointer) => ParkInputComponent.Instance?.OnDrag(pointer);

    public void OnEndDrag(PointerEvent pointer) => ParkInputComponent.Instance?.OnEndDrag(pointer);

    public void OnDrop(PointerEvent pointer) => ParkInputComponent.Instance?.OnDrop(pointer);
}
