namespace Tuppets.Animals;

/// <summary>The animal has given what it had, and needs a while for the next.</summary>
public class CollectAnimalProductsCommand(AnimalCollectModule collectModule) : AnimalYieldCommand(collectModule, "products_changed")
{
    public override string CommandName => "collectAnimalProducts";

    protected override void ExecuteCommand()
    {
        collectModule.Animal.Data.HungerValue = AnimalDataProvider.Full;
        base.ExecuteCommand();
    }
}
