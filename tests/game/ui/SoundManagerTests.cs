/*
 * Checks how SoundManager plays queued sounds on their sources, and how it waits, drops or loads
 * them. PlaySound puts a request in the queue and TimedUpdate works it off, so the tests call the
 * two in turn and then look at the source. The session's world supplies the clock: without
 * World.Step no time passes between updates. The constructor makes one default source and adds
 * "chop" and "drum" to the repository, while "horn" is left out for the loading test.
 */
using Engine;
using Tuppets.App.Tests;
using Tuppets.Core;
using Tuppets.Core.Tests;

namespace Tuppets.Ui.Tests;

public sealed class SoundManagerTests : IDisposable
{
    private readonly Session _session = new();
    private readonly RecordedLog _log = new();
    private readonly Loading _loading = new();
    private readonly SoundRepository _repository;
    private readonly SoundManager _sounds;
    private readonly SoundSource _source;

    public SoundManagerTests()
    {
        _repository = new SoundRepository(_session.Bus);
        _sounds = new SoundManager(_repository, _loading);
        _source = new SceneObject("source").Add<SoundSource>();
        _sounds.SetDefaultAudioSource(_source);
        foreach (var name in new[] { "chop", "drum" })
            _repository.Add(name, Make(name));
    }

    public void Dispose()
    {
        _log.Dispose();
        _session.Dispose();
    }

    /// <summary>
    /// The first update starts "chop", drops the "drum" for the same source with a log line, and
    /// leaves the request for the other source in the queue, although that source is free. The
    /// second update gets to it. The last call passes true, which lets "drum" replace the sound
    /// that still plays.
    /// </summary>
    [Fact]
    public void A_busy_source_drops_the_next_sound_and_those_behind_it_wait_for_the_next_frame()
    {
        var other = new SceneObject("other").Add<SoundSource>();
        _sounds.PlaySound("chop");
        _sounds.PlaySound("drum");
        _sounds.PlaySound("drum", other);
        _sounds.TimedUpdate(0);
        Assert.Equal(("chop", false), (_source.Sound!.Name, other.IsPlaying));
        Assert.Equal(["[Sound] Source is already playing"], _log.Texts);

        _sounds.TimedUpdate(0);
        Assert.True(other.IsPlaying);
        _sounds.PlaySound("drum", _source, true);
        _sounds.TimedUpdate(0);
        Assert.Equal("drum", _source.Sound.Name);
    }

    /// <summary>
    /// With RingsOut set, a sound is refused if the same one began on the source a moment ago.
    /// "chop" and then "drum" both start at time 0, a repeat of either at that time leaves Sound
    /// null, and "drum" is taken again 0.5 seconds later. Sound is cleared by hand so that a new
    /// value proves a new start.
    /// </summary>
    [Fact]
    public void A_source_that_rings_out_takes_every_sound_but_one_that_has_only_just_begun()
    {
        _source.RingsOut = true;
        foreach (var (name, seconds) in new[] { ("chop", 0), ("drum", 0), ("drum", 0.5f) })
        {
            _session.World.Step(seconds);
            _source.Sound = null;
            _sounds.PlaySound(name);
            _sounds.TimedUpdate(0);
            Assert.Equal(name, _source.Sound?.Name);

            _source.Sound = null;
            _sounds.PlaySound(name);
            _sounds.TimedUpdate(0);
            Assert.Null(_source.Sound);
        }
        Assert.Empty(_log.Texts);
    }

    [Fact]
    public void A_sound_that_waited_too_long_is_left_out()
    {
        // The request has waited 0.6 seconds when the update reaches it, so it is discarded and
        // the source stays silent.
        _sounds.PlaySound("chop");
        _session.World.Step(0.6f);
        _sounds.TimedUpdate(0);
        Assert.False(_source.IsPlaying);
        Assert.Throws<ArgumentOutOfRangeException>(() => _sounds.PlaySound("chop", -1, null, false));
    }

    [Fact]
    public void An_unknown_sound_is_loaded_once_and_heard_when_it_is_there()
    {
        _sounds.PlaySound("horn");
        _sounds.TimedUpdate(0);
        _sounds.PlaySound("horn");
        _sounds.TimedUpdate(0);
        // Both requests are logged as not found, but the resource manager is asked for the name a
        // single time.
        Assert.Equal(["horn"], _loading.Asked);
        Assert.Equal(["[Sound] Audioclip not found - \"horn\"", "[Sound] Audioclip not found - \"horn\""], _log.Texts);

        new ResourceDefinition { name = "horn", typeHandler = new SoundResourceTypeHandler(_repository) }.RunHandler(Make("horn"));
        // The request names a source whose object is destroyed, so the sound has to fall back to
        // the new default source.
        _source.Object.Destroy();
        var next = new SceneObject("next").Add<SoundSource>();
        _session.World.Step(0);
        _sounds.SetDefaultAudioSource(next);
        _sounds.PlaySound("horn", _source);
        _sounds.TimedUpdate(0);
        Assert.True(next.IsPlaying);
    }

    [Fact]
    public void The_settings_switch_everything_off_and_on()
    {
        new SceneObject("switch").Add<SoundEnabler>();
        foreach (var isOn in new[] { false, true })
        {
            _session.Bus.Publish(new SettingsChangedMessage(this, new Settings { SoundEnabled = isOn }));
            Assert.Equal(isOn, _session.World.System<Engine.Sounds>().IsOn);
        }
    }

    private static Sound Make(string name) => new([new Recording([], ".wav", 1)]) { Name = name };

    private sealed class Loading : IResourceManager
    {
        public List<string> Asked { get; } = [];

        public bool IsPreloadDone => true;

        public ResourceDefinition? GetResourceDefinition(string name) => null;

        /// <summary>
        /// Notes the name and reports success without delivering a sound, so the test itself
        /// decides when "horn" arrives.
        /// </summary>
        public bool LoadResource(string name)
        {
            Asked.Add(name);
            return true;
        }

        public void AddResourceLoader(string location, IResourceLoader loader)
        {
        }

        public void AddResourceTypeHandler(string type, IResourceTypeHandler handler)
        {
        }
    }
}
