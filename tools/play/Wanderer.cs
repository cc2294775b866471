using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Tools;

/// <summary>Plays like a child that taps on everything.</summary>
public sealed partial class Wanderer(PlayedGame game, int seed)
{
    private static readonly string[] _words = ["Ugga", "Ugga", "mammoth", "mammoth", "ugga@example.org", "{star} $name \"ü\" 火"];
    private static readonly (int Width, int Height)[] _sizes = [(1280, 720), (960, 540), (1024, 768), (2560, 1080)];
    private static readonly TimeSpan _longestLoading = TimeSpan.FromMinutes(1);

    private readonly Queue<string> _deeds = [];
    private readonly Random _chance = new(seed);
    private TimeSpan _lastInPark;

    /// <summary>The windows and popups that were open, the operations of the buttons that were pressed, and the commands that were sent.</summary>
    public SortedSet<string> Reached { get; } = new(StringComparer.Ordinal);

    private Screen Screen => game.World.System<Screen>();

    public void Play(TimeSpan time)
    {
        game.World.Log.Written += NoteCommands;
        // Logging in as somebody else ends the session, and so does a wrong password; every such end is logged as an error.
        game.UntilRunning();
        game.Expect(Loca.Get("popup_app_restart_requested_title") + ": ", "Wrong credentials: ", "wrong_credentials", Loca.Get("wrong_credentials"));
        game.Wait(1);
        _lastInPark = game.Passed;
        var (end, told, count) = (game.Passed + time, 0, 0);
        for (; game.Passed < end; count++)
        {
            DoSomething();
            game.Wait(0.4f);
            for (; told < game.Surprises.Count; told++)
                Console.WriteLine($"  after: {string.Join(", ", _deeds)}");
        }
        game.World.Log.Written -= NoteCommands;
        Console.WriteLine($"Reached: {string.Join(", ", Reached)}");
        Console.WriteLine($"{time.TotalMinutes} minutes, {count} deeds, {game.Surprises.Count} faults.");
    }

    [GeneratedRegex("\"command_name\":\"(\\w+)\"")]
    private static partial Regex CommandName();

    private void DoSomething()
    {
        var views = game.World.Scenes.Roots.SelectMany(root => root.AllBelow<Component>()).Where(view => view is INotification or BaseWindow or LoadingScreen).ToArray();
        Reached.UnionWith(views.Select(view => view.GetType().Name));
        if (!views.Any(view => view is LoadingScreen))
            _lastInPark = game.Passed;
        else if (game.Passed - _lastInPark > _longestLoading)
            game.World.Log.Error("The loading screen doesn't go away.");
        // What covers the park gets the taps.
        switch (views.Length > 0 ? _chance.Next(9, 16) : _chance.Next(14))
        {
            case 0 or 1 or 2:
                TapEntity(Entity(static entity => entity.Spatial.OccupiedCells.Count > 0));
                break;
            case 3:
                TapEntity(Entity(static entity => entity.HasModule<Villagers.EmployeeDataProvider>()));
                game.Tap(Pixel());
                break;
            case 4 or 5:
                Move();
                break;
            case 6:
                Note("pan");
                game.Drag(Pixel(), Pixel());
                game.Input.TurnWheel(_chance.Next(-3, 4));
                break;
            case 7:
                Note("wait");
                game.Wait(5);
                break;
            case 8:
                Note("resize");
                var (width, height) = _sizes[_chance.Next(_sizes.Length)];
                Screen.SetSize(width, height, false);
                break;
            case 9:
                Note("back");
                game.Press(Key.Escape);
                break;
            default:
                UseControl();
                break;
        }
    }

    private void TapEntity(GameEntity? thing)
    {
        if (thing is null)
            return;
        Note("tap " + thing.Renderer.SpriteName);
        game.LookAt(thing.Spatial.Cell.X, thing.Spatial.Cell.Y);
        game.Tap(PixelOf(thing));
    }

    /// <summary>Picks something up and puts it down anywhere; then the buttons over it have their turn.</summary>
    private void Move()
    {
        // A new park has many bushes, and one thing that may be moved.
        var isPicky = _chance.Next(2) == 0;
        if (Entity(entity => entity.HasModule<View.EntityPlacementModule>() && !(isPicky && entity.HasModule<Items.MaterialSupplierDataProvider>())) is not { } held)
            return;
        Note("move " + held.Renderer.SpriteName);
        game.LookAt(held.Spatial.Cell.X, held.Spatial.Cell.Y);
        var start = PixelOf(held);
        game.Drag(start, Vector2.Lerp(start, Pixel(), _chance.NextSingle()), 0.8f);
        for (var i = 0; i < 3 && ServiceLocator.Get<IInputManager>().GetCurrentInputMode() is View.IPlacementInputMode; i++)
        {
            game.Wait(0.4f);
            UseControl(game.World.Scenes.Find<View.PlacementButtonProvider>()?.Object);
        }
    }

    private void UseControl(SceneObject? below = null)
    {
        var controls = (below is null ? game.World.Scenes.Roots : [below]).SelectMany(root => root.AllBelow<Selectable>()).Where(IsInReach).ToArray();
        if (controls.Length == 0)
            return;
        // A form is filled in before it is sent.
        foreach (var field in controls.OfType<InputField>().Where(field => field.Text.Length == 0 && _chance.Next(8) > 0))
        {
            game.Tap(PixelOf(field));
            game.Input.Type(_words[_chance.Next(_words.Length)]);
            game.Wait(0.2f);
        }
        var control = controls[_chance.Next(controls.Length)];
        if (!IsInReach(control))
            return;
        Note($"press {control.Object.Parent?.Name}/{control.Object.Name}");
        if (control is Button { Function.Length: > 0 } button)
            Reached.Add(button.Function + "()");
        game.Tap(PixelOf(control));
    }

    private bool IsInReach(Selectable control) =>
        control is { IsActiveAndEnabled: true, Object.Rect: not null }
        && game.World.System<Interface>().HitsAt(PixelOf(control)) is [var top, ..]
        && (top.Object.Get<Selectable>() ?? top.Object.GetAbove<Selectable>()) == control;

    private Vector2 PixelOf(Component control) => game.World.System<Interface>().ToScreen(control.Object.Rect!.WorldArea.Center);

    // A child doesn't mind what is in the way.
    private Vector2 PixelOf(GameEntity entity)
    {
        var cell = entity.Spatial.CenterCell;
        var pixel = game.World.System<Cameras>().Main!.WorldToScreen(new Vector3(cell.X + 0.5f, 0.3f, -cell.Y - 0.5f));
        return new Vector2(pixel.X, pixel.Y);
    }

    private GameEntity? Entity(Func<GameEntity, bool> fits)
    {
        var all = ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntities().Where(fits).ToArray();
        return all.Length == 0 ? null : all[_chance.Next(all.Length)];
    }

    private Vector2 Pixel() => new(_chance.Next(Screen.Width), _chance.Next(Screen.Height));

    private void NoteCommands(string text, string stack, LogKind kind) => Reached.UnionWith(CommandName().Matches(text).Select(match => match.Groups[1].Value));

    private void Note(string deed)
    {
        _deeds.Enqueue(deed);
        if (_deeds.Count > 6)
            _deeds.Dequeue();
    }
}
