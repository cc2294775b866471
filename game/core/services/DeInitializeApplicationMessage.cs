namespace Tuppets.Core;

/// <summary>Takes all services back to where they were before the start-up.</summary>
public class DeInitializeApplicationMessage(object sender) : MessageBase(sender);
