using Engine;

namespace Tuppets.App;

/// <summary>A button that doesn't wait for the pointer to go up.</summary>
public class PointerDownButton : Button
{
    public event Action? OnButtonClick
    {
        add => Clicked += value;
        remove => Clicked -= value;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Click();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
    }
}
