namespace Tuppets.Server.Upgrades;

/// <summary>Gives up a stage that is being built; what went into it is lost.</summary>
public sealed class AbortUpgrade : CancelUpgrade;
