/*
 * Adds the yield factor, drawn only above 1, and the crystal mark.
 */
using Tuppets.View;

namespace Tuppets.Villagers;

public class WorkingOptionButtonConfig : ContextMenuButtonConfig
{
    public float ResultFactor;

    public bool IsPremium;
}
