/*
 * Lists the painting themes; their lowercased names select picture resources.
 */
namespace Tuppets.Faith;

public enum PaintingThemes
{
    Build,
    Farm,
    Hunt,
    Pray,
    Art,
}
