/*
 * Plays the villager's state machine in a real engine world, with the resources and baked figures
 * from the content folders. The test sets parameters as a game would, runs frames and reads back
 * state, position and turn. The steps build on each other, so their order and frame counts matter.
 */
using Engine;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests.Figures;

public sealed class VillagerMachineTests : IDisposable
{
    readonly World _world = new(new WorldSettings { Resources = [ContentFolders.Find().Full("resources"), ContentFolders.Find().Full("models/figures/baked")] });
    readonly List<string> _lines = [];

    /// <summary>
    /// Listening starts before anything is loaded, so the final check on an empty log covers
    /// loading as well. The test framework makes a new instance for each case, and with it a new
    /// world and list.
    /// </summary>
    public VillagerMachineTests() => _world.Log.Written += (text, _, _) => _lines.Add(text);

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData("maleLifePhase1", "boy")]
    [InlineData("femaleLifePhase3", "female")]
    [InlineData("maleLifePhase4", "old_male")]
    public void Villagers_walk_turn_and_stand_as_they_are_told(string model, string clips)
    {
        var villager = new SceneObject("villager").Add<Animator>();
        villager.Object.Add<Figure>().Model = _world.Assets.Load<FigureModel>("Models/Figures/" + model);
        villager.ClipFolder = "Animations/" + clips;
        villager.Machine = _world.Assets.Load<AnimatorMachine>("Animations/villager");
        Run(10);
        Assert.Equal("Base Layer.Idle", villager.Current.FullName);

        villager.Speed = 2;
        villager.SetBool("Walk", true);
        Run(30);
        Assert.Equal("Base Layer.Walk", villager.Current.FullName);
        float before = villager.Object.Position.Z;
        Run(30);
        // Thirty frames are one second, measured only after thirty others so that the change from
        // standing to walking is over.
        Assert.InRange(villager.Object.Position.Z - before, 0.89f, 1.7f);

        villager.SetFloat("Direction", -0.5f);
        villager.SetBool("TurnAround", true);
        villager.Evaluate();
        Assert.NotEqual("Walk", villager.Current.Name);
        // One Evaluate lets the machine take the transition. The parameter is cleared at once, or
        // it would still be set when the machine is back in Walk.
        villager.SetBool("TurnAround", false);
        villager.SetFloat("Direction", 0);
        Run(40);
        Assert.Equal("Walk", villager.Current.Name);
        // The comparison is rounded to whole numbers, so small leftovers of blending don't count.
        Assert.Equal(210, villager.Object.Turn, 0);

        villager.SetBool("Walk", false);
        Run(30);
        villager.SetFloat("TurnDirection", 0.5f);
        villager.SetBool("StandTurn", true);
        villager.Evaluate();
        Assert.Equal("Base Layer.StandTurn", villager.Current.FullName);
        villager.SetBool("StandTurn", false);
        Run(60);
        Assert.Equal("Idle", villager.Current.Name);
        // The turn on the spot adds 90 to the 210 reached while walking.
        Assert.Equal(300, villager.Object.Turn, 0);
        Assert.Empty(_lines);
    }

    void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
            _world.Step(1 / 30f);
    }
}
