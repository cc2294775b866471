/*
 * Takes the needed products from the stock and turns the current stage from planned to started,
 * after which HasJob accepts builders.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Buildings;

/// <summary>Spends what the planned stage needs. The time runs once somebody works at it.</summary>
public class StartUpgradeCommand(UpgradeModule module, VOUpgradeTemplate template) : AbstractCommand
{
    public override string CommandName => "startUpgrade";

    protected override void ExecuteCommand()
    {
        foreach (var need in template.GetNeeds())
            ServiceLocator.Get<IProductManager>().RemoveProduct(need.Product, need.Count);
        // The template only tells the costs. The record to change is the module's current one,
        // which must exist here.
        var upgrade = module.GetCurrentUpgrade()!;
        (upgrade.Planned, upgrade.Started) = (false, true);
        module.UpdateSimulation();
        MessageBus.Publish(new UpgradeChangedMessage(this));
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => AbstractUpgradeCommand.AddStage(data, module, template.Id);
}
