/*
 * Times frames around the basket in a park that Fill has stocked with 40 of each product: while it
 * is closed, at its first opening and while its pages turn. The order matters, since an opening is
 * the first only once and the pages turn in the basket it leaves open.
 */
using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Tools;

/// <summary>The basket of a player who has some of everything.</summary>
public sealed class BasketMeasure : IMeasure
{
    private const int FramesOfTurn = 6;

    public string Name => "basket";

    public IEnumerable<Measured> Run()
    {
        using var game = PlayedGame.Start(new PlaySettings { Park = Fill, IsShown = true });
        game.Wait(3);
        var basket = WarehouseWidget.Instance!;
        yield return new Measured("a frame with the basket closed", ValleyMeasure.Times(game, 30)[15], "ms", 33);
        yield return new Measured("the longest frame of its first opening", During(game, basket.OpenWarehouse).Max(), "ms", 100);
        game.Wait(1);
        // Nine turns are put together and sorted, so the middle entry is the median and the last
        // one the longest.
        var turns = Enumerable.Range(1, 9).SelectMany(_ => During(game, basket.Get<PageTurner>()!.NextPage)).Order().ToArray();
        yield return new Measured("a frame while its pages turn", turns[turns.Length / 2], "ms", 33);
        yield return new Measured("the longest of them", turns[^1], "ms", 33);
    }

    private static void Fill(PreparedPark park)
    {
        foreach (var product in park.NoQuests().Player.Call.Tables["products"]["products"]!)
            park.Goods((string)product["_id"]!, 40);
    }

    // The change itself counts with the first frame.
    internal static double[] During(PlayedGame game, Action change)
    {
        var before = System.Diagnostics.Stopwatch.GetTimestamp();
        change();
        game.Step();
        // The elements are worked out from left to right, so the clock is read before the further
        // frames run.
        return [System.Diagnostics.Stopwatch.GetElapsedTime(before).TotalMilliseconds, .. ValleyMeasure.Times(game, FramesOfTurn)];
    }
}
