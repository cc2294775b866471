using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Keeps all lists from being swiped, or lets those of the front window go on.</summary>
public class SwipeControlMessage(object sender, string type) : MessageBase(sender)
{
    public const string BLOCK_SWIPECONTROLS = "block";
    public const string RELEASE_SWIPECONTROLS = "release";

    public string Type { get; } = type;
}
