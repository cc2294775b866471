/*
 * Turns the player's wishes into commands: plan, start, speed up, cancel or abort a stage.
 * Planning and cancelling run at once, while the other three go through a dialog that holds on to
 * the record it was opened for. Whatever removes a stage or buys its time ends in RemovePanel,
 * which hides the panel and brings look and pins in line.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Buildings;

// What the player does with a stage. Whatever a popup confirms is checked anew: the stage may have moved on meanwhile.
public partial class UpgradeModule
{
    public static int CalcPrice(IEnumerable<ProductCount> missingProducts) => (int)BuyMissingProductsCommand.GetValue(missingProducts);

    public void PlanUpgrade(VOUpgradeTemplate upgrade)
    {
        // Refuses a stage that has a record, finished or not, and also a second stage beside a
        // planned or started one. GetCurrentUpgrade takes the first match, so two open records
        // would hide one another.
        if (GetUpgrade(upgrade.Id) != null || Active)
            return;
        new PlanUpgradeCommand(this, upgrade).Execute();
        UpdateSimulation();
    }

    public void StartUpgrade()
    {
        // MayStart is bound to this very record, so it turns false when the stage has been
        // cancelled or started before the answer comes.
        if (GetCurrentUpgrade() is not { Template: { } template } upgrade)
            return;
        new StartWithCosts
        {
            Name = "upgrade",
            ObjectType = WorkingPlaceType.TypeString,
            ObjectId = WorkingPlaceName,
            Needs = template.GetNeeds(),
            MayStart = () => IsCurrent(upgrade) && upgrade.Planned,
            Commands = () => [new StartUpgradeCommand(this, template)],
        }.AskOnce();
    }

    /// <summary>Each hour that has begun costs the same.</summary>
    /// <param name="onPaid">For the view that has asked.</param>
    public void AccelerateUpgrade(Action? onPaid = null)
    {
        if (GetCurrentUpgrade() is not { Started: true } upgrade)
            return;
        var hour = ServiceLocator.Get<IPaymentManager>().GetBuyOption("finish_upgrade_base");
        // Counts the seconds left, or the whole work duration while no completion time is set.
        // With 3700 seconds left, two hours are charged.
        var price = Prices.Hours(upgrade.CompletionTime?.GetRemainingSeconds() ?? (long)GetWorkDuration(), hour.Amount);
        new AccelerateUpgradeRequest(new VOPrice(price, hour.Currency), this).Confirm("popup_accelerate_upgrade_content", () =>
        {
            RemovePanel();
            _messageBus.Publish(new UpgradeChangedMessage(this));
            onPaid?.Invoke();
        });
    }

    public void CancelOrAbortUpgrade()
    {
        var upgrade = GetCurrentUpgrade();
        // A planned stage goes without a question, as nothing has been spent on it. A started one
        // would lose its materials, so the player has to confirm.
        if (upgrade is { Planned: true, Started: false })
            _CancelUpgrade(upgrade);
        else if (upgrade is { Planned: false, Started: true })
            _messageBus.Publish<ShowPopupMessage>(new ShowTextMessage(
                this, Loca.Get("popup_abort_upgrade_content"), Loca.Get("popup_abort_upgrade_title"), NotificationIcons.TRASH,
                [new NotificationButton(Loca.Get("alert_button_ok"), _ => _AbortUpgrade(upgrade))]));
    }

    /// <summary>
    /// False as well when the module has no owner any more, which a dialog may outlive.
    /// </summary>
    internal bool IsCurrent(VOUpgrade upgrade) => Owner != null && GetCurrentUpgrade() == upgrade;

    private void _CancelUpgrade(VOUpgrade upgrade)
    {
        new CancelUpgradeCommand(this, upgrade).Execute();
        RemovePanel();
    }

    private void _AbortUpgrade(VOUpgrade upgrade)
    {
        // What gets done behind the question stays.
        if (!IsCurrent(upgrade) || IsFinished)
            return;
        new AbortUpgradeCommand(this, upgrade).Execute();
        RemovePanel();
    }

    /// <summary>Look and pins follow at once, not with the next tick.</summary>
    private void RemovePanel()
    {
        _messageBus.Publish(new HideIngameInfoMessage(this, typeof(UpgradeIngameInfo), Owner, true));
        // Reads the current stage, so the record must have been changed or removed before
        // RemovePanel is called.
        UpdateSimulation();
    }
}
