/*
 * Measures whole frames while a simulated mouse drags a list again and again. Run opens a window
 * frame and puts one list at a time into it, from Swiped or Scrolled, with 12 and then with 500
 * entries; Usual drags it and returns the time. Both lengths have the same limit, so a cost that
 * grows with the length shows up.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Tuppets.Desktop;
using Tuppets.Ui;

namespace Tuppets.Tools;

/// <summary>Short and long lists under a hand that never rests: whole frames, in software rendering too.</summary>
public sealed class ListMeasure : IMeasure
{
    private const int Frames = 240;
    private const float FrameSeconds = 1 / 30f;

    public string Name => "lists";

    public IEnumerable<Measured> Run()
    {
        using var world = new World(new WorldSettings { Resources = [Folders.Resources], Assemblies = [typeof(SwipeListConfig).Assembly] });
        using var window = new Window(world, new WindowSettings { FrameLimit = 0 });
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var frame = world.Assets.Build("Prefabs/UI/Kit/WindowFrame", canvas);
        frame.Get<Animator>()!.SetBool("IsOpen", true);
        foreach (var count in new[] { 12, 500 })
        {
            var list = Swiped(world, frame, count);
            yield return new Measured($"pages of {count} cards, swiped", Usual(world, window, new Vector2(-260, 0)), "ms", 16);
            // Taken out and destroyed, so that the next list has the frame to itself and isn't
            // timed together with this one.
            list.SetParent(null);
            list.Destroy();
        }
        foreach (var count in new[] { 12, 500 })
        {
            var list = Scrolled(world, frame, count);
            yield return new Measured($"{count} rows in a column, scrolled", Usual(world, window, new Vector2(0, 260)), "ms", 16);
            list.SetParent(null);
            list.Destroy();
        }
    }

    private static SceneObject Swiped(World world, SceneObject frame, int count)
    {
        var list = world.Assets.Build("Prefabs/UI/Lists/SwipeList", frame);
        list.Rect!.Size = new Vector2(980, 500);
        // Ten cards fit as two rows of five: 5 * 164 + 4 * 24 = 916 of 980 across, and 2 * 224 +
        // 20 = 468 of 500 down. 12 cards make 2 pages, 500 make 50.
        var config = list.Get<SwipeListConfig>()!;
        (config.ItemsPerPage, config.CellSize, config.Spacing) = (10, new Vector2(164, 224), new Vector2(24, 20));
        config.Prefab = world.Assets.Load<Template>("Prefabs/UI/Kit/Card")!.Prototype;
        var pages = new SwipeListContentProvider<Picture, int>(config) { UpdateDelegate = (card, number, _) => Label(card.Object, number) };
        pages.UpdateData(Enumerable.Range(0, count));
        config.UpdateDataProvider(pages);
        return list;
    }

    private static SceneObject Scrolled(World world, SceneObject frame, int count)
    {
        var view = new SceneObject("view", frame) { Rect = new UiRect { SizeDelta = new Vector2(400, 500) } };
        view.Add<Picture>();
        view.Add<Mask>();
        // Anchors and pivot all lie at the middle of the upper edge, so the column grows downwards
        // as its height follows the rows.
        var top = new Vector2(0.5f, 1);
        var rows = new SceneObject("rows", view) { Rect = new UiRect { AnchorMin = top, AnchorMax = top, Pivot = top, SizeDelta = new Vector2(320, 100) } };
        rows.Add<Column>().Gap = 6;
        rows.Add<FitSize>().Height = true;
        view.Add<ScrollView>().Content = rows;
        // Every row gets a card of its own here, 500 for the long list, whereas Swiped leaves its
        // cards to the provider.
        for (var i = 0; i < count; i++)
            Label(world.Assets.Build("Prefabs/UI/Kit/Card", rows), i);
        return view;
    }

    private static void Label(SceneObject item, int number) => item.Find("name")!.Get<Label>()!.Text = $"Number {number}";

    /// <summary>
    /// Drags along the given way in rounds of 12 frames and returns the lower quarter of 240 timed
    /// ones, after 40 to warm up. The way is centred on one point: -260 across goes from 770 to
    /// 510.
    /// </summary>
    private static double Usual(World world, Window window, Vector2 way)
    {
        var input = world.System<InputState>();
        var middle = new Vector2(640, 330) - (way / 2);
        var times = new double[Frames];
        for (var i = -40; i < Frames; i++)
        {
            // Step 0 puts the mouse at the start with the button up, steps 1 to 8 drag it an
            // eighth further each, and 9 to 11 let go and rest at the end.
            var step = (i + 40) % 12;
            input.MoveMouse(middle + (way * Math.Min(step, 8) / 8));
            input.SetButton(0, step is > 0 and < 9);
            // Finishes earlier drawing before the clock starts; the second call below makes the
            // drawing of this frame count in full.
            Gl.Finish();
            var start = Stopwatch.GetTimestamp();
            window.Step(FrameSeconds);
            Gl.Finish();
            if (i >= 0)
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // The last frame is step 279 % 12 = 3, in the middle of a drag. The button is let go and
        // one more frame run, so that the next list doesn't begin with it held down.
        input.SetButton(0, false);
        window.Step(FrameSeconds);
        Array.Sort(times);
        // The slower ones tell more about what else the machine does.
        return times[Frames / 4];
    }
}
