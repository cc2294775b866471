/*
 * Puts six kinds of animals into a park and follows them for a minute of play. In each frame the
 * place where an animal is drawn is compared with the one before, the way is added up, and the
 * path network is asked whether its cells are free. At the end enough of them must have moved, and
 * the village must have recorded no faults.
 */
using System.Numerics;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>Animals roam through the player's park by the steps of their clips.</summary>
public sealed class AnimalTests : IDisposable
{
    private const int Seconds = 60;

    private readonly Village _village = new();

    [Fact]
    public void They_walk_without_a_jump_and_on_free_ground()
    {
        string[] kinds = ["goat", "dodo_pink", "mammoth", "rabbit", "bear", "sabretooth"];
        var player = _village.Enter();
        // The first visit creates the player, the animals are then written into his stored park,
        // and the second visit loads them. They stand four cells apart in one row, from 80 to 100.
        _village.Enter(player: player, meanwhile: documents =>
        {
            for (var i = 0; i < kinds.Length; i++)
                documents.Documents.Add("animals", $"a{i}", new JObject { ["_id"] = $"a{i}", ["animal_id"] = kinds[i], ["cell_x"] = 80 + i * 4, ["cell_y"] = 112, ["scale"] = 1, ["alive"] = true });
        });
        var park = _village.Parks.Own;
        var animals = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.ANIMALS).ToArray();
        Assert.Equal(kinds.Length, animals.Length);
        var game = _village.Game;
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
                // At 30 frames a second this allows a speed of 3.6 a second; anything faster
                // counts as a jump.
                Assert.True(step < 0.12f, $"{kinds[i]} jumps by {step} in frame {frame}");
                ways[i] += step;
                last[i] = place;
                Assert.False(park.PathNetwork.IsBlocked(animals[i].Spatial.OccupiedCells, PathNetwork.PathGroups.UnassignedDudes), $"{kinds[i]} stands in something");
            }
        }
        // Three of the six must have covered more than 1; the others may have rested.
        Assert.True(ways.Count(way => way > 1) >= animals.Length / 2, $"They hardly move: {string.Join(' ', ways)}");
        Assert.Empty(_village.Faults);
    }

    public void Dispose() => _village.Dispose();

    /// <summary>
    /// Null until the renderer has its picture, which is why the test waits before it reads the
    /// first positions.
    /// </summary>
    private static SceneObject? Picture(GameEntity animal) => (animal.Renderer as MeshRenderModule)?.PrefabInstance;
}
