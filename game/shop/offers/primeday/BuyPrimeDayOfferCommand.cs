/*
 * Buys a prime day offer and gives out the rewards meant for the player's level. Once the price
 * has passed, OnValidatePriceSuccess looks up the level's bracket, and OnCommandAdded later gives
 * out what was found. The template's id is sent along with the paid price.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Shop;

public class BuyPrimeDayOfferCommand(IEnumerable<IBasePrice> prices, VOPrimeDayOfferTemplate template, uint amount) : BasePaymentRequest<BuyPrimeDayOfferCommand>(prices, amount)
{
    /// <summary>
    /// Kept from the check, so that a level gained in between doesn't change what is given out.
    /// </summary>
    private VOPrimeDayEvoRewards? _evoLevelRewards;

    public BuyPrimeDayOfferCommand(IBasePrice price, VOPrimeDayOfferTemplate template, uint amount) : this([price], template, amount)
    {
    }

    public override string CommandName => "buyPrimedayItem";

    // The player may have outgrown the offer while its popup was open.
    protected override void OnValidatePriceSuccess()
    {
        _evoLevelRewards = template.GetBracket(ServiceLocator.Get<IUserManager>().User.EvoLevel);
        // With brackets 1 to 10 and 11 to 20, level 21 finds none. The base method is not called
        // then, so the command isn't validated and nothing is paid.
        if (_evoLevelRewards is null)
            OnFail(PaymentFailure.Invalid);
        else
            base.OnValidatePriceSuccess();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("template_id", template.Id);
    }

    protected override void OnCommandAdded()
    {
        var rewards = ServiceLocator.Get<IRewardManager>();
        rewards.ShowRewards(_evoLevelRewards!.Rewards, null, false);
        rewards.GrantRewards(_evoLevelRewards.Rewards);
    }
}
