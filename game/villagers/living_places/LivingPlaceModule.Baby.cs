/*
 * Runs the wait for a baby in a home. UpdateSimulation compares the completion time with the
 * present: while time remains it shows a timer over the home, afterwards a pin, and as long as no
 * name is stored it opens the naming popup. A tap on the pin reaches CommitPinAction, which
 * executes the birth command. Time skips bring the end nearer through ApplyTimeSkip. The baby's
 * data lives in _familyInfo, which the rest of the class uses too.
 */
using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

// From the server's word that a baby is on the way to the tap that brings it.
public partial class LivingPlaceModule : IDisposable, ITimeProvider, IPinActionHandler, ISimulationListener, ITimeSkipable
{
    public const string PIN_FINISH = "finish_baby";

    private const string BirthSound = "baby_born";

    private static readonly Vector3 _flowerHeight = new(0, 6.5f, 0);

    private readonly PinConfig _finishPinConfig = new(PIN_FINISH, PinBaseType.Info, float.PositiveInfinity) { IconName = "icon_finish", ClickSound = BirthSound };
    /// <summary>
    /// Set only while a timer runs. Being non-null also keeps UpdateSimulation from announcing the
    /// floating info again on each update.
    /// </summary>
    private TimeStateProvider? _timeText;
    /// <summary>
    /// Lets a popup callback that arrives after Dispose end quietly, since BirthBabyPopup checks
    /// IsExpecting first.
    /// </summary>
    private bool _disposed;

    public virtual EpochTime? CompletionTime => _familyInfo?.BabyCompletionTime;

    public virtual IEnumerable<TimeSkipType> ValidTimeSkipTypes => [TimeSkipType.BabyBirth];

    /// <summary>False too once the park has been left for good.</summary>
    public bool IsExpecting => !_disposed && CompletionTime != null;

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation()
    {
        // The pattern also matches null, so the timer ends both when the time is up and when no
        // baby is expected.
        if (CompletionTime?.GetRemainingSeconds() is not > 0)
            EndTimer();
        // Beyond this check a completion time exists, and therefore _familyInfo does too, which
        // the later uses rely on.
        if (CompletionTime is not { } end || !ServiceLocator.Get<IInstanceManager>().IsOwn || Owner.GetModule<PinModule>() is not { } pins)
            return;
        var isGrowing = end.GetRemainingSeconds() > 0;
        if (isGrowing)
            pins.HidePin(_finishPinConfig);
        else
            pins.ShowPin(_finishPinConfig);
        // Comes before the popup below, because the popup is handed _timeText.
        if (isGrowing && _timeText == null)
        {
            _timeText = new TimeStateProvider(this);
            messageBus.Publish(new ShowIngameInfoMessage(this, typeof(LivingPlaceIngameInfo), Owner, true, null));
        }
        // The popup chooses the name, so it comes once.
        if (string.IsNullOrEmpty(_familyInfo!.BabyNameId))
            BirthBabyPopup();
    }

    public virtual void CommitPinAction(PinConfig pinConfig)
    {
        // A missing completion time doesn't equal 0, so a tap with no baby expected does nothing.
        if (pinConfig.PinType == PIN_FINISH && CompletionTime?.GetRemainingSeconds() == 0)
            new BirthBabyCommand(_familyInfo!, Owner.Spatial.Cell, Owner).Execute();
    }

    public virtual bool TimeSkipUsable() => CompletionTime?.GetRemainingSeconds() > 0;

    public virtual void ApplyTimeSkip(float relativeTimeSkip, int babySkillPoints)
    {
        if (CompletionTime is not { } end || !TimeSkipUsable())
            return;
        // The skipped seconds are taken off the end: if 600 remain and Shorten returns 200, the
        // end moves 200 earlier and 400 remain.
        var skipped = Magic.Shorten(end.GetRemainingSeconds(), relativeTimeSkip);
        end.TweenTo(new EpochTime(end.ToLong() - skipped, false));
        _familyInfo!.BabySkillPoints += (ulong)babySkillPoints;
    }

    public virtual void ShowTimeSkipEffect() =>
        messageBus.Publish(new EffectMessage(this, new ParticleVisualEffect(Owner.Spatial.OccupiedCells.MiddleAt(0), _flowerHeight, "FlowerRainEffect", null)));

    public virtual void Dispose()
    {
        _disposed = true;
        EndTimer();
        GC.SuppressFinalize(this);
    }

    private void EndTimer()
    {
        _timeText?.End();
        _timeText = null;
    }

    private void BirthBabyPopup(bool isAnswer = false)
    {
        if (!IsExpecting)
            return;
        var data = new BirthBabyNotificationData(_familyInfo!, _timeText, Owner) { IsAnswer = isAnswer };
        NotificationButton[] buttons =
        [
            new QuietNotificationButton(Loca.Get("alert_shuffle_name"), _ => OfferName(data)),
            new(Loca.Get("alert_button_ok"), _ => data.Confirm()),
        ];
        messageBus.Publish(new ShowPopupMessage(this, typeof(BirthBabyNotification), buttons, data));
    }

    /// <summary>
    /// A paid name goes to the data of the popup that asked, through OnPaid. The last callback
    /// opens a new popup with fresh data, marked as an answer.
    /// </summary>
    private void OfferName(BirthBabyNotificationData data)
    {
        data.IsAnswered = true;
        var payment = ServiceLocator.Get<IPaymentManager>();
        var request = new ShuffleNameRequest(payment.GetBuyOption(ShuffleNameRequest.BUY_OPTION)) { OnPaid = data.TakePaidName };
        request.ShowConfirmationPopup(
            Loca.Get("birth_shuffle_name_title"), Loca.Get("birth_shuffle_name_content"), _ => payment.ExecuteRequest(request), "family/lifephase1", _ => BirthBabyPopup(isAnswer: true), false);
    }
}
