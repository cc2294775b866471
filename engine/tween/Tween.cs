namespace Engine;

/// <summary>One change that runs over some time. Its start values are read when its delay is over.</summary>
public sealed class Tween
{
    private readonly Func<Action<float>> _begin;
    private readonly bool _springsBack;
    private readonly float _seconds;
    private readonly Ease _ease;
    private float _delay;
    private float _waited;
    private float _time;
    private int _rounds = 1;
    private bool _isMirrored;
    private bool _isBackwards;
    private bool _usesRealTime;
    private Action? _done;
    private Action<float>? _apply;

    internal Tween(SceneObject? owner, float seconds, Ease ease, bool springsBack, Func<Action<float>> begin)
    {
        Owner = owner;
        _seconds = MathF.Max(0, seconds);
        _ease = ease;
        _springsBack = springsBack;
        _begin = begin;
    }

    public SceneObject? Owner { get; }

    public string Name { get; private set; } = "";

    public bool IsRunning { get; private set; } = true;

    /// <summary>Waits so many seconds before it starts.</summary>
    public Tween After(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Runs so many times, for ever if nothing is said; each round starts from the first values, or runs back to them.</summary>
    public Tween Repeated(int times = int.MaxValue, bool andBack = false)
    {
        _rounds = times;
        _isMirrored = andBack;
        return this;
    }

    /// <summary>A name by which it can be cancelled.</summary>
    public Tween Named(string name)
    {
        Name = name;
        return this;
    }

    /// <summary>Goes on while the game's time stands still.</summary>
    public Tween InRealTime()
    {
        _usesRealTime = true;
        return this;
    }

    /// <summary>Called once at the end, never when it was cancelled or its object destroyed.</summary>
    public Tween Then(Action done)
    {
        _done += done;
        return this;
    }

    /// <summary>Stops it where it is. What only shakes goes back to its place.</summary>
    public void Cancel()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        if (_springsBack && Owner is null or { IsDestroyed: false })
            _apply?.Invoke(1);
    }

    internal void Step(float delta, float realDelta)
    {
        if (Owner is { IsDestroyed: true })
        {
            IsRunning = false;
            return;
        }
        var seconds = _usesRealTime ? realDelta : delta;
        if (!IsRunning || seconds <= 0)
            return;
        if (_waited < _delay)
        {
            _waited += seconds;
            // Half a thousandth forgives what adding up frames loses.
            if (_waited < _delay - 0.0005f)
                return;
            seconds = MathF.Max(0, _waited - _delay);
            _waited = _delay;
        }
        _apply ??= _begin();
        _time += seconds;
        while (_time >= _seconds - 0.0005f)
        {
            if (_rounds != int.MaxValue)
                _rounds--;
            if (_rounds <= 0)
            {
                Finish();
                return;
            }
            _isBackwards = _isMirrored && !_isBackwards;
            _time = _seconds > 0 ? MathF.Max(0, _time - _seconds) : 0;
            if (_seconds <= 0)
                break;
        }
        Apply(_seconds > 0 ? _time / _seconds : 1);
    }

    private void Finish()
    {
        Apply(1);
        IsRunning = false;
        _done?.Invoke();
    }

    private void Apply(float share) => _apply!(_ease.At(_isBackwards ? 1 - share : share));
}
