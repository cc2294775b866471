using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>The server's own count has replaced all of them.</summary>
public class StatisticsReceivedMessage(object sender) : MessageBase(sender);
