using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Covers the game with the loading screen.</summary>
public class ShowLoadingScreenMessage(string message, object sender) : IMessage
{
    /// <summary>Key of the loading line; empty for the usual one.</summary>
    public string Message { get; } = message;

    /// <summary>The friend whose park is being visited, or empty.</summary>
    public string UserName { get; set; } = "";

    public object? Sender { get; } = sender;
}
