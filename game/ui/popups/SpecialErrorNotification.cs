namespace Tuppets.Ui;

/// <summary>Tells of maintenance; it is shown over the loading screen too.</summary>
public class SpecialErrorNotification : StandardNotification;
