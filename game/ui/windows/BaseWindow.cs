using Engine;

namespace Tuppets.Ui;

/// <summary>A large view of which one is open at a time. Its template stands in "Prefabs/UI/Windows" under the name of its class.</summary>
public abstract class BaseWindow : ViewModelBehavior
{
    protected Animator? _animator;

    /// <summary>Drives the animation of opening and closing.</summary>
    public bool IsOpen
    {
        get => _animator?.GetBool("IsOpen") ?? Object.ActiveInHierarchy;
        set => _animator?.SetBool("IsOpen", value);
    }

    /// <summary>The close button. The window goes once its animation has ended.</summary>
    public virtual void OnCloseClicked()
    {
        // One that has not begun to open would never tell of the end of its closing.
        if (_animator is null || _animator.Current.Is("Closed"))
            OnClosed();
        else
            IsOpen = false;
    }

    /// <summary>The end of the closing animation calls this.</summary>
    public void OnClosed() => _bus.Publish(new Navigate(this, GetType(), NavigateAction.Close));

    protected override void OnAwake()
    {
        base.OnAwake();
        _animator = Get<Animator>();
    }

    protected override void LateInit()
    {
        base.LateInit();
        IsOpen = true;
        _bus.Publish(new WindowOpenedMessage(this, GetType()));
    }
}

/// <summary>A window that is opened with something.</summary>
public abstract class BaseWindow<TWindowAction> : BaseWindow, IWindowActionProvider
    where TWindowAction : BaseWindowAction
{
    protected TWindowAction? _windowAction;

    public void SetWindowAction(TWindowAction? action) => _windowAction = action;

    public virtual void SetWindowAction(BaseWindowAction? action) => SetWindowAction((TWindowAction?)action);
}
