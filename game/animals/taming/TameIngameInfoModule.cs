/*
 * Ties the animal panel to the taming job. Accelerate makes a purchase request from the present
 * price and the animal, and hands OnStopped to its confirmation popup.
 */
using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Animals;

public class TameIngameInfoModule(TameModule tameModule, IMessageBus messageBus) : AnimalIngameInfoModule(tameModule, messageBus)
{
    public override string Icon => "skills/farming_stocks";

    public override void Accelerate() => new AccelerateTameRequest(GetAcceleratePrice(), Animal).Confirm("popup_accelerate_tame_content", OnStopped);
}

public class AccelerateTameRequest(IBasePrice price, AnimalDataProvider animal) : AccelerateAnimalRequest<AccelerateTameRequest>(price, animal)
{
    public override string CommandName => "buyAccelerateTame";
}
