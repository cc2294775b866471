using Engine;
using Tuppets.App;

namespace Tuppets.Tutorial;

/// <summary>A panel with a time that runs.</summary>
public abstract class IngameInfoWithTimer : IngameInfo
{
    private const int TickFrames = 25;

    public Label? TimeLabel;

    /// <summary>Stands in the place of the time while nobody works.</summary>
    public Label? Waiting;

    private int _frames;

    /// <summary>A few times a second while it is shown, and in every frame while a time glides.</summary>
    protected virtual void OnTick()
    {
    }

    protected void ShowTime(long seconds) => TimeLabel?.Text = DateUtils.timeSpanString(seconds, false);

    /// <param name="isComing">Somebody is on the way.</param>
    protected void ShowWaiting(bool isWaiting, bool isComing)
    {
        Waiting?.Object.SetActive(isWaiting);
        Waiting?.Text = Loca.Get(isComing ? "info_worker_coming" : "info_needs_worker");
    }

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
