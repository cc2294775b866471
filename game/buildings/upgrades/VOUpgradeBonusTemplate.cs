/*
 * Pairs a bonus type with its amount, as listed in UpgradeBoni.
 */
namespace Tuppets.Buildings;

public class VOUpgradeBonusTemplate
{
    public UpgradeType? Type { get; set; }

    public float Amount { get; set; }
}
