/*
 * Passes its words on to the server's own Main and returns that result.
 */
namespace Tuppets.Tools;

public sealed class ServerCommand : IToolCommand
{
    public string Name => "server";

    public string Help => "runs the server alone: [--port N] [--data FILE] [--content FOLDER] [--practice-store]";

    public int Run(IReadOnlyList<string> words) => Server.Program.Main([.. words]);
}
