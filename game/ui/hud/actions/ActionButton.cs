using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>A button of the column beside the park. Its template builds on "Hud/Actions/ActionButton".</summary>
public abstract class ActionButton : Component
{
    public enum ButtonState
    {
        Running = 0,
        Failed = 1,
        Success = 2,
    }

    /// <summary>The button has taken itself away.</summary>
    public event Action<ActionButton>? OnDestroy;

    /// <summary>The highest stands on top.</summary>
    public abstract int Priority { get; }

    /// <summary>The name by which a <see cref="DestroyButtonMessage"/> takes it away; none for buttons that are no offer.</summary>
    public virtual DestroyButtonMessage.Button? Offer => null;

    protected IMessageBus Bus { get; set; } = null!;

    public virtual int CompareTo(ActionButton other) => other.Priority.CompareTo(Priority);

    public abstract void Click();

    public virtual void ChangeState(ButtonState state)
    {
    }

    /// <summary>Leaves the column: what it stands for is over.</summary>
    protected void RemoveSelf()
    {
        Object.SetActive(false);
        OnDestroy?.Invoke(this);
        Object.Destroy();
    }
}
