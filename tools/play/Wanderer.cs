using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Tools;

/// <summary>Plays like a child that taps on everything.</summary>
public sealed class Wanderer(PlayedGame game, int seed)
{
    private readonly Queue<string> _deeds = [];
    private readonly Random _chance = new(seed);

    public void Play(TimeSpan time)
    {
        game.UntilPlaying();
        var (end, told, count) = (game.Passed + time, 0, 0);
        for (; game.Passed < end; count++)
        {
            DoSomething();
            for (; told < game.Faults.Count; told++)
                Console.WriteLine($"  after: {string.Join(", ", _deeds)}");
            // A fault of the connection loads the game anew.
            game.Until(() => ServiceLocator.Instance != null && ServiceLocator.Get<IInitializer>().AllInitialized);
        }
        Console.WriteLine($"{time.TotalMinutes} minutes, {count} deeds, {game.Faults.Count} faults.");
    }

    private void DoSomething()
    {
        switch (_chance.Next(12))
        {
            case 0 or 1 or 2:
                if (Entity() is { } thing)
                {
                    Note("tap " + thing.Renderer.SpriteName);
                    game.LookAt(thing.Spatial.Cell.X, thing.Spatial.Cell.Y);
                    game.Tap(game.PixelOf(thing));
                }
                break;
            case 3 or 4 or 5 or 6:
                TapButton();
                break;
            case 7 or 8:
                // A villager to some work, or something else to a new place.
                if (Entity() is { } target && Entity(_chance.Next(2) == 0) is { } dragged)
                {
                    Note($"drag {dragged.Renderer.SpriteName} to {target.Renderer.SpriteName}");
                    game.LookAt(target.Spatial.Cell.X, target.Spatial.Cell.Y);
                    game.Drag(game.PixelOf(dragged), game.PixelOf(target), 0.8f);
                }
                break;
            case 9:
                Note("pan");
                game.Drag(Pixel(), Pixel());
                game.Input.TurnWheel(_chance.Next(-3, 4));
                break;
            case 10:
                Note("back");
                game.Press(Key.Escape);
                break;
            default:
                Note("wait");
                game.Wait(5);
                break;
        }
        game.Wait(0.4f);
    }

    private void TapButton()
    {
        var screen = game.World.System<Interface>();
        var buttons = game.World.Scenes.Roots.SelectMany(root => root.AllBelow<Button>()).Where(button => button.IsActiveAndEnabled && button.Object.Rect != null).ToArray();
        if (buttons.Length == 0)
            return;
        var button = buttons[_chance.Next(buttons.Length)];
        Note($"press {button.Object.Parent?.Name}/{button.Object.Name} ({button.Function})");
        game.Tap(screen.ToScreen(button.Object.Rect!.WorldArea.Center));
    }

    private GameEntity? Entity(bool isVillager = false)
    {
        var all = ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntities().Where(entity => isVillager ? entity.HasModule<Villagers.EmployeeDataProvider>() : entity.Spatial.OccupiedCells.Count > 0).ToArray();
        return all.Length == 0 ? null : all[_chance.Next(all.Length)];
    }

    private Vector2 Pixel() => new(_chance.Next(1280), _chance.Next(720));

    private void Note(string deed)
    {
        _deeds.Enqueue(deed);
        if (_deeds.Count > 6)
            _deeds.Dequeue();
    }
}
