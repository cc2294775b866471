/*
 * Drives the panel of one site from the site's record and the player's stock. Init finds the site
 * and listens for deliveries; Refresh rebuilds the material rows and the start and buy buttons,
 * and ends in RefreshTimeLabel, which OnTick also calls for all that depends on the remaining
 * time. The button methods pass the work on to the construction manager, a purchase request or the
 * site itself.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;
using Tuppets.Tutorial;

namespace Tuppets.Buildings;

/// <summary>The panel over a site: what it needs or how long it takes; start, buy, finish, take down.</summary>
public class ConstructionIngameInfo : ResourceIngameInfo
{
    /// <summary>Stands for time and buttons once the work is done.</summary>
    public SceneObject? Ready;

    private ConstructionDataProvider _construction = null!;
    /// <summary>
    /// Whether the work was done at the last RefreshTimeLabel. OnTick hides the panel only when
    /// this changes, so a panel opened on a finished site stays open.
    /// </summary>
    private bool _wasReady;

    public new string Id => _construction?.Template.id ?? "";

    private VOConstruction Site => _construction.Data;

    public override void Init()
    {
        // Must be set before anything reads Id or Site; until then Id is empty and Site would
        // throw.
        _construction = Entity.GetModule<ConstructionDataProvider>()!;
        base.Init();
        AddSubscribtionForCleanup(MessageBus.Subscribe<MaterialAddedMessage>(OnMaterialAdded));
        Refresh(true);
    }

    public override void Refresh(bool forceRefresh)
    {
        var isDelivered = Site.IsDelivered;
        var isSomeMissing = Site.Resources.Exists(entry => ProductManager.GetProductCount(entry.product_id) < entry.needed);
        // With 5 units needed, a stock of 5 makes this true and a stock of 4 false. In the second
        // case a hidden panel skips the rest unless the refresh is forced.
        ForceShow = !isDelivered && !isSomeMissing;
        if (!ForceShow && !forceRefresh && !Object.ActiveSelf)
            return;

        var needs = isDelivered ? [] : ProductUtils.Counts(Site.Resources.Select(entry => (entry.product_id, entry.needed)));
        SetDataWithFood([.. needs.Select(need => Row(need.Product, need.Count))], _construction.Template.NeededFood);
        ProductParent?.SetActive(!isDelivered);
        StartButton?.SetActive(!isDelivered && !isSomeMissing);
        BuyButton?.SetActive(!isDelivered && isSomeMissing);
        Icon?.Sprite = VOConstructionPlan.GetIcon(Id, true);
        RefreshTimeLabel();
        MessageBus.Publish(new RefreshTutorialProviderMessage(this, "initRefresh"));
    }

    /// <summary>Builders come and go while the panel is open, so all that follows from the time is shown with it.</summary>
    public void RefreshTimeLabel()
    {
        // Null while no completion time is set, and null > 0 is false. So null hides the time and
        // shows the waiting state if all is delivered, 90 shows the time, and 0 hides both.
        var seconds = Site.CompletionTime?.GetRemainingSeconds();
        if (seconds > 0)
            ShowTime(seconds.Value);
        TimeArea?.SetActive(seconds > 0);
        ShowWaiting(seconds == null && Site.IsDelivered, _construction.IsWorkerWalking);
        FinishButton?.SetActive(Site.HasWorkLeft);
        // The assignment inside the argument is meant: it stores the state that the next tick
        // compares with.
        Ready?.SetActive(_wasReady = Site.IsReady);
    }

    public void StartConstruction()
    {
        if (Site.CompletionTime == null)
            ServiceLocator.Get<IConstructionManager>().StartConstruction(_construction, true);
    }

    public void FinishConstruction()
    {
        // The button is only updated by refreshes and ticks, so the time may have run out since it
        // was last shown.
        if (!Site.HasWorkLeft)
            return;
        var plan = _construction.Template;
        var elapsed = Prices.Elapsed(plan.ConstructionTime, Site.CompletionTime?.GetRemainingSeconds());
        new FinishConstructionRequest(PaymentManager.GetCompletionPrice(plan, elapsed, plan.ConstructionTime, 1), _construction).Confirm(
            "finish_construction_popup_content", () => MessageBus.Publish(new HideIngameInfoMessage(this, GetType(), Entity, true)));
    }

    public void CancelConstruction() => _construction.CancelOrAbortConstruction(true);

    protected override void OnTick()
    {
        // From now on the pin is what the player wants.
        if (Site.IsReady && !_wasReady)
            Hide(false);
        // Has to follow the check above, because it overwrites _wasReady.
        RefreshTimeLabel();
    }

    private void OnMaterialAdded(MaterialAddedMessage msg)
    {
        // The message tells of deliveries to any site, so those for others are dropped.
        if (msg.Data == _construction)
            Refresh(false);
    }
}
