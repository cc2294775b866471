/*
 * Names the kinds of chamber, by which VOContainerChamber.OfType picks the record class.
 */
namespace Tuppets.Faith;

public enum ContainerChamberType
{
    DecoStorage = 0,
    Highscores = 1,
    Paintings = 2,
    EventStorage = 3,
}
