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
