using Engine;
using Tuppets.App;

namespace Tuppets.Tutorial;

/// <summary>A panel with a time that runs.</summary>
public abstract class IngameInfoWithTimer : IngameInfo
{
    private const int TickFrames = 25;

    public Label? TimeLabel;

    private int _frames;

    /// <summary>A few times a second while it is shown, and in every frame while a time glides.</summary>
    protected virtual void OnTick()
    {
    }

    protected void ShowTime(long seconds) => TimeLabel?.Text = DateUtils.timeSpanString(seconds, false);

    // What was hidden for a while shows no old time.
    protected override void OnEnable()
    {
        base.OnEnable();
        _frames = TickFrames;
    }

    protected override void Update()
    {
        if (++_frames < TickFrames && !EpochTime.EpochTimeTweening)
            return;
        _frames = 0;
        OnTick();
    }
}
