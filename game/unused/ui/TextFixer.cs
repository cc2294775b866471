using Engine;

namespace Tuppets.Ui;

/// <summary>Has texts laid out anew in every frame.</summary>
public class TextFixer : Component
{
    public List<Label> labels { get; set; } = [];

    protected override void Update()
    {
        foreach (var label in labels)
            label.Text = new string(label.Text);
    }
}
