using Tuppets.Core;

namespace Tuppets.Ui;

public class PopupOpenedMessage(object sender, Type popupType) : MessageBase(sender)
{
    public Type PopupType { get; } = popupType;
}

public class PopupClosedMessage(object sender, Type popupType) : MessageBase(sender)
{
    public Type PopupType { get; } = popupType;
}

/// <summary>Closes the open popup without its animation and without telling the one who asked for it.</summary>
public class CloseCurrentPopupMessage(object sender) : MessageBase(sender);

/// <summary>Something is to be seen in the park: all but errors and answers to the player wait so long.</summary>
public class HoldPopupsMessage(object sender, float seconds) : MessageBase(sender)
{
    public float Seconds { get; } = seconds;
}
