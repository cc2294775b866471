/*
 * Names the kinds of decoration that a template's decoration_type can hold.
 */
namespace Tuppets.Buildings;

public enum DecorationType
{
    Object = 0,
    TimeSkip = 1,
}
