/*
 * Feeds the general slot panel with the needs, food and icon of the idea in the building's first
 * slot, and passes start and cancel on to the research manager.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>The panel over the thinkers. A thought can't be hurried.</summary>
public class ResearchIngameInfo : SlotIngameInfo<VOResearchSlot>
{
    protected override IEnumerable<ProductCount>? Needs => Slot.Research?.ProductSources.Times(1);

    protected override int NeededFood => Slot.Research!.NeededFood;

    private static IResearchManager Researches => ServiceLocator.Get<IResearchManager>();

    public override void Init()
    {
        base.Init();
        // The message's slot isn't compared, so a start in another building refreshes this panel
        // too.
        AddSubscribtionForCleanup(MessageBus.Subscribe<ResearchStartedMessage>(_ => Refresh(false)));
    }

    public void StartResearch() => Researches.StartResearch(Slot, Entity);

    public void OnCancelResearch() => Researches.CancelResearch(Slot, Entity, true);

    /// <summary>
    /// Needs a building with at least one research slot; an empty list would throw here.
    /// </summary>
    protected override VOResearchSlot GetSlot(VOBuilding building) => building.research_slots![0];

    protected override void ShowJob() => Icon?.Sprite = VOResearch.GetIcon(Slot.Research!.Id);

    /// <summary>
    /// A product with price 0 must be in stock in full: 2 of 3 blocks the purchase, while the same
    /// gap in a priced product doesn't.
    /// </summary>
    protected override bool MayBuy(List<ProductUserCount> rows) => rows.TrueForAll(row => row.Product.Price != 0 || row.UserCount >= row.Count);
}
