using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.Park;

namespace Tuppets.Ui;

/// <summary>A popup's view. Its template stands in "Prefabs/UI/Notifications" under the name of its class.</summary>
public abstract class AbstractNotification<T> : ViewModelBehavior, INotification
    where T : class, INotificationData
{
    protected NotificationDelegate? _onClose;
    protected T? _data;
    private readonly List<NotificationButton> _buttons = [];
    private Animator? _animator;

    /// <summary>Holds the buttons.</summary>
    public SceneObject? ButtonGroup { get; set; }

    public SceneObject? ButtonPrefab { get; set; }

    /// <summary>For buttons that only close the popup, where others do something. None: they look alike.</summary>
    public SceneObject? QuietButtonPrefab { get; set; }

    /// <summary>Id of the server's notification that the popup shows.</summary>
    public new MongoId? Id { get; set; }

    [NotCopied]
    public PopupManager? Manager { get; set; }

    public bool SkipCloseAnimation { get; set; }

    /// <summary>From the wish to close it until it shows something new.</summary>
    protected bool IsClosing { get; private set; }

    public bool IsOpen
    {
        get => _animator?.GetBool("IsOpen") ?? Object.ActiveInHierarchy;
        set => _animator?.SetBool("IsOpen", value);
    }

    public void SetData(INotificationData data)
    {
        _data = (T)data;
        IsClosing = false;
        ProcessData(_data);
    }

    public INotificationData? GetData() => _data;

    public void AddButtons(IEnumerable<NotificationButton> buttons)
    {
        var all = buttons.ToArray();
        var deeds = 0;
        foreach (var button in all)
        {
            var control = AddButton(button, button.HasAction || !all.Any(static other => other.HasAction) ? ButtonPrefab : QuietButtonPrefab ?? ButtonPrefab);
            // "Yes" stands at the left of "no", in whatever order they come.
            if (button.HasAction)
                control?.SiblingIndex = deeds++;
        }
        FitButtons();
    }

    public void AddButton(NotificationButton button)
    {
        AddButton(button, ButtonPrefab);
        FitButtons();
    }

    private SceneObject? AddButton(NotificationButton button, SceneObject? prefab)
    {
        if (prefab is null)
            return null;
        var control = Things.Copy(prefab, ButtonGroup);
        if (control.GetBelow<Button>(true) is not { } ui)
            return control;
        button.Register(ui);
        button.Notification = this;
        _buttons.Add(button);
        World.System<Pointers>().Selected = ui.Object;
        return control;
    }

    public virtual void Open()
    {
        _animator ??= Get<Animator>();
        Object.SetActive(true);
        if (_animator != null)
        {
            Object.LocalScale = Vector3.Zero;
            StartRoutine(OpenRoutine());
        }
        // Nobody answers what he has not read yet.
        if (ButtonGroup != null && ButtonGroup.Get<DeafAtFirst>() == null)
            ButtonGroup.Add<DeafAtFirst>();
        // The player can type at once.
        Object.GetBelow<InputField>()?.Focus();
        _bus.Publish(new PopupOpenedMessage(this, GetType()));
    }

    public virtual void Close()
    {
        // The back key and a button may both ask for it; the popup closes once.
        if (IsClosing)
            return;
        IsClosing = true;
        _onClose?.Invoke(this);
        foreach (var button in _buttons)
            button.Deregister();
        // One that has not begun to open has nothing to close softly, and nobody would tell of the end.
        if (_animator != null && !SkipCloseAnimation && IsOpen && !_animator.Current.Is("Closed"))
            IsOpen = false;
        else
            OnCloseAnimFinished();
    }

    public virtual void CloseOnBack() => Close();

    /// <summary>The end of the closing animation calls this.</summary>
    public virtual void OnCloseAnimFinished() => HandBack();

    public void HideButtons() => _buttons.ForEach(button => button.Hide());

    public void ShowButtons() => _buttons.ForEach(button => button.Show());

    protected override void Init()
    {
        base.Init();
        AddSubscribtionForCleanup(_bus.Subscribe<CloseCurrentPopupMessage>(_ => HandBack()));
    }

    /// <summary>Shows the data; the view is not active yet.</summary>
    protected virtual void ProcessData(T data)
    {
    }

    private void HandBack()
    {
        foreach (var button in _buttons)
            button.Deregister();
        _buttons.Clear();
        foreach (var control in ButtonGroup?.Children.ToArray() ?? [])
        {
            control.SetParent(null);
            control.SetActive(false);
            control.Destroy();
        }
        _data = null;
        _onClose = null;
        Manager?.CloseCurrentPopup();
    }

    // Many buttons share the room that a few have.
    private void FitButtons()
    {
        if (ButtonGroup is not { Rect: { } room } group || group.Get<Row>() is not { } row || group.Children.Count == 0)
            return;
        var share = (room.Width - (row.Gap * (group.Children.Count - 1))) / group.Children.Count;
        foreach (var control in group.Children)
        {
            if (control.Rect is { } rect && rect.Width > share)
                rect.Size = rect.Size with { X = share };
        }
    }

    private IEnumerator OpenRoutine()
    {
        yield return Wait.EndOfFrame;
        IsOpen = true;
    }
}

/// <summary>The view for any kind of data.</summary>
public abstract class AbstractNotification : AbstractNotification<INotificationData>;
