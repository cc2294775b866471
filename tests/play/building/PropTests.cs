/*
 * Sends a villager back and forth past a log pile and checks that his way leads around it, then
 * moves and removes the pile to see that the path network follows. The network answers two
 * questions here: a cell under the pile is free, so it can be walked on, but it is not clear, so
 * paths avoid it.
 */
using System.Numerics;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>Decorations close no ground, yet nobody walks through them who has another way.</summary>
public sealed class PropTests
{
    private const string Pile = "deco_log_pile";

    [Fact]
    public void A_villager_goes_around_a_decoration_wherever_it_stands_and_as_long_as_it_does()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Put(Pile));
        var (pile, paths) = (game.Thing(Pile), game.Parks.Own.PathNetwork);
        var (was, walker) = (pile.Spatial.Cell, game.Villagers[0].Owner.GetModule<AgentModule>()!);
        game.Tap(game.Villagers[0]);
        // The goals lie in pairs on opposite sides, such as (-1, 0) and then (2, 1), so the
        // shortest line between them would lead through the pile.
        foreach (var (x, y) in new[] { (-1, 0), (2, 1), (0, -1), (1, 2), (-1, -1), (2, 2) })
        {
            var goal = paths.GetNextFreeCell(Cell.GetCell(was.X + x, was.Y + y, 0), PathNetwork.PathGroups.UnassignedDudes);
            game.Get<IInputManager>().GetCurrentInputMode()!.OnClicked(goal);
            game.Until("he is there", () =>
            {
                var place = walker.Controller!.GetPosition();
                var off = Vector3.Abs(place - pile.Spatial.OccupiedCells.MiddleAt(0));
                // The check sits in the waiting condition, so it holds for the way and not just
                // for its end. The larger offset counts: 0.5 and 1.2 pass, 0.5 and 0.8 fail.
                Assert.True(Math.Max(off.X, off.Z) > 0.9f, $"He is {off} from its middle.");
                return Vector3.Distance(place, WalkingGround.CenterOf(goal)) < 0.3f;
            }, 30);
        }

        Assert.Equal((true, false), (paths.IsCellFree(was, PathNetwork.PathGroups.UnassignedDudes), IsClear(was)));
        // A path to the covered cell must still be found, or whoever stands in a decoration's
        // cells could be cut off.
        Assert.NotEmpty(paths.FindPath(game.Villagers[0].Owner.Spatial.Cell, was, PathNetwork.PathGroups.UnassignedDudes));
        var now = Cell.GetCell(was.X + 1, was.Y + 1, 0);
        pile.Spatial.MoveTo(now);
        // The old cell is clear at once after the move, without a frame in between.
        Assert.Equal((true, false), (IsClear(was), IsClear(now)));
        pile.GetModule<ParkObjectDataProvider>()!.CommitEntityRemoval();
        game.Wait(1);
        Assert.True(IsClear(now));

        bool IsClear(Cell cell) => paths.IsCellClear(cell, PathNetwork.PathGroups.UnassignedDudes);
    }
}
