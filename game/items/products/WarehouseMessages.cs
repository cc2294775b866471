using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>Asks for the warehouse to open.</summary>
/// <param name="category">It shows the tab of this category until it is closed; none: the player's own.</param>
public class WarehouseOpenMessage(object sender, ProductCategory? category = null) : MessageBase(sender)
{
    public ProductCategory? Category { get; } = category;
}

/// <summary>Asks for the warehouse to close.</summary>
public class CloseWarehouseMessage(object sender) : MessageBase(sender);

public class WarehouseOpenedMessage(object sender) : MessageBase(sender);

public class WarehouseClosedMessage(object sender) : MessageBase(sender);
