using Engine;

namespace Tuppets.Ui;

/// <summary>The popup with a title, a text and an icon.</summary>
public class StandardNotification : Component;
