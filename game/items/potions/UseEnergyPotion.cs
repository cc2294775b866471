using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.View;

namespace Tuppets.Items;

public abstract class AbstractUseEnergyPotionCommand(IUserProduct product, int amount) : AbstractCommand
{
    public override string CommandName => "usePotion";

    protected IUserProduct Product => product;

    protected int Amount => amount;

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("product_id", product.ProductId);
        data.Add("amount", amount);
    }
}

/// <summary>The player drinks. What doesn't fit into the bar is lost.</summary>
/// <param name="effectMessage">The potion's flight; the bar grows when it arrives. None: at once.</param>
public class UseEnergyPotion(IUserProduct product, int amount, IEnergyProvider energyProvider, EffectMessage? effectMessage) : AbstractUseEnergyPotionCommand(product, amount)
{
    // The gain stands below the bar, whose own numbers stay readable.
    private static readonly Vector3 _textOffset = new(70, -44, 0);

    /// <summary>It has left the basket, and its energy isn't counted yet.</summary>
    public bool IsOnItsWay { get; private set; }

    protected override void ExecuteCommand()
    {
        IsOnItsWay = effectMessage != null;
        ServiceLocator.Get<IProductManager>().RemoveProduct(Product.ProductTemplate, Amount);
        effectMessage?.Effect.SetOnDoneCallback(CreditEnergy);
        if (effectMessage != null)
            MessageBus.Publish(effectMessage);
    }

    protected override void OnCommandAdded()
    {
        if (effectMessage == null)
            CreditEnergy();
    }

    private void CreditEnergy()
    {
        IsOnItsWay = false;
        var info = energyProvider.EnergyInfo;
        var gain = MathF.Max(0, MathF.Min(PotionRules.EnergyOf(Product.ProductTemplate).Sum() * Amount, info.MaxEnergy - info.Energy));
        info.Energy += gain;
        MessageBus.Publish(new EnergyChangedMessage(this, info));
        if (EnergyWidget.ENERGY_WIDGET_TRANSFORM is { } bolt)
            MessageBus.Publish(new EffectMessage(this, new MoveTextVisualEffect($"+ {(int)gain}", bolt.Position + _textOffset, Vector3.Zero) { ShowImmediately = true }));
    }
}
