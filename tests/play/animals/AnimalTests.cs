/*
 * Follows the drawn models of animals, not just their cells, to see that they walk smoothly, keep
 * to free ground and stand still while their panel is open. Both tests put animals into a park of
 * their own and wait until something can be seen or has moved before they measure. Positions are
 * then compared from frame to frame, or before and after a longer wait.
 */
using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>Animals roam through the player's park by the steps of their clips.</summary>
public sealed class AnimalTests
{
    /// <summary>
    /// At 30 frames a second this makes 1800 steps.
    /// </summary>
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
        // The equal count also shows that the park has no other animals. The names in the messages
        // below rely on the entities coming in the order in which they were put.
        Assert.Equal(kinds.Length, animals.Length);
        // The loop below reads the pictures without asking for null, so they must exist first.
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
                // The limit is for one frame; at 30 frames it comes to 3.6 units a second.
                Assert.True(step < 0.12f, $"{kinds[i]} jumps by {step} in frame {frame}");
                // Sums up the way walked, so an animal that returns to its start still counts as
                // moving.
                ways[i] += step;
                last[i] = place;
                Assert.False(park.PathNetwork.IsBlocked(animals[i].Spatial.OccupiedCells, PathNetwork.PathGroups.UnassignedDudes), $"{kinds[i]} stands in something");
            }
        }
        // Some may rest for the whole minute, so three of the six are enough.
        Assert.True(ways.Count(way => way > 1) >= animals.Length / 2, $"They hardly move: {string.Join(' ', ways)}");
    }

    [Theory]
    [InlineData("rabbit")]
    [InlineData("goat")]
    [InlineData("mammoth")]
    [InlineData("bear")]
    public void A_wild_one_waits_while_its_panel_is_open(string kind)
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Put(kind));
        var animal = game.Thing(kind);
        var start = Picture(animal)!.Position;
        // It has to be seen walking first, or standing still later would prove nothing about the
        // panel.
        game.Until("it walks", () => Vector3.Distance(start, Picture(animal)!.Position) > 0.3f, 120);
        game.Tap(animal);
        var panel = game.UntilShown<WildAnimalIngameInfo>();
        // Leaves it time to come to a halt before its place is noted.
        game.Wait(8);
        var waits = Picture(animal)!.Position;
        game.Wait(40);
        Assert.True(Vector3.Distance(waits, Picture(animal)!.Position) < 0.1f, $"It has gone from {waits} to {Picture(animal)!.Position}.");
        var screen = game.World.System<Interface>().Size;
        // The tail's area is measured from the middle of the screen and the animal's from a
        // corner, so half the screen is added before the two are compared. The tip may miss the
        // animal by 30 on each side.
        var (tip, seen) = (panel.Object.Find("tail")!.Rect!.WorldArea.Center + (screen / 2), PanelRoom.FindArea(Picture(animal), screen));
        Assert.True(seen.Grown(30).Contains(tip), $"The panel points at {tip}, and it waits at {seen}.");
        game.Back();
        // Closing the panel must set it free again.
        game.Until("it walks on", () => Vector3.Distance(waits, Picture(animal)!.Position) > 1, 120);
    }

    private static SceneObject? Picture(GameEntity animal) => (animal.Renderer as MeshRenderModule)?.PrefabInstance;
}
