/*
 * Copies the PinType of the current config into the label, and only when they differ.
 */
using Engine;

namespace Tuppets.View;

/// <summary>A pin that says something.</summary>
public class TextPin : Pin
{
    public Label? textComponent;

    protected override void Update()
    {
        if (textComponent is { } label && Config is { } config && label.Text != config.PinType)
            label.Text = config.PinType;
    }
}
