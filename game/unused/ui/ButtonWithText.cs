using Engine;

namespace Tuppets.Ui;

public class ButtonWithText : Button
{
    /// <summary>The first text below the button.</summary>
    [NotCopied]
    public Label? Text { get; private set; }

    [NotCopied]
    public string text
    {
        get => Text?.Text ?? "";
        set
        {
            if (Text != null)
                Text.Text = value;
        }
    }

    protected override void Awake()
    {
        base.Awake();
        Text = Object.GetBelow<Label>(true);
    }
}
