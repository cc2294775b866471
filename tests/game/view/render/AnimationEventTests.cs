/*
 * Checks how marker text on an animation, key|value pairs separated by #, becomes calls on the
 * sound manager and on the modules of the entity. The test class registers itself as the
 * ISoundManager and gives the hut a Body; both write into the one list _heard, so the order of
 * calls across the two can be compared as text. The constructor has to add the entity and step the
 * park before it can fetch the handler, because the handler sits on the prefab instance that the
 * step brings.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.View.Tests;

public sealed class AnimationEventTests : IDisposable, ISoundManager
{
    private readonly ShownPark _park = new();
    private readonly List<string> _heard = [];
    private readonly AnimationEventHandler _handler;

    public AnimationEventTests()
    {
        _park.Own.Session.Services.RegisterInstance<ISoundManager>(null, this);
        _park.AddTemplate("hut", """
            <object><SoundSource/><AnimationEventHandler/><object name="Torch" active="false"/></object>
            """);
        var hut = _park.Make(0, 0, 1, 1, ShownPark.Look("hut"));
        hut.AddModule(new Body(_heard));
        _park.Own.Own.EntityManager.AddEntity(hut);
        _park.Step();
        _handler = ((MeshRenderModule)hut.Renderer).PrefabInstance!.Get<AnimationEventHandler>()!;
    }

    /// <summary>
    /// Where assedId and assetType are both given, the id wins: the second row yields "attach axe
    /// hand" and leaves "weapon" unused. Detaching by id passes hide as True although the text has
    /// no such key. In each row the event comes last, after the special call.
    /// </summary>
    [Theory]
    [InlineData("type|sfx#filenames|step#", "sound step, event sfx")]
    [InlineData("type|attach#assedId|axe#assetType|weapon#target|hand", "attach axe hand, event attach")]
    [InlineData("type|attach#assetType|weapon#target|hand", "attach type weapon hand, event attach")]
    [InlineData("type|detach#assedId|axe#target|hand", "detach axe hand True, event detach")]
    [InlineData("type|detach#assetType|weapon#target|hand", "detach type weapon hand, event detach")]
    [InlineData("type|staging#moment|now", "event staging")]
    public void A_marked_moment_does_what_its_text_says_and_is_told_on(string text, string heard)
    {
        _handler.SetAnimationEvent(text);
        Assert.Equal(heard, string.Join(", ", _heard));
    }

    [Fact]
    public void Both_feet_on_the_ground_in_one_frame_are_heard_once()
    {
        _handler.SetAnimationEvent("type|sfx#filenames|left#");
        _handler.SetAnimationEvent("type|sfx#filenames|right#");
        // Left sounds, right is dropped in the same frame although its name differs, and only this
        // step lets the second left sound.
        _park.Step();
        _handler.SetAnimationEvent("type|sfx#filenames|left#");
        Assert.Equal(["sound left", "sound left"], _heard.Where(heard => heard.StartsWith("sound", StringComparison.Ordinal)));
    }

    [Fact]
    public void Parts_are_switched_by_name()
    {
        var torch = _handler.Object.FindBelow("Torch")!;
        _handler.SetAnimationEvent("type|visibility#assedId|Torch#visible|True");
        Assert.True(torch.ActiveSelf);
        // An unknown name must neither throw nor touch other parts, so the torch stays on.
        _handler.SetAnimationEvent("type|visibility#assedId|Lamp#visible|false");
        Assert.True(torch.ActiveSelf);
        _handler.SetAnimationEvent("type|visibility#assedId|Torch#visible|false");
        Assert.False(torch.ActiveSelf);
    }

    /// <summary>
    /// A call with another source or with ignoreAlreadyPlaying set is noted as "wrong source", so
    /// wrong arguments spoil the expected text as well as missing calls do.
    /// </summary>
    void ISoundManager.PlaySound(string name, SoundSource? source, bool ignoreAlreadyPlaying) =>
        _heard.Add(source == _handler.Get<SoundSource>() && !ignoreAlreadyPlaying ? "sound " + name : "wrong source");

    void ISoundManager.SetDefaultAudioSource(SoundSource source)
    {
    }

    public void Dispose() => _park.Dispose();

    private sealed class Body(List<string> heard) : IAttachmentModule, IAnimatedModule
    {
        public void InitAttachmentContollers(IEnumerable<IAttachmentController> controllers)
        {
        }

        public void Attach(string assetId, string target) => heard.Add($"attach {assetId} {target}");

        public void AttachEquipmentByType(string equipmentType, string target) => heard.Add($"attach type {equipmentType} {target}");

        public void Detach(string assetId, string target, bool hide) => heard.Add($"detach {assetId} {target} {hide}");

        public void DetachEquipmentByType(string equipmentType, string target) => heard.Add($"detach type {equipmentType} {target}");

        public SceneObject? DetachLastAttachement() => null;

        public void SetVisualState(string visualStateName, string? animationCompleteState, bool playTransition)
        {
        }

        public void PlayAnimation(string animName, string? animationCompleteState, bool abortAnimation)
        {
        }

        public void FireEvent(string type, IReadOnlyDictionary<string, string> data) => heard.Add("event " + type);
    }
}
