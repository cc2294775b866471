/*
 * Two bus messages about an idea: the first carries the slot whose work has just begun, the second
 * only the idea's id.
 */
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Workshops;

public class ResearchStartedMessage(object sender, IResearchSlot slot) : MessageBase(sender)
{
    public IResearchSlot Slot { get; } = slot;
}

/// <summary>An idea was collected. Its rewards follow.</summary>
public class ResearchFinishedMessage(object sender, MongoId researchId) : MessageBase(sender)
{
    public MongoId ResearchId { get; } = researchId;
}
