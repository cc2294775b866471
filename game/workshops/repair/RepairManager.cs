/*
 * Keeps the repair recipes and guards the steps that cost something. The recipes come out of the
 * product manager's response at initialization, where their materials are linked to the catalogue,
 * so productManager is named as a dependency. Starting, cancelling and accelerating each build a
 * command or request, with questions and prices settled before it runs.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public class RepairManager(IMessageBus bus, IProductManager productManager, IPaymentManager paymentManager) : InitializableService(bus), IRepairManager
{
    private List<VORepairing> _repairings = [];

    public override int PriorityNum => 3;

    public override InitPriority Priority => InitPriority.PreInit;

    protected override IEnumerable<IInitializable> Dependencies => [productManager];

    public virtual IEnumerable<IRepairing> GetRepairingsForBuilding(string buildingTemplateId) => _repairings.Where(repairing => repairing.BuildingId == buildingTemplateId);

    public virtual IRepairing GetRepairing(string repairingId) =>
        _repairings.Find(repairing => repairing.Id == repairingId) ?? throw new InvalidOperationException("no repairing found with Id: " + repairingId);

    /// <summary>
    /// Takes the first recipe whose EquipmentId is the template's id.
    /// </summary>
    public virtual IRepairing GetRepairing(IProductTemplate template) =>
        _repairings.Find(repairing => template.Id == repairing.EquipmentId) ?? throw new InvalidOperationException("no repairing found for product: " + template.Id);

    public virtual void CancelRepairing(IRepairSlot slot, GameEntity building, bool showConfirmation) =>
        slot.Cancel(showConfirmation, () => new CancelRepairingCommand(slot, building));

    public virtual void StartRepairing(IRepairSlot slot, GameEntity building)
    {
        // A copy, because the slot's list can change while the player is being asked. If a piece
        // is added or removed meanwhile, MayStart no longer finds the same recipes and turns
        // false.
        List<IRepairing> asked = [.. slot.Repairings];
        new StartWithCosts
        {
            Name = "repair",
            ObjectType = WorkingPlaceType.REPAIR_SLOT.TypeString,
            ObjectId = slot.RepairingId,
            Needs = slot.GetNeeds(),
            MayStart = () => asked.Count > 0 && !slot.Started && slot.Repairings.SequenceEqual(asked),
            Commands = () => [new StartRepairingCommand(slot, building)],
        }.AskInTurn(Loca.Get("popup_buy_missing_resources_production"));
    }

    public virtual void AccelerateRepairing(IRepairSlot slot)
    {
        // With no work left there is nothing to sell.
        if (!slot.HasWorkLeft())
            return;
        var duration = slot.GetDuration();
        var elapsed = Prices.Elapsed(duration, slot.CompletionTime?.GetRemainingSeconds());
        // Price and duration are both sums over the pieces, so the amount is 1: two pieces with
        // completion prices of 10 and 15 enter as 25.
        var price = paymentManager.GetCompletionPrice(slot.Repairings.Sum(repairing => repairing.CompletionPrice), elapsed, duration, 1);
        new FinishRepairingRequest(slot.GetAcceleratePrice(price), slot)
            .Confirm("popup_accelerate_production_content", () => _bus.Publish(new RepairingFinishedMessage(this)));
    }

    protected override void InitializeSelf()
    {
        var response = productManager.GetProductsResponse();
        _repairings = response?.Repairings ?? [];
        // A recipe without sources is passed over. Product is not part of the recipe data and has
        // to be looked up by its id.
        foreach (var line in _repairings.SelectMany(repairing => repairing.Sources ?? []))
            line.Product = productManager.GetTemplate(line.ProductId);
        IsInitializedSelf = true;
        // The response lets go of the list only after _repairings has taken it and the links are
        // set.
        response?.Repairings = null;
    }

    protected override void DeInitializeSelf()
    {
    }
}
