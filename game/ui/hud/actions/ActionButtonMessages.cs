using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Ui;

/// <summary>An offer is taken: its button goes.</summary>
public class DestroyButtonMessage(object sender, DestroyButtonMessage.Button button) : MessageBase(sender)
{
    public enum Button
    {
        Starterpack = 0,
        FirstPayment = 1,
        PrimeDayOfferButton = 2,
        PremiumChest = 3,
    }

    public Button ButtonToDestroy { get; } = button;
}

/// <summary>One present of this kind waits no more.</summary>
public class DestroyPendingRewardMessage(object sender, VOReward reward) : MessageBase(sender)
{
    public VOReward PendingReward { get; } = reward;
}
