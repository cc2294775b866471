namespace Tuppets.App;

public interface ICommand
{
    void Execute();

    /// <summary>The server's name of the action.</summary>
    string CommandName { get; }

    IReadOnlyDictionary<string, object?> TransferData { get; }
}
