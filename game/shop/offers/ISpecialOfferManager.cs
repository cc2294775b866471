/*
 * Sets the contract for taking in and buying two kinds of timed offer, with a message to ask for a
 * button for each. A message carries the offer's template and the callback that takes it. Whoever
 * makes the button therefore needs no reference to the manager.
 */
using Tuppets.Core;

namespace Tuppets.Shop;

/// <summary>The timed offers that cost crystals.</summary>
public interface ISpecialOfferManager
{
    /// <summary>
    /// SpecialOffersManager treats a null list as empty and skips null entries.
    /// </summary>
    void SetPrimeDayOffers(List<VOPrimeDayOfferTemplate?>? templates);

    void BuyOffer(VOPrimeDayOfferTemplate template);

    void SetPremiumChestOffers(List<VOPremiumChestTemplate?>? templates);

    void BuyOffer(VOPremiumChestTemplate template);
}

public class ShowPrimeDayOfferButtonMessage(object sender, VOPrimeDayOfferTemplate template, Action<VOPrimeDayOfferTemplate> onClick) : MessageBase(sender)
{
    public VOPrimeDayOfferTemplate Template { get; } = template;

    public Action<VOPrimeDayOfferTemplate> OnClick { get; } = onClick;
}

public class ShowPremiumChestButtonMessage(object sender, VOPremiumChestTemplate template, Action<VOPremiumChestTemplate> onClick) : MessageBase(sender)
{
    public VOPremiumChestTemplate Template { get; } = template;

    public Action<VOPremiumChestTemplate> OnClick { get; } = onClick;
}
