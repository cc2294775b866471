/*
 * Gives the collecting job its icon and its paid shortcut: Accelerate builds a request from the
 * current price and the animal, then asks the player to confirm it, with OnStopped as the
 * callback.
 */
using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Animals;

public class CollectIngameInfoModule(AnimalCollectModule collectModule, IMessageBus messageBus) : AnimalIngameInfoModule(collectModule, messageBus)
{
    public override string Icon => "skills/farming_stocks";

    public override void Accelerate() => new AccelerateCollectRequest(GetAcceleratePrice(), Animal).Confirm("popup_accelerate_collect_content", OnStopped);
}

public class AccelerateCollectRequest(IBasePrice price, AnimalDataProvider animal) : AccelerateAnimalRequest<AccelerateCollectRequest>(price, animal)
{
    public override string CommandName => "buyAccelerateCollect";
}
