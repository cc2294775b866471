/*
 * Puts a planned record into the module's list, which makes it the current stage, and only then
 * asks for the panel, because UpgradeIngameInfo looks the stage up through the module.
 */
using Tuppets.App;
using Tuppets.Tutorial;

namespace Tuppets.Buildings;

/// <summary>Chooses the next stage; nothing is spent yet.</summary>
public class PlanUpgradeCommand(UpgradeModule module, VOUpgradeTemplate template) : AbstractCommand
{
    public override string CommandName => "planUpgrade";

    protected override void ExecuteCommand()
    {
        module.CurrentUpgrades.Add(new VOUpgrade { UpgradeId = template.Id, Template = template, Planned = true });
        MessageBus.Publish(new ShowIngameInfoMessage(this, typeof(UpgradeIngameInfo), module.Owner, true, null));
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => AbstractUpgradeCommand.AddStage(data, module, template.Id);
}
