/*
 * Shows one challenge with its texts, stages, prize and remaining time. ProcessData has to store
 * the challenge before Init runs, because Init fills nothing without one. Init then draws
 * everything once and starts a timer, whose ticks refresh only the time. The prize tiles made by
 * Init are kept for HandOverPrize, which needs their positions.
 */
using Engine;
using Tuppets.App;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Challenges;

/// <summary>A challenge at a glance: what it is about, how far the tribe has come, the time and the prize.</summary>
public class TimeChallengeNotification : RewardsNotification<TimeChallengeNotificationData>
{
    public Label Title = null!;
    public Label Description = null!;
    public SceneObject Stages = null!;
    public ChallengeStageViewModel StagePrefab = null!;
    public SceneObject TimeArea = null!;
    public Label TimeLabel = null!;
    public SceneObject Prize = null!;
    public SceneObject WonEffect = null!;

    private BaseTimeChallenge? _challenge;
    private List<RewardViewModel> _prize = [];

    /// <summary>The prize flies to its counters.</summary>
    public void HandOverPrize()
    {
        foreach (var tile in _prize)
            RewardFlight.Start(_bus, (VOReward)tile.Reward!, tile.Object.Position);
    }

    protected override void ProcessData(TimeChallengeNotificationData data) => _challenge = data.Challenge;

    protected override void Init()
    {
        base.Init();
        if (_challenge is not { Template: var template, Data.State: var state })
            return;
        // Relies on the order of the enum: Succeeded (2) and Collected (3) both count as won.
        // Missed is whatever is neither won nor still running.
        var isWon = state >= TimeChallengeState.Succeeded;
        var isMissed = !isWon && !_challenge.IsRunning;
        Title.Text = template.Name;
        Description.Text = isWon ? Loca.Get("timechallenge_won") : isMissed ? Loca.Get("timechallenge_missed") : template.Description;
        Stages.DestroyChildren();
        foreach (var stage in _challenge.Stages)
            Things.Copy(StagePrefab, Stages).Show(stage);
        Stages.SetActive(_challenge.Stages.Any());
        // A bundle is unpacked so that its contents get tiles of their own: a bundle of three and
        // one single reward make four tiles.
        _prize = RewardViewModel.Fill(Prize, RewardPrefab, template.Rewards.SelectMany(reward => (reward as VORewardBundle)?.Rewards ?? [(VOReward)reward]));
        if (isMissed)
            _prize.ForEach(tile => tile.MarkDisabled());
        WonEffect.SetActive(isWon);
        if (isWon)
            PlaySound("main_task");
        // Called by hand once, so that the time is right before the first tick comes.
        OnTimerTick();
        StartTimer(1);
    }

    protected override void OnTimerTick()
    {
        // Checked at each tick, so the time disappears when the challenge ends while this is open.
        TimeArea.SetActive(_challenge!.IsRunning);
        TimeLabel.Text = Loca.Get("timechallenge_time_left", "time", _challenge.Data.TimeLeftText);
    }
}

public class TimeChallengeNotificationData(BaseTimeChallenge challenge) : PlainNotificationData
{
    public BaseTimeChallenge Challenge { get; } = challenge;
}

public class ChallengeStageViewModel : Component
{
    public Picture Icon = null!;
    public Label Title = null!;
    public SceneObject Reached = null!;
    public SceneObject Ahead = null!;

    public void Show(ChallengeStage stage)
    {
        (Icon.Sprite, Title.Text) = (stage.Icon, stage.Name);
        Reached.SetActive(stage.IsReached);
        Ahead.SetActive(!stage.IsReached);
    }
}
