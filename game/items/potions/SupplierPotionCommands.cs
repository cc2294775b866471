/*
 * Pours a potion over a material supplier's running job, and notes its id with the supplier's
 * data.
 */
using Tuppets.Tutorial;

namespace Tuppets.Items;

public class UseMaterialSupplierTimeSkipPotionCommand(IUserProduct product, IPotionEffect effect, MaterialSupplierDataProvider dataProvider, string targetType)
    : AbstractUsePotionCommand(product, effect, dataProvider.Id, targetType)
{
    protected override void ExecuteCommand()
    {
        // The list is created on the provider itself, so the noted id stays there; when nothing
        // could be skipped, neither list nor stock changes.
        if (SkipTime<AccelerateIngameInfo>(dataProvider.CompletionTime, dataProvider.Owner))
            Pour(dataProvider.PotionIds ??= [], dataProvider.Owner);
    }
}

/// <summary>The potion is only noted; it counts when the harvest is collected.</summary>
public class UseMaterialSupplierOutputBoostPotionCommand(IUserProduct product, IPotionEffect effect, MaterialSupplierDataProvider dataProvider, string targetType)
    : AbstractUsePotionCommand(product, effect, dataProvider.Id, targetType)
{
    protected override void ExecuteCommand() => Pour(dataProvider.PotionIds ??= [], dataProvider.Owner);
}
