using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

/// <summary>Whether name and password belong together. It logs nobody in, so that the session can go on.</summary>
public sealed class CheckLogin : Method
{
    public bool Answer(string name, string password) => new Accounts(Call).OfLogin(name, password) != null;
}
