/*
 * Fills a label and a picture from the config, and switches the picture off without a sprite.
 */
using Engine;

namespace Tuppets.Tutorial;

public class ToolTip : BaseToolTipView<ToolTipConfig>
{
    public Label Text = null!;
    public Picture Icon = null!;

    public override void SetData(ToolTipConfig config)
    {
        Text.Text = config.Text;
        Icon.Sprite = config.Icon;
        Icon.Object.SetActive(config.Icon != null);
    }
}
