/*
 * Gives the highscores chamber its own types without adding any members.
 */
namespace Tuppets.Faith;

public class VOHighscoresChamber : VOContainerChamber;

public class VOHighscoresChamberTemplate : VOContainerChamberTemplate;
