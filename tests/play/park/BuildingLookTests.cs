/*
 * Changes a building's stage, renderer state or land by hand in a running game and checks which of
 * its models can be seen. The changes take effect over the next frames, so AssertShows keeps the
 * game running until the enabled models match, or fails at its limit.
 */
using Engine;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class BuildingLookTests : IDisposable
{
    private readonly PlayedGame _game = PlayedGame.Start(park => park.NoQuests());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_building_shows_exactly_its_stage_and_offers_spots_there_also_in_its_scaffold()
    {
        var circle = _game.Thing("building_cult_place");
        // The stages end with 0 again, so that the models of the higher stages have to disappear,
        // too.
        foreach (var stage in new[] { 0, 1, 2, 3, 4, 5, 0 })
        {
            var model = stage == 0 ? "cult-place" : $"cult-place-{stage}";
            circle.GetModule<BuildingDataProvider>()!.Data.UpgradeStage = stage;
            circle.GetModule<UpgradeModule>()!.SetCurrentUpgradeState(new VOUpgrade { UpgradeId = $"upgrade_building_cult_place_{stage}" });
            AssertShows(circle, model);
            circle.Renderer.State = "upgrading";
            AssertShows(circle, model, "scaffold_5x5");
            var spots = circle.GetModule<WorkingPlacePathModule>()!;
            // Stage 5 is the last one and offers no spot for an upgrade, even though the scaffold
            // is shown.
            Assert.Equal(stage < 5 ? "lumbering" : null, spots.GetFreeAnimationSpot(WorkingPlaceType.UPGRADE_BUILDING)?.Activity);
            circle.Renderer.State = null!;
            AssertShows(circle, model);
            Assert.Equal("sitting", spots.GetFreeAnimationSpot(WorkingPlaceType.RESEARCH_SLOT)?.Activity);
        }
    }

    [Fact]
    public void The_tower_is_lit_when_charged_and_flies_its_flag_only_over_open_land()
    {
        var tower = _game.Thing("building_watch_tower");
        AssertShows(tower, "watch-tower");
        tower.Renderer.State = "charged";
        AssertShows(tower, "watch-tower-charged");
        // The renderer's state is still "charged" here, so open land has to win over it.
        _game.Parks.Own.ParkManager.ParkData!.UnlockedExtensions.Add(tower.GetModule<ExtensionBuildingDataProvider>()!.Extension!.id);
        AssertShows(tower, "watch-tower-free");
    }

    private void AssertShows(GameEntity entity, params string[] models)
    {
        var root = _game.World.Scenes.FindAll<GameEntityComponent>().Single(shown => shown.GameEntity == entity).Object;
        // The names seen are sorted and compared as a sequence, so callers must pass the models in
        // sorted order, and one model too many fails as well.
        _game.Until($"{string.Join(" and ", models)} alone is shown", () => models.SequenceEqual(root.AllBelow<ModelView>().Where(view => view.Enabled).Select(view => view.Object.Name).Order()), 5);
        // Particles that play under a hidden model keep this waiting, and so do those that rest
        // under a visible one.
        _game.Until("only what is seen smokes and burns", () => root.AllBelow<Particles>().All(particles => particles.IsPlaying == particles.GetAbove<ModelView>()!.Enabled));
    }
}
