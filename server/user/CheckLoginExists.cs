/*
 * Tells whether a name is malformed, taken or free for this player, whose own logins don't count.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class CheckLoginExists : Method
{
    public int Answer(string name) =>
        !Accounts.IsName(name) ? LoginCode.Failure
        : new Accounts(Call).IsTaken(name, Player.Id) ? LoginCode.NameTaken
        : LoginCode.Success;
}
