using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>Asks for the warehouse to open.</summary>
public class WarehouseOpenMessage(object sender) : MessageBase(sender);

/// <summary>Asks for the warehouse to close.</summary>
public class CloseWarehouseMessage(object sender) : MessageBase(sender);

public class WarehouseOpenedMessage(object sender) : MessageBase(sender);

public class WarehouseClosedMessage(object sender) : MessageBase(sender);
