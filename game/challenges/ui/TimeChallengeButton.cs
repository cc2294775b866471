/*
 * Shows one challenge as a countdown and follows its state by looking at the data in Update. While
 * the challenge runs, the base class does the work. After that the look changes once to won or
 * missed, and the button removes itself when the state is Collected.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Challenges;

/// <summary>A challenge in the column: its time, then how it has ended. It goes when the prize is taken.</summary>
public class TimeChallengeButton : CountdownButton<VOTimeChallenge>
{
    public Picture Icon = null!;
    public SceneObject WonSign = null!;
    public Color WonColor;
    public Color MissedColor;

    /// <summary>
    /// The end state drawn last, so that ChangeState is called once for a change and not at each
    /// Update.
    /// </summary>
    private TimeChallengeState _shown;

    public override int Priority => 10;

    /// <summary>
    /// Worked out anew at each read: 30 seconds left at 12:00:00 give 12:00:30, and a second later
    /// still do.
    /// </summary>
    protected override DateTime? EndTime => World.Time.DeviceUtc.AddSeconds(Data.TimeLeft);

    public override void SetData(VOTimeChallenge data, IMessageBus messageBus)
    {
        base.SetData(data, messageBus);
        Icon.Sprite = ServiceLocator.Get<ITimeChallengeManager>().GetChallenge(data.TemplateId)?.Icon;
    }

    public override void ChangeState(ButtonState state)
    {
        WonSign.SetActive(state == ButtonState.Success);
        if (state == ButtonState.Running)
            return;
        TxtRemainingTime.Text = state == ButtonState.Success ? Loca.Get("timechallenge_won_short") : Loca.Get("timechallenge_missed_short");
        TxtRemainingTime.OwnColor = state == ButtonState.Success ? WonColor : MissedColor;
    }

    protected override string GetTimeText(long seconds) => Data.TimeLeftText;

    // It stays and tells that it was missed.
    protected override void OnTimeUp()
    {
    }

    protected override void Update()
    {
        if (Data is null or { State: TimeChallengeState.Running })
            base.Update();
        else if (Data.State == TimeChallengeState.Collected)
            RemoveSelf();
        else if (Data.State != _shown)
            ChangeState((_shown = Data.State) == TimeChallengeState.Succeeded ? ButtonState.Success : ButtonState.Failed);
    }
}
