/*
 * Answers taps on a carcass and sells the rest of the looting time. A tap that the base class
 * leaves unhandled gets a scrolling message about the state of the job, and a confirmed purchase
 * ends in OnStopped.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Shop;
using Tuppets.View;

namespace Tuppets.Animals;

public class LootIngameInfoModule(LootProvider lootProvider, IMessageBus messageBus) : AnimalIngameInfoModule(lootProvider, messageBus)
{
    public override string Icon => "skills/hunting_weapons";

    /// <summary>What lies there says that somebody has to fetch it.</summary>
    public override bool EntityClicked(bool ownPark)
    {
        if (base.EntityClicked(ownPark))
            return true;
        if (!ownPark || lootProvider.Loot == null)
            return false;
        // The order matters: a job with a completion time counts as ready, then a worker on his
        // way, and only then is one asked for.
        MessageBus.Publish(new ShowScrollingMessageMessage(this, Loca.Get(CompletionTime != null ? "work_ready" : lootProvider.IsWorkerWalking ? "info_worker_coming" : "info_needs_worker"), Color.White, Owner));
        return true;
    }

    public override void Accelerate() => new AccelerateLootRequest(GetAcceleratePrice(), Animal).Confirm("popup_accelerate_loot_content", OnStopped);
}

public class AccelerateLootRequest(IBasePrice price, AnimalDataProvider animal) : AccelerateAnimalRequest<AccelerateLootRequest>(price, animal)
{
    public override string CommandName => "buyAccelerateLoot";
}
