/*
 * Pays rewards out by type. Features register one handler per RewardType, and bundles and lists
 * come down to GrantReward(VOReward), which handles a single reward. That method may first offer a
 * multiplied version, then either adds the reward to the user's pending list or passes its
 * parameters to the handler. The multipliers come with the products response, so until then no
 * reward finds an offer.
 */
using System.Globalization;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>Hands every reward to whoever knows what it does. What needs a place in the park waits for the player.</summary>
public partial class RewardManager : InitializableService, IRewardManager
{
    public const string MultiplierId = "multiplier_id";

    private const string NoMultiplier = "ignoreme";

    // Features register once for the whole run.
    private readonly Dictionary<RewardType, RewardHandler> _rewardHandlers = [];
    private List<VORewardMulitplier> _rewardMultipliers = [];

    /// <summary>
    /// Each response replaces the whole list. A missing list becomes an empty one, so
    /// FindMultiplier can search without a null check.
    /// </summary>
    public RewardManager(ProductService productService, IMessageBus bus) : base(bus)
    {
        productService.getProducts.OnComplete += response => _rewardMultipliers = response.RewardMultipliers ?? [];
    }

    public override int PriorityNum => 3;

    private static IUser User => ServiceLocator.Get<IUserManager>().User;

    /// <summary>
    /// The first handler for a type stays. TryAdd drops a second one without a word.
    /// </summary>
    public virtual void AddRewardHandler(RewardType type, RewardHandler handler) => _rewardHandlers.TryAdd(type, handler);

    public virtual void GrantRewards(IEnumerable<IReward>? rewards)
    {
        foreach (var reward in rewards ?? [])
            GrantReward(reward);
    }

    public virtual void GrantRewards(IEnumerable<VOReward>? rewards)
    {
        foreach (var reward in rewards ?? [])
            GrantReward(reward);
    }

    /// <summary>
    /// The typed pattern variables pick the overload for a bundle or a single reward. Null and
    /// other kinds of IReward do nothing.
    /// </summary>
    public void GrantReward(IReward? reward)
    {
        if (reward is VORewardBundle bundle)
            GrantReward(bundle);
        else if (reward is VOReward single)
            GrantReward(single);
    }

    public void GrantReward(VORewardBundle bundle) => GrantRewards(bundle.Rewards);

    public void GrantReward(VOReward reward)
    {
        // The offer is extra: the plain reward is granted below whether or not the player buys.
        if (FindMultiplier(reward) is { } multiplier && multiplier.IsActive(User.EvoLevel))
            OfferMore(reward, multiplier);

        // This is asked before the handlers, so a handler registered for one of these types isn't
        // called from here. GrantPendingReward goes along in the message for whoever places the
        // reward.
        if (IsPending(reward.Type))
        {
            User.PendingRewards.Add(reward);
            _bus.Publish(new AddPendingRewardMessage(this, reward, GrantPendingReward));
        }
        else if (_rewardHandlers.TryGetValue(reward.Type, out var handler))
        {
            // The handler runs before the message, so listeners find the reward already in effect.
            handler(reward.Params);
            _bus.Publish(new RewardGrantedMessage(this, reward));
        }
        else
        {
            Logger.Log("no rewardHandler registered for rewardtype " + reward.Type);
        }
    }

    public virtual void GrantTimeSkipReward(VOReward reward, ITimeSkipable target)
    {
        // A missing or unreadable time_factor throws before the target is touched, while missing
        // baby_skill_points count as 0.
        target.ApplyTimeSkip(float.Parse(reward.Param("time_factor"), CultureInfo.InvariantCulture), reward.Number("baby_skill_points"));
        target.ShowTimeSkipEffect();
    }

    public virtual bool RewardHasMultiplier(VOReward reward) => reward.Param(MultiplierId) is not ("" or NoMultiplier);

    /// <summary>
    /// The comparison with true also turns the null of an unknown multiplier id into false.
    /// </summary>
    public virtual bool RewardHasActiveMultiplier(VOReward reward) =>
        RewardHasMultiplier(reward) && FindMultiplier(reward)?.IsActive(User.EvoLevel) == true;

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf()
    {
        // Its question may still wait among the popups.
        _pendingRewardGrant?.IsStarted = true;
        _pendingRewardGrant = null;
    }

    /// <summary>What takes up room in the park is placed by the player.</summary>
    private static bool IsPending(RewardType type) =>
        type is RewardType.Decoration or RewardType.Pets or RewardType.Building or RewardType.ExtraEmployee or RewardType.Construction;

    /// <summary>
    /// Null means that the reward names no multiplier or that none with this id has been loaded.
    /// </summary>
    private VORewardMulitplier? FindMultiplier(VOReward reward) =>
        reward.Param(MultiplierId) is { Length: > 0 } id ? _rewardMultipliers.Find(multiplier => multiplier.Id == id) : null;

    /// <summary>
    /// Without an amount the reward counts as 1. An amount of 50 with factor 2.5 is shown as 50,
    /// 125 and 2.5. G7 cuts off float noise, so 3 times 1.1 reads 3.3.
    /// </summary>
    private static void OfferMore(VOReward reward, VORewardMulitplier multiplier)
    {
        var amount = reward.Params.ContainsKey("amount") ? reward.Number("amount") : 1;
        var content = Loca.Get(
            "multiply_reward_popup_content",
            "baseAmount", Text(amount),
            "multipliedAmount", Text(amount * multiplier.Factor),
            "factor", Text(multiplier.Factor),
            "rewardName", reward.NameTranslation);
        var request = new MultiplyRewardRequest(reward, multiplier);
        NotificationButton.NotificationDelegate buy = _ => ServiceLocator.Get<Shop.IPaymentManager>().ExecuteRequest(request);
        request.ShowConfirmationPopup(Loca.Get("multiply_reward_popup_title"), content, buy, "products/" + reward.IconSprite?.Name, null, true);

        static string Text(float number) => number.ToString("G7", CultureInfo.InvariantCulture);
    }
}
