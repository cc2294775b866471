namespace Tuppets.Animals;

/// <summary>What the worker couldn't take is gone with the carcass; the wait for the animal's return begins.</summary>
public class CollectLootCommand(LootProvider lootProvider) : AnimalYieldCommand(lootProvider, "granted_loot")
{
    public override string CommandName => "collectLoot";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        lootProvider.ClearLoot();
        lootProvider.Owner.Puff();
        lootProvider.Animal.CheckState();
    }
}
