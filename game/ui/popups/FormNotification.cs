using Engine;

namespace Tuppets.Ui;

/// <summary>A popup with inputs. What sends them stays grey until nothing is missing; Return goes to the next empty one, or sends them.</summary>
public abstract class FormNotification<T> : AbstractNotification<T>
    where T : class, INotificationData
{
    protected abstract InputField[] Inputs { get; }

    /// <summary>The first that has to be filled and isn't. Return also goes to those that may stay empty.</summary>
    protected virtual InputField? Missing => Array.Find(Inputs, IsEmpty);

    private IEnumerable<Button> Buttons => ButtonGroup?.AllBelow<Button>(true) ?? [];

    public override void Open()
    {
        Check();
        base.Open();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var input in Inputs)
        {
            input.Interactable = true;
            input.Changed += _ => Check();
            input.Submitted += _ => OnReturn(input);
        }
    }

    /// <summary>The view may have served before: what was typed then is gone.</summary>
    protected override void ProcessData(T data)
    {
        base.ProcessData(data);
        foreach (var input in Inputs)
            input.Text = "";
    }

    protected virtual void Send() => Buttons.First().Click();

    protected virtual void Check()
    {
        foreach (var button in Buttons)
            button.Interactable = Missing == null;
    }

    private void OnReturn(InputField input)
    {
        var next = Inputs.SkipWhile(other => other != input).Skip(1).FirstOrDefault(other => IsEmpty(other) && other.Object.ActiveInHierarchy);
        if ((Missing ?? next) is { } empty)
            empty.Focus();
        else
            Send();
    }

    // A password may be of blanks alone.
    private static bool IsEmpty(InputField input) => input.ContentType == InputKind.Password ? input.Text.Length == 0 : string.IsNullOrWhiteSpace(input.Text);
}
