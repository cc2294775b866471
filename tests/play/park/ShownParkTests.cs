/*
 * Starts a new player's park and holds the drawn model of each object against the ground cells it
 * occupies, so that a model that is missing, hidden, shifted, floating or badly scaled fails with
 * its sprite name and cell.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tests.Play;

public class ShownParkTests
{
    [Fact]
    public void Everything_in_a_new_players_park_is_seen_where_it_stands()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var entities = ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfRendererLayer(SilentEntityManager.LAYER_GAME_OBJECT).ToArray();
        Assert.True(entities.Length > 30);
        foreach (var entity in entities)
        {
            var name = $"{entity.Renderer.SpriteName} at {entity.Spatial.Cell}";
            var shown = ((MeshRenderModule)entity.Renderer).PrefabInstance;
            Assert.True(shown is { ActiveInHierarchy: true }, name);
            // Parts that are switched off do not count; with none left the box stays empty and the
            // next check fails.
            var bounds = shown!.AllBelow<MeshDrawable>().Where(part => part.Enabled).Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds));
            Assert.False(bounds.IsEmpty, name);

            var ground = entity.Spatial.OccupiedCells.Bounds;
            // Rows of cells run towards negative Z: ground at X 10, Y 20 that is 2 by 2 has its
            // middle at (11, -21).
            var middle = new Vector2(ground.X + (ground.Width / 2f), -ground.Y - (ground.Height / 2f));
            var off = Vector2.Abs(new Vector2(bounds.Center.X, bounds.Center.Z) - middle);
            Assert.True(off.X < 0.9f && off.Y < 0.9f, $"{name} is seen {off} beside its ground");
            Assert.True(bounds.Min.Y is > -1 and < 0.2f, $"{name} stands at height {bounds.Min.Y}");
            Assert.True(bounds.Size.X < ground.Width + 4 && bounds.Size.X > ground.Width * 0.3f, $"{name} is {bounds.Size.X} wide");
        }
        Assert.DoesNotContain(game.Lines, line => line.Contains("no model", StringComparison.Ordinal));
    }
}
