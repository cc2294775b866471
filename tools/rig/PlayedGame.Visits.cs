using Tuppets.Friends;
using Tuppets.Server.User;
using Tuppets.Ui;

namespace Tuppets.Tools;

// No button leads to another player's park, so the rig does.
public sealed partial class PlayedGame
{
    /// <summary>Makes a second player on the server, and gives its id.</summary>
    public string AddNeighbour(Action<PreparedPark>? park = null)
    {
        var id = "";
        Server.Change("", nobody => id = new Accounts(nobody.Call).OfDevice("the neighbour's device"));
        Server.Change(id, player => park?.Invoke(new PreparedPark(player)));
        return id;
    }

    public void Visit(string playerId, bool viewOnly = false)
    {
        Get<IFriendsManager>().Visits.Visit(playerId, "Ugga", viewOnly);
        UntilArrived("the neighbour's park stands", atHome: false);
    }

    public void GoHome()
    {
        Get<IFriendsManager>().Visits.GoBack();
        UntilArrived("the player is back", atHome: true);
    }

    private void UntilArrived(string what, bool atHome)
    {
        Until(what, () => Parks.IsOwn == atHome && !Parks.Switching && World.Scenes.Find<LoadingScreen>() is null);
        Wait(1);
    }
}
