using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>The stock of one product was set, if only to what it was.</summary>
public class ProductCountChangedMessage(object sender, string productId, int oldCount, int newCount) : MessageBase(sender)
{
    public string ProductId { get; } = productId;

    public int OldCount { get; } = oldCount;

    public int NewCount { get; } = newCount;
}

/// <summary>A change of the stock is complete.</summary>
public class ProductsChangedMessage(object sender) : MessageBase(sender);
