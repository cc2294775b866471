using Engine;

namespace Tuppets.Ui;

/// <summary>A popup with inputs. What sends them stays grey until something stands in each; Return goes to the next empty one, or sends them.</summary>
public abstract class FormNotification<T> : AbstractNotification<T>
    where T : class, INotificationData
{
    protected abstract InputField[] Inputs { get; }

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
            input.Submitted += _ => OnReturn();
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

    private void OnReturn()
    {
        if (Array.Find(Inputs, IsEmpty) is { } empty)
            empty.Focus();
        else
            Send();
    }

    private void Check()
    {
        var isComplete = !Array.Exists(Inputs, IsEmpty);
        foreach (var button in Buttons)
            button.Interactable = isComplete;
    }

    // A password may be of blanks alone.
    private static bool IsEmpty(InputField input) => input.ContentType == InputKind.Password ? input.Text.Length == 0 : string.IsNullOrWhiteSpace(input.Text);
}
