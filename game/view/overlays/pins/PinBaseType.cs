namespace Tuppets.View;

/// <summary>Kinds of pins. The name also chooses a pin's template and the picture behind its icon.</summary>
public enum PinBaseType
{
    /// <summary>Something to collect or to look at.</summary>
    Info,

    /// <summary>A working place can't go on.</summary>
    Notification,

    /// <summary>A building's pin, shown over who works there.</summary>
    Bubble,

    /// <summary>What a villager wants.</summary>
    Speech,

    /// <summary>Its type is a text.</summary>
    Text,

    NotificationMissingWorker,
}
