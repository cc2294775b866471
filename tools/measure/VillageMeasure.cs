/*
 * Measures the median frame of a shown village with at least forty villagers, first while the view
 * wanders, then with the construction window open. Settle prepares the park, and
 * ValleyMeasure.Times does the timing and sorting. Popups are closed and some time passes first,
 * so that neither they nor the start weigh on the frames.
 */
using System.Numerics;
using Tuppets.Buildings;
using Tuppets.View;

namespace Tuppets.Tools;

/// <summary>The whole frame as a player has it: a village, forty people, the display and an open window.</summary>
public sealed class VillageMeasure : IMeasure
{
    private const int Frames = 200;
    private const int Villagers = 40;

    public string Name => "speed: forty villagers";

    public IEnumerable<Measured> Run()
    {
        using var game = PlayedGame.Start(new PlaySettings { Park = Settle, IsShown = true, IsStrict = false });
        game.ClosePopups();
        game.Wait(4);
        var frame = 0;
        // The left argument is evaluated first, so cosine and sine see the same frame number. The
        // factor keeps each step within 0.1 either way.
        var looking = ValleyMeasure.Times(game, Frames, () => ParkInputComponent.Instance!.MoveView(new Vector3(MathF.Cos(++frame * 0.04f), 0, MathF.Sin(frame * 0.03f)) * 0.1f));
        yield return new Measured("village and 40 villagers, looking around", looking[Frames / 2], "ms", 20);

        game.Tap("build");
        game.UntilShown<ConstructionWindow>();
        game.Wait(2);
        yield return new Measured("village, 40 villagers, display and a window", ValleyMeasure.Times(game, Frames)[Frames / 2], "ms", 16.5);
    }

    private static void Settle(PreparedPark park)
    {
        new VillageFile("tools/villages/postcard.txt").Build(park);
        // Counts from the villagers the park already has: with 6 there, 34 are added, men at even
        // counts.
        for (var count = park.Player.Documents.All("employees").Count; count < Villagers; count++)
            park.AddVillager(isMale: count % 2 == 0);
    }
}
