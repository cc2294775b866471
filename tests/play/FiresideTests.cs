using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>What a new player sees and hears first.</summary>
public sealed class FiresideTests : IDisposable
{
    private readonly RunningGame _game = new();

    public FiresideTests()
    {
        _game.Until("the start button", () => _game.World.Scenes.Find<LoadingScreen>() is { SkipButton.Object.ActiveInHierarchy: true });
        _game.Step(15);
        _game.Tap("start");
    }

    private static GameEntity[] Entities => [.. ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities()];

    private static GameEntity[] Villagers => [.. Entities.Where(entity => entity.HasModule<EmployeeDataProvider>())];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_tribe_sits_at_the_fire()
    {
        var graphs = Villagers.Select(villager => ((HumanActorController)villager.GetModule<AgentModule>()!.Controller!).GetAutoAnimationController()).ToList();
        Assert.Equal(["sitting", "sitting", "sitting"], graphs.Select(graph => graph.CurrentActivity));
    }

    [Fact]
    public void What_the_player_does_is_heard_and_no_sound_is_refused()
    {
        var sources = _game.World.Scenes.FindAll<SoundSource>();
        void Hears(string sound) => _game.Until($"{sound} is heard", () => sources.Any(source => source is { IsPlaying: true } && source.Sound?.Name == sound), 2);
        Hears("day");
        Hears("fire");
        var input = ServiceLocator.Get<IInputManager>();
        foreach (var villager in Villagers.Select(entity => entity.GetModule<EmployeeDataProvider>()!))
        {
            villager.EntityClicked(true);
            Hears(villager.Employee.Gender == Gender.Male ? "man-yes" : "woman-yes");
            input.InjectClicked(villager.Owner.Spatial.Cell.Translated(0, 6, 0));
            _game.Step(120);
            villager.EntityClicked(true);
        }
        var fire = Entities.Single(entity => entity.HasModule<GatheringPlaceModule>());
        input.InjectEntityHeldDown(fire);
        Hears("lift");
        _game.Step(30);
        _game.Tap("confirm");
        Assert.DoesNotContain(_game.Lines, line => line.Contains("[Sound]", StringComparison.Ordinal));
    }
}
