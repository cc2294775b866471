using Tuppets.Challenges;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>The player. All features share this one object, so what one of them changes the others see.</summary>
public interface IUser
{
    MongoId Id { get; }

    /// <summary>The number that the shop and the support know the player by.</summary>
    long PaymentId { get; }

    long PortalGameId { get; }

    DateTime ServerTime { get; }

    UserRole Role { get; }

    /// <summary>A placeholder until the player has picked a name.</summary>
    string Username { get; set; }

    ISettings Settings { get; }

    int EvoLevel { get; set; }

    bool MayCheat { get; }

    List<VOReward> PendingRewards { get; set; }

    List<VOTimeChallenge> TimeChallenges { get; set; }

    List<string> PremiumChests { get; set; }

    Dictionary<string, PaymentStoreItemInfo> BoughtItems { get; set; }

    Dictionary<string, PaymentItemInfo> BoughtPaymentItems { get; set; }
}
