using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Hides the loading screen as soon as it may go.</summary>
public class HideLoadingScreenMessage(object sender) : IMessage
{
    public object? Sender { get; } = sender;
}
