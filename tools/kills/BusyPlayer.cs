using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Tools;

/// <summary>Moves a building and changes the name, step after step, and tells of each; presses the button of every popup.</summary>
public sealed class BusyPlayer(string folder, string endpoint)
{
    public const string Loaded = "loaded";
    public const string Begins = "begins";
    public const string Did = "did";
    public const string Kept = "kept";

    private const string Building = "buildings.building_campfire";
    private const string NameOfStep = "Step ";

    private static readonly (int X, int Y)[] _ways = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    private readonly World _world = HeadlessGame.Open(folder, endpoint);
    private readonly Random _random = new();
    private bool _isLoaded;
    private int _step;

    private static IUser User => ServiceLocator.Get<IUserManager>().User;

    private static GameEntity[] Buildings =>
        [.. ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities().Where(entity => entity.HasModule<BuildingDataProvider>())];

    /// <summary>Plays until the process ends.</summary>
    public int Play()
    {
        _world.Log.Written += (text, stack, kind) =>
        {
            if (kind is LogKind.Error or LogKind.Exception)
                Console.Error.WriteLine(text + stack);
        };
        while (true)
        {
            _world.Step(HeadlessGame.FrameSeconds);
            if (PopupManager.Instance?.HasOpenPopup() == true)
                PressButton();
            else if (Bootstrap.Instance is not { IsRunning: true } || !ServiceLocator.Get<IInitializer>().AllInitialized)
                _isLoaded = false;
            else if (ServiceLocator.Get<IBatchManager>().LazyBatch is { IsEmpty: true } batch)
                Act(batch);
        }
    }

    private void Act(ExecutionBatch batch)
    {
        if (!_isLoaded)
        {
            _isLoaded = true;
            _step = User.Username?.StartsWith(NameOfStep, StringComparison.Ordinal) == true ? int.Parse(User.Username[NameOfStep.Length..], CultureInfo.InvariantCulture) : 0;
            Tell(Loaded, DescribePark());
            return;
        }
        for (var i = _random.Next(1, 8); i > 0; i--)
            TakeStep();
        batch.Execute();
    }

    // Told before anything is sent: the process may end at any moment.
    private void TakeStep()
    {
        _step++;
        Tell(Begins);
        var building = Buildings.First(entity => entity.Renderer.SpriteName == Building);
        var (x, y) = _ways[_step % _ways.Length];
        building.Spatial.MoveTo(building.Spatial.Cell.Translated(x, y, 0));
        building.GetModule<BuildingDataProvider>()!.CommitUpdate(false);
        new Rename(User, _step).Execute();
        Tell(Did, DescribePark());
    }

    private void Tell(string what, string park = "") => Console.WriteLine($"{what} {_step} {park}");

    private static string DescribePark() =>
        string.Join(';', Buildings.Select(entity => $"{entity.Renderer.SpriteName} {entity.GetModule<BuildingDataProvider>()!.Id} {entity.Spatial.Cell}").Order());

    private void PressButton()
    {
        _isLoaded = false;
        if (_world.Scenes.FindObject("PopupButton")?.Rect is not { } button)
            return;
        var input = _world.System<InputState>();
        input.MoveMouse(_world.System<Interface>().ToScreen(button.WorldArea.Center));
        foreach (var isDown in new[] { true, false })
        {
            _world.Step(HeadlessGame.FrameSeconds);
            input.SetButton(0, isDown);
        }
        _world.Step(HeadlessGame.FrameSeconds);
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
