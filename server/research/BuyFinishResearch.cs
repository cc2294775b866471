using Tuppets.Server.Buildings;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Research;

/// <summary>Research that has begun can be ended at once; the game asks nothing for it.</summary>
public sealed class BuyFinishResearch() : BuyFinishSlot(WorkSlot.Research)
{
    protected override long Price => 0;

    protected override void Deliver()
    {
        base.Deliver();
        Slot.Planned = false;
    }
}
