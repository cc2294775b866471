namespace Tuppets.Core;

/// <summary>Every service is ready: the game runs.</summary>
public class AllInitializedMessage(object sender) : MessageBase(sender);
