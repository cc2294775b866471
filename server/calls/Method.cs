using Tuppets.Server.Storage;
using Tuppets.Server.Tables;

namespace Tuppets.Server.Calls;

/// <summary>
/// A method that the game calls directly. The last word of the namespace is the service, the class has the method's name,
/// and the parameters of its one public method <c>Answer</c> are those of the call, in their order.
/// </summary>
public abstract class Method
{
    public Call Call { get; internal set; } = null!;

    protected Player Player => Call.Player;
    protected GameTables Tables => Call.Tables;
}
