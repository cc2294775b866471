using Engine;

namespace Tuppets.Progress;

/// <summary>One use of a time skip; a spent one is faded.</summary>
public class TimeSkipCount : Component
{
    private const float Faded = 0.33f;

    public Picture Icon = null!;

    [NotCopied]
    public VOTimeSkipCount? Data
    {
        get;
        set
        {
            field = value;
            Icon.Sprite = value?.Icon;
            Icon.Color = Icon.Color.WithAlpha(value?.IsAvavilable == true ? 1 : Faded);
        }
    }
}

public record VOTimeSkipCount(Sprite? Icon, bool IsAvavilable);
