using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Base of every window, popup and widget: services when it is made, subscriptions for as long as it is shown.</summary>
public abstract class ViewModelBehavior : Component, IViewModel
{
    private const float LateInitDelay = 0.1f;

    private readonly List<Routine> _timers = [];
    private List<MessageSubscriptionToken>? _tokens;
    private float _timerInterval;

    protected IServiceLocator _serviceLocator = null!;
    protected IMessageBus _bus = null!;

    /// <summary>The shortcut to a popup with one button that only closes it.</summary>
    public void ShowPopup(string text, string? title = null, string icon = "error") => _bus.Publish(new ShowPopupMessage(
        this,
        typeof(StandardNotification),
        [new NotificationButton(Loca.Get("alert_button_ok"), null)],
        new StandardNotificationData { Title = title ?? Loca.Get("general_error"), Content = text, Icon = icon }));

    /// <summary>Calls <see cref="OnTimerTick"/> again and again, first after one whole interval.</summary>
    public void StartTimer(float seconds)
    {
        _timerInterval = seconds;
        _timers.Add(StartRoutine(TimerEvent()));
    }

    public void StopTimer()
    {
        foreach (var timer in _timers)
            timer.Stop();
        _timers.Clear();
    }

    /// <summary>Keeps a subscription until the view is hidden.</summary>
    public void AddSubscribtionForCleanup(MessageSubscriptionToken token) => (_tokens ??= []).Add(token);

    protected sealed override void Awake()
    {
        registerServices();
        OnAwake();
    }

    protected sealed override void OnEnable()
    {
        Init();
        if (Object.ActiveSelf)
            StartRoutine(LateInitRoutine());
        else
            Logger.Log("Tried to start Coroutine but gameobject is not active: " + Name, LogLevel.Warning);
    }

    protected sealed override void OnDisable()
    {
        DeInit();
        foreach (var token in _tokens ?? [])
            token.Dispose();
        _tokens?.Clear();
    }

    protected virtual void registerServices()
    {
        _serviceLocator = ServiceLocator.Instance;
        _bus = _serviceLocator.GetService<IMessageBus>();
    }

    protected virtual void OnAwake()
    {
    }

    protected virtual void Init()
    {
    }

    /// <summary>A moment after each <see cref="Init"/>, when everything that came with the view is in place.</summary>
    protected virtual void LateInit()
    {
    }

    protected virtual void DeInit() => StopTimer();

    protected virtual void OnTimerTick()
    {
    }

    private IEnumerator LateInitRoutine()
    {
        yield return Wait.Seconds(LateInitDelay);
        LateInit();
    }

    private IEnumerator TimerEvent()
    {
        while (true)
        {
            yield return Wait.Seconds(_timerInterval);
            OnTimerTick();
        }
    }
}
