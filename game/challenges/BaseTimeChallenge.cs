using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Challenges;

/// <summary>A challenge that the player has begun: its time, its end and its prize.</summary>
public class BaseTimeChallenge
{
    private readonly List<MessageSubscriptionToken> _tokens = [];

    public BaseTimeChallenge(IMessageBus bus, VOTimeChallengeTemplate template, VOTimeChallenge data)
    {
        (Bus, Template, Data) = (bus, template, data);
        data.TimeOfCreation = World.Current.Time.RealNow;
    }

    public VOTimeChallengeTemplate Template { get; }

    public VOTimeChallenge Data { get; }

    public bool IsRunning => Data is { State: TimeChallengeState.Running, TimeLeft: > 0 };

    public virtual Sprite? Icon => Template.Rewards.FirstOrDefault()?.IconSprite;

    /// <summary>The steps on the way to the prize, for those that have pictures of them.</summary>
    public virtual IEnumerable<ChallengeStage> Stages => [];

    /// <summary>Leads the player to what there is to do; none when there is no one place.</summary>
    protected virtual ITaskAction? NextStep => null;

    protected IMessageBus Bus { get; }

    /// <summary>Asks for its button.</summary>
    public void Announce() => Bus.Publish(new AddTimeChallengeMessage(this, this, _ => ShowPopup()));

    /// <summary>Takes over the server's record, which may not know yet what the player has just done.</summary>
    public void Update(VOTimeChallenge news)
    {
        (Data.RemainingTime, Data.TimeOfCreation) = (news.RemainingTime, World.Current.Time.RealNow);
        Data.UserNotified |= news.UserNotified;
        if (news.State <= Data.State)
            return;
        Data.State = news.State;
        Announce();
    }

    /// <summary>Tells the player once that it was missed.</summary>
    public void CheckTime()
    {
        if (Data is { State: TimeChallengeState.Running, TimeLeft: <= 0 })
            Data.State = TimeChallengeState.Failed;
        if (Data is not { State: TimeChallengeState.Failed, UserNotified: false })
            return;
        new SetTimeChallengeNotifiedCommand(Data).Execute();
        ShowPopup();
    }

    public void ShowPopup()
    {
        var button = Data.State == TimeChallengeState.Succeeded ? new NotificationButton(Loca.Get("button_collect"), Collect)
            : IsRunning && NextStep != null ? new NotificationButton(Loca.Get("alert_button_goto_epochview"), _ => PopupManager.Instance!.Afterwards(() => NextStep?.Do()))
            : new NotificationButton(Loca.Get("alert_button_ok"), null);
        Bus.Publish(new ShowPopupMessage(this, typeof(TimeChallengeNotification), [button], new TimeChallengeNotificationData(this)));
    }

    public void Unsubscribe()
    {
        _tokens.ForEach(token => token.Dispose());
        _tokens.Clear();
    }

    protected void Listen<TMessage>(Action<TMessage> handler)
        where TMessage : class, IMessage => _tokens.Add(Bus.Subscribe(handler));

    private void Collect(INotification popup)
    {
        if (Data.State != TimeChallengeState.Succeeded)
            return;
        new CollectTimeChallengeCommand(this).Execute();
        (popup as TimeChallengeNotification)?.HandOverPrize();
    }
}

public record ChallengeStage(string Name, Sprite? Icon, bool IsReached);
