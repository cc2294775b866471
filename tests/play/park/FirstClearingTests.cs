/*
 * Checks the cave and the fire in a new player's park, and that pictures for plans and paintings
 * can be had. The first test follows the villagers' jobs while the fire is held over the cave and
 * then let go; the second builds one picture itself and waits for the others to arrive.
 */
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>The fire and the cave that every tribe begins with.</summary>
public sealed class FirstClearingTests : IDisposable
{
    private readonly PlayedGame _game = PlayedGame.Start(park => park.NoQuests());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Nobody_walks_or_builds_in_the_cave_and_the_tribe_sits_down_again_when_the_fire_stays()
    {
        var (cave, fire) = (_game.Thing("container_cave"), _game.Thing("building_campfire"));
        Assert.All(cave.Spatial.OccupiedCells, cell => Assert.True(_game.Parks.Own.PathNetwork.IsCellBlocked(cell, PathNetwork.PathGroups.All)));

        _game.Hold(fire);
        _game.Until("all stand", () => _game.Villagers.All(villager => villager.Owner.GetModule<AgentModule>()!.CurrentJobIsOfType<IdleJob>()), 2);
        fire.Spatial.MoveTo(cave.Spatial.Cell.Translated(1, 1, 0));
        // Each cell under the fire has to be refused. Distinct keeps a cell that is reported twice
        // from counting twice.
        Assert.Equal(fire.Spatial.OccupiedCells.Count, fire.GetModule<IPlacableModule>()!.GetInvalidCells(out _).Distinct().Count());
        // Cancelling ends the placing, which is what lets the villagers gather again.
        _game.Get<IInputManager>().StopInputMode(InputModeStop.Cancel);
        _game.Until("all sit", () => _game.Villagers.All(villager => villager.Owner.GetModule<AgentModule>()!.CurrentJobIsOfType<GatheringJob>()), 30);
        _game.AssertBothSidesAgree();
    }

    [Fact]
    public void Pictures_of_plans_are_built_and_those_of_paintings_downloaded()
    {
        var hut = UIGameEntityRenderer.CreateGameObject("building", "building_grass_hut");
        Assert.NotEmpty(hut.AllBelow<VisualElementComponent>(true));
        hut.Destroy();

        var parts = _game.Get<IPaintingsManager>().GetPaintingTemplates().SelectMany(painting => painting.Parts).ToList();
        // TrueForAll is true for an empty list, so the wait below would prove nothing without
        // this.
        Assert.NotEmpty(parts);
        _game.Until("the paintings are there", () => parts.TrueForAll(part => _game.Get<CavePartsRepository>().Contains(part.Id)), 20);
    }
}
