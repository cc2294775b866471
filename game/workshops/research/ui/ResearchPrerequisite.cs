using Engine;

namespace Tuppets.Workshops;

/// <summary>An idea that has to come first.</summary>
public class ResearchPrerequisite : Component
{
    public Label Title = null!;

    [NotCopied]
    public string ResearchName
    {
        get => Title.Text;
        set => Title.Text = value;
    }
}
