namespace Tuppets.Faith;

/// <summary>The wall of fame. It never calls the player.</summary>
public class HighscoresChamberModule(VOHighscoresChamber chamber) : ChamberModule<VOHighscoresChamber, HighscoresChamberWindow>(chamber);
