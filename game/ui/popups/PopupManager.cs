/*
 * Queues what a ShowPopupMessage asks for; ShowNextPopup then takes the best one that may come up
 * now, reuses or builds its view and opens it. While _activePopup is set the next one waits, until
 * the open view ends its turn with CloseCurrentPopup. The loading screen, a hold and a visit to a
 * foreign park keep popups in the queue; the end of either of the first two calls ShowNextPopup
 * again. Deeds from Afterwards run when no popup is open and none that fits the park waits.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Ui;

/// <summary>Shows the popups that are asked for one at a time, the most important first, and keeps a few views for the next time.</summary>
public class PopupManager : Component, IClosesOnBack
{
    /// <summary>
    /// Compared with the children of this object, the view just closed included: three stay, but a
    /// fourth makes CloseCurrentPopup throw away all four.
    /// </summary>
    public const int MaxInactivePopups = 3;

    private const string PopupPath = "Prefabs/UI/Notifications/";

    [ThreadStatic]
    private static PopupManager? _instance;

    private readonly List<ShowPopupMessage> _popupQueue = [];
    private readonly Queue<Action> _afterwards = new();
    private IMessageBus _messageBus = null!;
    private IInstanceManager _instanceManager = null!;
    private SceneObject? _activePopup;
    private Type? _activePopupType;
    /// <summary>
    /// True from the start, so only errors come up before the first LoadingScreenHiddenMessage.
    /// </summary>
    private bool _loadingScreenVisible = true;
    private double? _heldUntil;

    public static PopupManager? Instance => _instance.Alive();

    public SceneObject? ModalOverlay { get; set; }

    /// <summary>Turns key, value, key, value and so on into a table.</summary>
    public static Dictionary<string, object?> BuildDictionaryFromParams(params object?[] data)
    {
        var table = new Dictionary<string, object?>();
        // A last key without a value is left out: "a", 1, "b" gives only "a". A null key becomes
        // "", and a repeated one keeps its last value.
        for (var i = 0; i + 1 < data.Length; i += 2)
            table[data[i]?.ToString() ?? ""] = data[i + 1];
        return table;
    }

    public bool HasNext() => _popupQueue.Count > 0;

    public BackRank BackRank => BackRank.Popup;

    public bool CloseOnBack()
    {
        // Read first, because closing may clear _activePopup or bring up the next popup.
        var wasOpen = HasOpenPopup();
        GetCurrentNotification()?.CloseOnBack();
        return wasOpen;
    }

    public bool HasOpenPopup() => _activePopup != null;

    public INotification? GetCurrentNotification() => _activePopup?.Get<INotification>();

    public void ShowPopup(ShowPopupMessage message)
    {
        if (HasOpenPopup() && _activePopupType == message.PopupType && ReferenceEquals(GetCurrentNotification()?.GetData(), message.Data))
            return;
        _popupQueue.Add(message);
        if (!HasOpenPopup())
            ShowNextPopup();
    }

    /// <summary>Drops the popups of a sender that still wait.</summary>
    public void Withdraw(object sender) => _popupQueue.RemoveAll(message => message.Sender == sender);

    /// <summary>Does something after the last popup that is open or waits, so that none lies down on it.</summary>
    public void Afterwards(Action deed)
    {
        _afterwards.Enqueue(deed);
        if (!HasOpenPopup())
            ShowNextPopup();
    }

    /// <summary>The open popup calls this once it has closed.</summary>
    public void CloseCurrentPopup()
    {
        if (_activePopup != null)
        {
            _activePopup.SetActive(false);
            if (Object.Children.Count > MaxInactivePopups)
            {
                foreach (var view in Object.Children.ToArray())
                    Discard(view);
            }
            // Kept for the message, since the fields are cleared before it goes out: a listener
            // that asks for a popup then finds the place free.
            var type = _activePopupType!;
            _activePopup = null;
            _activePopupType = null;
            _messageBus.Publish(new PopupClosedMessage(this, type));
        }
        // A listener may have asked for the next one already.
        if (HasOpenPopup())
            return;
        ModalOverlay?.SetActive(false);
        ShowNextPopup();
    }

    protected override void Awake()
    {
        _instance = this;
        _messageBus = ServiceLocator.Get<IMessageBus>();
        _instanceManager = ServiceLocator.Get<IInstanceManager>();
        _ = _messageBus.Subscribe<ShowPopupMessage>(ShowPopup);
        _ = _messageBus.Subscribe<ShowLoadingScreenMessage>(OnShowLoadingScreen);
        _ = _messageBus.Subscribe<LoadingScreenHiddenMessage>(OnLoadingScreenHidden);
        // The later end wins: at time 10, a hold until 15 is not cut short by a new one of 2
        // seconds, which would end at 12.
        _ = _messageBus.Subscribe<HoldPopupsMessage>(message => _heldUntil = Math.Max(_heldUntil ?? 0, World.Time.Now + message.Seconds));
        ModalOverlay?.SetActive(false);
    }

    protected override void Update()
    {
        // Without a hold, MaxValue makes this return; the rest runs once, when a hold has ended.
        if (World.Time.Now < (_heldUntil ?? double.MaxValue))
            return;
        _heldUntil = null;
        if (!HasOpenPopup())
            ShowNextPopup();
    }

    private void ShowNextPopup()
    {
        while (Choose() is { } next)
        {
            // Taken out before Build, since a popup may close while it opens and lead back here.
            _popupQueue.Remove(next);
            if (next.Data is not IMayLapse { IsCurrent: false } && Build(next))
                return;
        }
        // Popups kept back by the loading screen or a hold still count as waiting, so the deeds
        // wait too; those that don't fit the park do not count. A deed may open a popup, so the
        // test is made before each.
        while (!HasOpenPopup() && !_popupQueue.Exists(FitsThisPark) && _afterwards.TryDequeue(out var deed))
            deed();
    }

    private bool FitsThisPark(ShowPopupMessage message) => _instanceManager.IsOwn || message.Data.ShowInForeignPark;

    private ShowPopupMessage? Choose()
    {
        // The sort is stable: equal priorities come in the order they were asked for. During a
        // hold only answers pass.
        var next = _popupQueue.Where(FitsThisPark).OrderByDescending(message => message.Data.Priority)
            .FirstOrDefault(message => _heldUntil is null || message.IsAnswer);
        return _loadingScreenVisible && next != null && !IsError(next.PopupType) ? null : next;
    }

    private static bool IsError(Type type) => typeof(ErrorNotification).IsAssignableFrom(type) || type == typeof(SpecialErrorNotification);

    // A popup that can't be built is dropped with a line in the log: it must not hold up those behind it.
    private bool Build(ShowPopupMessage message)
    {
        var view = Object.Children.FirstOrDefault(child => child.Components.Any(component => component.GetType() == message.PopupType)) ?? LoadView(message.PopupType);
        if (view is null)
            return false;
        try
        {
            var notification = (INotification)view.Components.First(component => component.GetType() == message.PopupType);
            notification.Manager = this;
            notification.SetData(message.Data);
            notification.AddButtons(message.Buttons);
            // Set before Open, which publishes PopupOpenedMessage and may lead to a close:
            // CloseCurrentPopup must find the view here.
            _activePopup = view;
            _activePopupType = message.PopupType;
            notification.Open();
        }
        catch (InvalidCastException fault)
        {
            // SetData throws when the data is not of the type the view takes; with the fields
            // cleared, ShowNextPopup can go on to the next.
            _activePopup = null;
            _activePopupType = null;
            World.Log.Error($"The popup {message.PopupType.Name} can't show {message.Data.GetType().Name}: {fault.Message}");
            return false;
        }
        // It may have closed itself already.
        ModalOverlay?.SetActive(HasOpenPopup());
        return true;
    }

    private SceneObject? LoadView(Type type)
    {
        var template = World.Assets.TryLoad<Template>(PopupPath + type.Name);
        if (template is null || template.Prototype.Components.All(component => component.GetType() != type))
        {
            Logger.Log("No prefab found for notification " + type.Name, LogLevel.Error);
            return null;
        }
        var view = template.BuildAsleep(Object);
        view.Name = type.Name;
        return view;
    }

    private static void Discard(SceneObject view)
    {
        view.SetParent(null);
        view.Destroy();
    }

    private void OnShowLoadingScreen(ShowLoadingScreenMessage message)
    {
        // This and the clearing come before Close, which may lead to ShowNextPopup: by then only
        // errors may come up, and no earlier deed may run.
        _loadingScreenVisible = true;
        _afterwards.Clear();
        GetCurrentNotification()?.Close();
    }

    private void OnLoadingScreenHidden(LoadingScreenHiddenMessage message)
    {
        _loadingScreenVisible = false;
        if (!HasOpenPopup())
            ShowNextPopup();
    }
}
