using Tuppets.Faith;

namespace Tuppets.Tests.Play;

/// <summary>What a player does to get into the chambers of the cave.</summary>
public static class CaveVisits
{
    public const string Cave = "container_cave";

    /// <param name="name">As it stands over the door.</param>
    public static T EnterChamber<T>(this PlayedGame game, string name)
        where T : ChamberWindow
    {
        if (game.World.Scenes.Find<ContainerWindow>() is null)
            game.Tap(Cave);
        game.Tap("ContainerWindow/=" + name);
        var window = game.UntilShown<T>();
        game.Wait(0.6f);
        return window;
    }

    public static T Chamber<T>(this PlayedGame game)
        where T : class, IContainerChamberModule => game.Thing(Cave).GetModule<T>()!;
}
