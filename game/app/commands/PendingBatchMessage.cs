using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Whether anything the player did is still to be saved.</summary>
public class PendingBatchMessage(object sender, bool batchesPending) : MessageBase(sender)
{
    public bool BatchesPending { get; } = batchesPending;
}
