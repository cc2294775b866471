using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Tools;

/// <summary>Does a deed of the <see cref="Economy"/>, moves a building and changes the name, step after step, and tells of each; presses the button of every popup.</summary>
public sealed class BusyPlayer(string folder, string endpoint) : IDisposable
{
    public const string Loaded = "loaded";
    public const string Begins = "begins";
    public const string Did = "did";
    public const string Kept = "kept";

    private const string Building = "buildings.building_campfire";
    private const string NameOfStep = "Step ";

    private static readonly (int X, int Y)[] _ways = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    private readonly PlayedGame _game = new(new PlaySettings { Folder = folder, OtherServer = endpoint, IsStrict = false });
    private readonly Random _random = new();
    private bool _isLoaded;
    private int _step;

    private Economy Economy => new(_game, _random);

    private static IUser User => ServiceLocator.Get<IUserManager>().User;

    private static GameEntity[] Buildings =>
        [.. ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities().Where(entity => entity.HasModule<BuildingDataProvider>())];

    /// <summary>Plays until the process ends.</summary>
    public int Play()
    {
        while (true)
        {
            _game.Step();
            if (_game.HasPopup)
                PressButton();
            else if (!_game.IsRunning)
                _isLoaded = false;
            else if (ServiceLocator.Get<IBatchManager>().LazyBatch is { IsEmpty: true } batch)
                Act(batch);
        }
    }

    public void Dispose() => _game.Dispose();

    private void Act(ExecutionBatch batch)
    {
        if (!_isLoaded)
        {
            _isLoaded = true;
            _step = User.Username?.StartsWith(NameOfStep, StringComparison.Ordinal) == true ? int.Parse(User.Username[NameOfStep.Length..], CultureInfo.InvariantCulture) : 0;
            Tell(Loaded, DescribePark());
            return;
        }
        // A step is sent whole, also one that would fill the batch.
        batch.IsHeld = true;
        for (var i = _random.Next(1, 8); i > 0; i--)
            TakeStep();
        batch.IsHeld = false;
        batch.Execute();
    }

    // Told before anything is sent: the process may end at any moment.
    private void TakeStep()
    {
        _step++;
        Tell(Begins);
        Economy.DoSomething();
        var building = Buildings.First(entity => entity.Renderer.SpriteName == Building);
        var (x, y) = _ways[_step % _ways.Length];
        building.Spatial.MoveTo(building.Spatial.Cell.Translated(x, y, 0));
        building.GetModule<BuildingDataProvider>()!.CommitUpdate(false);
        new Rename(User, _step).Execute();
        Tell(Did, DescribePark());
    }

    private void Tell(string what, string park = "") => Console.WriteLine($"{what} {_step} {park}");

    private string DescribePark() =>
        string.Join(';', Buildings.Select(entity => $"{entity.Renderer.SpriteName} {entity.GetModule<BuildingDataProvider>()!.Id} {entity.Spatial.Cell}").Concat(Economy.Describe()).Order());

    private void PressButton()
    {
        _isLoaded = false;
        // The popup may be on its way out, or make way for the next.
        if (_game.Controls("PopupButton") is [{ Rect: { } button }, ..])
            _game.Tap(_game.World.System<Interface>().ToScreen(button.WorldArea.Center));
    }

    private sealed class Rename(IUser user, int step) : ChangeUserNameCommand(user, NameOfStep + step)
    {
        public override void ActionDone(ExecutionBatchResult result)
        {
            base.ActionDone(result);
            Console.WriteLine($"{Kept} {step}");
        }
    }
}
