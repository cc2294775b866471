using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Rules;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>The tribe eats from the stock. What doesn't fit into the bar is lost.</summary>
/// <param name="effectMessage">The food's flight; the bar grows when it arrives. None: at once.</param>
public class ConvertProductToFoodCommand(IUserProduct product, IFoodManager foodManager, int amount, EffectMessage? effectMessage) : AbstractCommand
{
    // The gain stands below the bar, whose own numbers stay readable.
    private const float TextBelow = 38;

    public override string CommandName => "convertProductToFood";

    protected override void ExecuteCommand()
    {
        ServiceLocator.Get<IProductManager>().RemoveProduct(product.ProductTemplate, amount);
        if (effectMessage?.Effect is not { } flight)
            return;
        flight.SetOnDoneCallback(UpdateCurrentFood);
        MessageBus.Publish(effectMessage);
    }

    protected override void OnCommandAdded()
    {
        if (effectMessage?.Effect is null)
            UpdateCurrentFood();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("product_id", product.ProductId);
        data.Add("amount", amount);
    }

    private void UpdateCurrentFood()
    {
        var gain = Renewal.Meal(product.ProductTemplate.GetExtensionData<IFoodTemplate>()!.FoodValue, amount, foodManager.CurrentFood, foodManager.MaxFood);
        foodManager.UpdateFood(new ProductsChanged { CurrentFood = foodManager.CurrentFood + gain });
        if (NeedsWidget.FOOD_WIDGET_TRANSFORM?.Rect?.WorldArea.Center is { } bar)
        {
            var text = new MoveTextVisualEffect($"+ {(int)gain}", new Vector3(bar.X, bar.Y - TextBelow, 0), Vector3.Zero) { ShowImmediately = true };
            MessageBus.Publish(new EffectMessage(this, text));
        }
        MessageBus.Publish(new FoodConvertedMessage(this));
    }
}
