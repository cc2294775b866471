using System.Diagnostics;

namespace Engine;

/// <summary>What the game is shown on. It has a size without a window too; then nothing is drawn.</summary>
public sealed class Screen : WorldSystem
{
    // What a frame behind the cover may take without anybody noticing.
    internal static readonly TimeSpan CoveredTime = TimeSpan.FromMilliseconds(20);

    // For the button that ends the waiting to spring up.
    private const double Settling = 0.5;

    private Window? _window;
    private double _loadingSetAt;
    private long _lastFullFrame = -1;

    public event Action? Resized;

    public int Width { get; private set; }

    public int Height { get; private set; }

    public bool IsFullScreen { get; private set; }

    /// <summary>Something opaque hides the world: it is not drawn, and what it needs may come piece by piece, without a long frame.</summary>
    public bool IsCovered { get; set; }

    /// <summary>The player waits behind the cover: between two pictures the window runs as many undrawn frames as get something done.</summary>
    public bool IsLoading
    {
        get;
        set => (field, _loadingSetAt, IsTidy) = (value, World.Time.RealNow, IsTidy && !value);
    }

    /// <summary>Seconds since the loading began, or ended.</summary>
    internal double SinceLoading => World.Time.RealNow - _loadingSetAt;

    /// <summary>Lifting the cover now would mean a long frame, or holes in the world.</summary>
    public bool IsPreparing { get; internal set; }

    /// <summary>Where the interface lets nothing of the world through in this frame.</summary>
    internal PixelBox Hidden { get; set; }

    /// <summary>False in frames that nobody will see.</summary>
    internal bool IsDrawn { get; set; } = true;

    /// <summary>All is loaded and the cover waits for the player: now a long frame disturbs nobody.</summary>
    internal bool IsResting => IsCovered && !IsLoading && SinceLoading > Settling;

    /// <summary>The garbage of the last loading is gone. What can wait takes its memory only then, or the two would add up.</summary>
    internal bool IsTidy { get; set; } = true;

    /// <summary>Somebody has had to leave work for the next frame: more things are to come.</summary>
    internal bool IsFilling => _lastFullFrame == World.Time.FrameCount;

    public override void Begin()
    {
        Width = World.Settings.ScreenWidth;
        Height = World.Settings.ScreenHeight;
    }

    /// <summary>Whether work begun at that timestamp may go on in this frame: always in the open, a moment behind the cover.</summary>
    public bool HasTime(long since)
    {
        if (!IsCovered || World.Settings.IsRepeatable || Stopwatch.GetElapsedTime(since) < CoveredTime)
            return true;
        _lastFullFrame = World.Time.FrameCount;
        return false;
    }

    public void SetSize(int width, int height, bool isFullScreen)
    {
        IsFullScreen = isFullScreen;
        if (_window != null)
            _window.Change(width, height, isFullScreen);
        else
            NoteSize(width, height);
    }

    /// <summary>A window grows to the edges of its display, or goes back to the place and size that it had.</summary>
    public void SetFullScreen(bool isFull)
    {
        IsFullScreen = isFull;
        _window?.Fill(isFull);
    }

    /// <summary>Saves what is shown at the end of this frame as a PNG file.</summary>
    public void SavePicture(string path) => _window?.SavePicture(path);

    /// <summary>Something has come that only the next drawing will find unprepared.</summary>
    internal void ExpectPreparing() => IsPreparing = IsCovered && _window != null;

    internal void Attach(Window? window) => _window = window;

    internal void NoteSize(int width, int height)
    {
        if (width == Width && height == Height)
            return;
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        Resized?.Invoke();
    }
}
