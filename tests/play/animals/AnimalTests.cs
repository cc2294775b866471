using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>Animals roam through the player's park by the steps of their clips.</summary>
public sealed class AnimalTests
{
    private const int Seconds = 60;

    [Fact]
    public void They_walk_without_a_jump_and_on_free_ground()
    {
        string[] kinds = ["goat", "dodo_pink", "mammoth", "rabbit", "bear", "sabretooth"];
        using var game = PlayedGame.Start(prepared =>
        {
            foreach (var kind in kinds)
                prepared.NoQuests().Put(kind);
        });
        var park = game.Parks.Own;
        var animals = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.ANIMALS).ToArray();
        Assert.Equal(kinds.Length, animals.Length);
        game.Until("they can be seen", () => animals.All(animal => Picture(animal) != null));
        var last = animals.Select(animal => Picture(animal)!.Position).ToArray();
        var ways = new float[animals.Length];
        for (var frame = 0; frame < Seconds * 30; frame++)
        {
            game.Step();
            for (var i = 0; i < animals.Length; i++)
            {
                var place = Picture(animals[i])!.Position;
                var step = Vector3.Distance(place, last[i]);
                Assert.True(step < 0.12f, $"{kinds[i]} jumps by {step} in frame {frame}");
                ways[i] += step;
                last[i] = place;
                Assert.False(park.PathNetwork.IsBlocked(animals[i].Spatial.OccupiedCells, PathNetwork.PathGroups.UnassignedDudes), $"{kinds[i]} stands in something");
            }
        }
        Assert.True(ways.Count(way => way > 1) >= animals.Length / 2, $"They hardly move: {string.Join(' ', ways)}");
    }

    private static SceneObject? Picture(GameEntity animal) => (animal.Renderer as MeshRenderModule)?.PrefabInstance;
}
