using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Lets something be heard now and then, or, with a source that loops, all the time.</summary>
public class SoundEmitter : Component
{
    private ISoundManager? _soundManager;
    private Random _random = null!;
    private float _currentTimePassed;
    private float _nextInverval;

    public SoundSource? source { get; set; }

    public List<string> Sounds { get; set; } = [];

    public float IntervalRangeMin { get; set; } = 100;

    public float IntervalRangeMax { get; set; } = 100;

    /// <summary>How often it is heard at the end of an interval, from 0 to 1.</summary>
    public float EmittingProbability { get; set; } = 1;

    protected override void Awake()
    {
        _soundManager = ServiceLocator.Get<ISoundManager>();
        _random = new Random(World.Random.Next());
        _currentTimePassed = _random.NextSingle() * IntervalRangeMax;
        _nextInverval = DrawInterval();

        // What is loaded only when it is to be heard comes too late for the first time.
        var resources = ServiceLocator.Get<IResourceManager>();
        Sounds.ForEach(sound => resources.LoadResource(sound));
    }

    protected override void Update()
    {
        if (source.Alive() is not { } heard || Sounds.Count == 0)
            return;
        if (heard.Loops)
        {
            if (!heard.IsPlaying)
                Emit(heard);
            return;
        }
        // Behind a loading screen nothing is heard, and much isn't loaded yet.
        if (World.System<Screen>().IsCovered)
            return;
        _currentTimePassed += World.Time.Delta;
        if (_currentTimePassed < _nextInverval)
            return;
        _nextInverval = DrawInterval();
        _currentTimePassed = 0;
        if (_random.NextSingle() < EmittingProbability)
            Emit(heard);
    }

    private float DrawInterval() => IntervalRangeMin + (_random.NextSingle() * (IntervalRangeMax - IntervalRangeMin));

    private void Emit(SoundSource heard) => _soundManager?.PlaySound(Sounds[_random.Next(Sounds.Count)], heard);
}
