using Engine;

namespace Tuppets.View;

public class PlacementButton : Component
{
    public Color DisabledColor = new(150, 150, 150);
    public Picture? ImgBg;
    public Button? Button;

    [NotCopied]
    public bool isEnabled
    {
        get => Button?.Interactable == true;
        set => Button?.Interactable = value;
    }

    /// <summary>The colour of something that can't be done now; a tap tells why.</summary>
    public void ToggleColor(bool state) => ImgBg?.Color = state ? Color.White : DisabledColor;
}
