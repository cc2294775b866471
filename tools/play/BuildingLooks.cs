/*
 * Changes the look of the buildings that stand in a running game, either to an upgrade stage or to
 * a render state, and lets one frame pass so that it shows. Anything but "stage" is taken for a
 * render state, and an empty value clears that state.
 */
using System.Globalization;
using Tuppets.Buildings;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tools;

/// <summary>Lets all buildings look as they will at a stage or in a render state. The server is not told.</summary>
public static class BuildingLooks
{
    public static void Show(PlayedGame game, string what, string value)
    {
        // Collected into an array first, so changes to the scene can't disturb the loop.
        foreach (var entity in game.World.Scenes.FindAll<GameEntityComponent>().Select(shown => shown.GameEntity).ToArray())
        {
            if (entity?.GetModule<BuildingDataProvider>() is not { } building)
                continue;
            // Held to what the building has: stage 5 with three upgrades becomes 3, and without
            // upgrades 0.
            if (what == "stage")
                ShowStage(building, Math.Min(int.Parse(value, CultureInfo.InvariantCulture), building.Template.upgrades?.Count ?? 0));
            else
                entity.Renderer.State = value.Length > 0 ? value : null!;
        }
        game.Wait(PlayedGame.FrameSeconds);
    }

    private static void ShowStage(BuildingDataProvider building, int stage)
    {
        building.Data.UpgradeStage = stage;
        building.Owner.GetModule<UpgradeModule>()?.SetCurrentUpgradeState(new VOUpgrade { UpgradeId = $"upgrade_{building.Template.id}_{stage}" });
    }
}
