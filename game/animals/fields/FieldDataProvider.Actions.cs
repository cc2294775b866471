using Engine;
using Tuppets.App;
using Tuppets.Items;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

// What the player does with a field.
public partial class FieldDataProvider
{
    private static readonly Color _red = new(240, 72, 56);

    public void HandleDrop(object droppedObject)
    {
        if ((droppedObject as ISeedInfo ?? (droppedObject as IUserProduct)?.ProductTemplate?.GetExtensionData<ISeedInfo>()) is not { } seed)
            return;
        DragDropManager.Answer();
        AddSeed(seed);
    }

    public void AddSeed(ISeedInfo seed)
    {
        if (IsPlanted)
            _bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("message_field_already_planted"), _red, Owner));
        else if (_productManager.GetProductCount(seed.ProductTemplate.Id) >= Template.NeededSeedAmount)
            new AddSeedCommand(this, seed.ProductTemplate).Execute();
        else
            OfferSeeds(seed.ProductTemplate);
    }

    /// <summary>Offers to let it ripen at once, for one crystal at least.</summary>
    public void FinishSeed()
    {
        if (CurrentSeed is not { } seed)
            return;
        var elapsed = Prices.Elapsed(seed.GrowthDuration, CompletionTime?.GetRemainingSeconds());
        var price = _paymentManager.GetCompletionPrice(seed, elapsed, seed.GrowthDuration, (int)WorkingOption.GetFactor(Data.WorkingOption));
        new AccelerateSeedRequest(new VOPrice(Math.Max(1, price.Amount), price.Currency), this).Confirm("popup_accelerate_seed_content", () =>
        {
            RemovePanel();
            UpdateSimulation();
        });
    }

    public void Cancel()
    {
        if (!IsRipe)
            StopQuestion.Ask(this, OnCancelConfirmed);
    }

    /// <summary>What has ripened while the question was open is not thrown away.</summary>
    public void OnCancelConfirmed()
    {
        if (Owner == null || !IsPlanted || IsRipe)
            return;
        new CancelSeedCommand(this).Execute();
        RemovePanel();
    }

    public void CommitPinAction(PinConfig pinConfig)
    {
        if (!_pins.Tapped(pinConfig))
            return;
        if (HasWarehouseSpaceForCurrentDrop())
            new HarvestFieldCommand(this).Execute();
        else
            _productManager.ShowNoSpaceLeftMessage(GetHarvest());
        RemovePanel();
    }

    public bool HasWarehouseSpaceForCurrentDrop() => _productManager.HasWarehouseSpace(GetHarvest());

    /// <summary>With the skills of those who work here now.</summary>
    public List<ProductCount> GetHarvest() => ProductUtils.Counts((CurrentSeed?.HarvestResults ?? []).Select(result =>
        (result.ProductId, (int)MathF.Round(result.Quantity * Template.NeededSeedAmount * Data.DropBonus * WorkingOption.GetFactor(Data.WorkingOption)))));

    /// <summary>All that the field takes is bought, not only what is missing.</summary>
    private void OfferSeeds(IProductTemplate seed)
    {
        if (seed.Price == 0)
        {
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(
                this, Loca.Get("may_not_buy_product_popup_content"), Loca.Get("may_not_buy_product_popup_title"), NotificationIcons.ERROR));
            return;
        }
        var origin = new Dictionary<string, object?> { ["object_type"] = WorkingPlaceType.TypeString, ["object_id"] = WorkingPlaceName };
        var purchase = new BuyMissingProductsCommand([new ProductCount { Product = seed, Count = Template.NeededSeedAmount }], new AddSeedCommand(this, seed), origin);
        purchase.ShowConfirmationPopup(Loca.Get("popup_buy_missing_resources_title"), Loca.Get("popup_buy_missing_resources_field"), _ =>
        {
            if (Owner != null && !IsPlanted)
                _paymentManager.ExecuteRequest(purchase);
        }, "berateradon", null, false);
    }

    private void RemovePanel() => _bus.Publish(new HideIngameInfoMessage(this, typeof(FieldIngameInfo), Owner, true));
}
