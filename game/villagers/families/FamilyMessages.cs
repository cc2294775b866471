using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>Two partners are chosen; the player is to tap their home.</summary>
public class FamilySelectedMessage(object sender) : MessageBase(sender);

/// <summary>A couple has moved in.</summary>
public class FamilyStartedMessage(object sender) : MessageBase(sender);
