using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Animals;

public class LootIngameInfoModule(LootProvider lootProvider, IMessageBus messageBus) : AnimalIngameInfoModule(lootProvider, messageBus)
{
    public override string Icon => "skills/hunting_weapons";

    public override void Accelerate() => new AccelerateLootRequest(GetAcceleratePrice(), Animal).Confirm("popup_accelerate_loot_content", OnStopped);
}

public class AccelerateLootRequest(IBasePrice price, AnimalDataProvider animal) : AccelerateAnimalRequest<AccelerateLootRequest>(price, animal)
{
    public override string CommandName => "buyAccelerateLoot";
}
