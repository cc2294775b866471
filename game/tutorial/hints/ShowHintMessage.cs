using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>The advisor is to say something.</summary>
public class ShowHintMessage(object sender, HintConfig config) : MessageBase(sender)
{
    public HintConfig Config { get; } = config;
}
