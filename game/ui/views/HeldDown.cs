using Engine;

namespace Tuppets.Ui;

/// <summary>Tells a component above when the pointer goes down on this object, and when it comes up.</summary>
public class HeldDown : Component, IPointerDown, IPointerUp
{
    public string DownFunction { get; set; } = "";

    public string UpFunction { get; set; } = "";

    public void OnPointerDown(PointerEvent pointer) => Object.SendUp(DownFunction);

    public void OnPointerUp(PointerEvent pointer) => Object.SendUp(UpFunction);
}
