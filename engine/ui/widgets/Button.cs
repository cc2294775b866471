namespace Engine;

/// <summary>Calls its listeners, and an operation that the template names, when it is clicked.</summary>
public class Button : Selectable, IPointerClick, ISubmit
{
    public event Action? Clicked;

    /// <summary>An operation of the nearest component above that has it; it may take this button's object.</summary>
    public string Function { get; set; } = "";

    public virtual void OnPointerClick(PointerEvent pointer) => Click();

    public virtual void OnSubmit() => Click();

    /// <summary>Does what a click does, if the button is switched on.</summary>
    public void Click()
    {
        if (!IsActiveAndEnabled || !IsInteractable)
            return;
        Clicked?.Invoke();
        if (Function.Length > 0 && !Call(Function))
            World.Log.Error($"Nobody above the button \"{Name}\" can {Function}.");
    }

    private bool Call(string operation)
    {
        for (var place = Object; place != null; place = place.Parent)
        {
            foreach (var component in place.Components)
            {
                if (component != this && Operations.Call(component, operation, Object))
                    return true;
            }
        }
        return false;
    }
}
