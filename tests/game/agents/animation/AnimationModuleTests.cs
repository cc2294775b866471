/*
 * Checks AnimationModule between its two neighbours, the entity's MeshRenderModule and an
 * AutoAnimationController. The constructor joins module and renderer in one entity and declares
 * the render states. MakeController then builds a figure with a single clip and hands it to the
 * module, which has to happen before animations or activities are ordered. Event listeners need no
 * controller and are tested on the module alone.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.View;
using static Hollbek.Animations.Tests.StateGraphTests;

namespace Hollbek.Animations.Tests;

public sealed class AnimationModuleTests : IDisposable
{
    private readonly World _world = new(new WorldSettings { Seed = 1 });
    private readonly MeshRenderModule _look = new(new MessageBus());
    private readonly AnimationModule _module = new();

    public AnimationModuleTests()
    {
        var entity = new GameEntity { Renderer = _look };
        entity.AddModule(_module);
        _look.AddStateInfo(new MeshRenderInfo());
        // This state is not marked Interruptable: it gives way to its NextState "ready" but not to
        // "clicking".
        _look.AddStateInfo(new MeshRenderInfo { RenderState = "working", NextState = "ready" });
        _look.AddStateInfo(new MeshRenderInfo { RenderState = "clicking", NextState = "ready", Interruptable = true });
        _look.AddStateInfo(new MeshRenderInfo { RenderState = "ready", Interruptable = true });
    }

    [Theory]
    [InlineData("working", "ready", "ready")]
    [InlineData("working", "clicking", "working")]
    [InlineData("clicking", "working", "working")]
    [InlineData("clicking", "default", null)]
    [InlineData("clicking", null, "clicking")]
    public void The_look_follows_the_animation_unless_its_state_insists(string before, string? ordered, string? after)
    {
        _look.State = before;
        MakeController();
        _module.PlayAnimation("wave", ordered, false);
        // Six steps make 0.6 seconds and the clip lasts 0.2, so the look is read well after the
        // animation has ended.
        for (var i = 0; i < 6; i++)
            _world.Step(0.1f);
        Assert.Equal(after, _look.State);
    }

    [Fact]
    public void An_activity_is_ordered_once_from_each_picture()
    {
        var controller = MakeController();
        _module.SetActivity("resting", null);
        // Goes past the module, which still takes "resting" as its last order. The repeated order
        // below is therefore not passed on and the controller stays at "default".
        controller.SetActivity("default", null, null);
        _module.SetActivity("resting", null);
        Assert.Equal("default", controller.CurrentActivity);
        // With a new controller the same activity name gets through again.
        controller = MakeController();
        _module.SetActivity("resting", null);
        Assert.Equal("resting", controller.CurrentActivity);
        Assert.False(_module.IsSlaveController);
    }

    [Fact]
    public void Moments_reach_all_who_listen_even_if_one_stops()
    {
        var heard = new List<string>();
        void First(IReadOnlyDictionary<string, string> data)
        {
            heard.Add("first " + data["identifier"]);
            // Removing a listener while the event is being delivered must not make the module skip
            // the next one.
            _module.UnRegisterEventListener("staging", First);
        }
        _module.RegisterEventListener("staging", First);
        _module.RegisterEventListener("staging", data => heard.Add("second"));
        Assert.Throws<InvalidOperationException>(() => _module.RegisterEventListener("staging", First));
        _module.FireEvent("staging", new Dictionary<string, string> { ["identifier"] = "hit" });
        // The data has no "identifier", so First would throw here if it were still registered.
        _module.FireEvent("staging", new Dictionary<string, string>());
        // An event without listeners is simply ignored.
        _module.FireEvent("sfx", new Dictionary<string, string>());
        Assert.Equal(["first hit", "second", "second"], heard);
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Both activities use the one state "default", so changing the activity needs no transition
    /// animation. The configs are filled in before Initialize, and the module gets the controller
    /// last, when it is ready to take orders.
    /// </summary>
    private AutoAnimationController MakeController()
    {
        var place = new SceneObject("picture");
        place.Add<Animator>().Machine = new AnimatorMachine([], [new AnimatorState("SpecialA") { Clips = [("SpecialA", [])], IsSlot = true }]);
        var clips = place.Add<SimpleAnimationResourceProvider>();
        clips.clips.Add(new Clip("wave", 0.2f));
        var controller = place.Add<AutoAnimationController>();
        controller.configs.Add(State("default", Anim("wave")));
        controller.configs[0].Activities.AddRange([new() { Name = "default", States = ["default"] }, new() { Name = "resting", States = ["default"] }]);
        controller.Initialize(place.Add<SimpleMecanimAnimationPlayer>(), clips, new SimpleAutoAnimationFilter());
        _module.SetController(controller);
        return controller;
    }
}
