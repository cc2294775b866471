using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>The panel over something whose present charges: what it may give, and when. Its template builds on "Infos/RewardPanel".</summary>
public abstract class ChargingRewardIngameInfo : IngameInfoWithTimer
{
    public Picture Icon = null!;
    public new Label Name = null!;
    public ListConfig ListConfig = null!;

    private ListProvider<IReward, RewardViewModel>? _rewards;

    public override bool IgnoreAlwaysShow => true;

    protected abstract IChargingReward Reward { get; }

    protected abstract IEnumerable<VOReward> PossibleRewards { get; }

    /// <summary>False: it also lists what belongs to an offer that isn't running.</summary>
    protected virtual bool HidesIdleOffers => true;

    /// <summary>0 also when it never gets ready.</summary>
    protected long RemainingSeconds => Reward.next_charge_time?.GetRemainingSeconds() ?? 0;

    /// <summary>Stands for the time once that is over.</summary>
    protected virtual string ChargedText => Loca.Get("less_than_a_minute");

    /// <summary>Time and present are the game's own guess until the server has answered.</summary>
    protected bool AwaitsAnswer => Reward.next_rewards == null;

    public override void Init()
    {
        base.Init();
        _doScale = false;
        _rewards ??= new(ListConfig) { UpdateDelegate = static (tile, reward) => tile.Reward = reward };
        Refresh();
    }

    public override void Show()
    {
        base.Show();
        if (AwaitsAnswer)
            ServiceLocator.Get<IBatchManager>().LazyBatch.Execute();
        Refresh();
    }

    /// <summary>Each kind adds its name, its picture and its buttons.</summary>
    public virtual void Refresh()
    {
        RefreshTime();
        var rewards = ServiceLocator.Get<IRewardManager>();
        _rewards!.UpdateData(PossibleRewards.Where(reward => !HidesIdleOffers || !rewards.RewardHasMultiplier(reward) || rewards.RewardHasActiveMultiplier(reward)));
    }

    public virtual void RefreshTime()
    {
        if (RemainingSeconds is > 0 and var seconds)
            ShowTime(seconds);
        else
            TimeLabel?.Text = ChargedText;
    }

    protected override void OnTick() => RefreshTime();

    protected void Ask(string text, string title, Action onYes) =>
        MessageBus.Publish<ShowPopupMessage>(new ShowTextMessageYesNo(this, text, title, "berateradon", _ => onYes()));
}
