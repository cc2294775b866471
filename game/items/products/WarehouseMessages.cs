using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>Asks for the warehouse to open.</summary>
/// <param name="category">It turns to the tab of this category; none: it stays at the last one.</param>
public class WarehouseOpenMessage(object sender, ProductCategory? category = null) : MessageBase(sender)
{
    public ProductCategory? Category { get; } = category;
}

/// <summary>Asks for the warehouse to close.</summary>
public class CloseWarehouseMessage(object sender) : MessageBase(sender);

public class WarehouseOpenedMessage(object sender) : MessageBase(sender);

public class WarehouseClosedMessage(object sender) : MessageBase(sender);
