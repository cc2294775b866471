using Engine;

namespace Tuppets.Ui;

/// <summary>A button of a popup. It acts on its first click and closes the popup.</summary>
public class NotificationButton(string label, NotificationButton.NotificationDelegate? handler)
{
    private Button? _button;
    private bool _clicked;

    public delegate void NotificationDelegate(INotification notification);

    /// <summary>The popup that shows the button.</summary>
    public INotification? Notification { get; set; }

    public string Label { get; } = label;

    /// <summary>False for one that only closes the popup.</summary>
    public virtual bool HasAction => handler != null;

    /// <summary>Binds it to a control, whose first text gets the label.</summary>
    public virtual void Register(Button button)
    {
        _button = button;
        button.Clicked += OnUIButtonClicked;
        if (button.Object.GetBelow<Label>(true) is { } text)
            text.Text = Label;
    }

    public void Deregister()
    {
        if (_button.Alive() is { } button)
            button.Clicked -= OnUIButtonClicked;
    }

    public virtual void OnUIButtonClicked()
    {
        if (_clicked)
            return;
        // Counted first: what the click sets off may press the button again.
        _clicked = true;
        OnAnimationDone();
    }

    /// <summary>For buttons whose own animation leads to the action.</summary>
    public void OnAnimationDone()
    {
        OnClickHandler();
        Notification?.Close();
    }

    public virtual void OnClickHandler() => handler?.Invoke(Notification!);

    public void Show() => _button.Alive()?.Object.SetActive(true);

    public void Hide() => _button.Alive()?.Object.SetActive(false);
}
