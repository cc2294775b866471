using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Animals;

public class SeedAddedToFieldMessage(FieldDataProvider sown) : MessageBase(sown)
{
    public FieldDataProvider Field { get; } = sown;
}

/// <summary>Sows. Nothing grows before the first worker comes.</summary>
public class AddSeedCommand(FieldDataProvider plot, IProductTemplate seed) : AbstractCommand
{
    public override string CommandName => "addSeed";

    protected override void ExecuteCommand()
    {
        var amount = plot.Template.NeededSeedAmount;
        plot.SetSeed(seed.Id);
        ServiceLocator.Get<IProductManager>().RemoveProduct(seed, amount);
        var from = new Vector3(WorldGUIUtils.Cell2UIPosition(plot.Owner.Spatial.Cell, WorldGUIUtils.PinCanvas), 0);
        MessageBus.Publish(new EffectMessage(this, new UseResourceEffect(ProductUtils.GetSprite(seed), from, amount)));
        MessageBus.Publish(new SeedAddedToFieldMessage(plot));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", plot.Id);
        data.Add("product_id", (string)seed.Id);
    }
}
