using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>The advisor is to stop saying something.</summary>
/// <param name="expired">It counts as read.</param>
public class HideHintMessage(object sender, string hintType, bool expired) : MessageBase(sender)
{
    public string HintType { get; } = hintType;

    public bool Expired { get; } = expired;
}
