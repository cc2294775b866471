using Tuppets.Workshops;

namespace Tuppets.Tools;

/// <summary>What is being thought about. The game's slot keeps the id of an idea that was given up, so its idea itself is compared.</summary>
public sealed class ResearchAspect : IAspect
{
    public void Compare(Sides sides)
    {
        var server = sides.Park["buildings"]!.SelectMany(building => building.SelectTokens("research_slots[*]")).ToList();
        foreach (var slot in ResearchManager.ResearchBuilding?.Data.research_slots ?? [])
            sides.Same($"research[{slot.Id}]", slot.Research?.Id, server.Find(record => slot.Id == (string?)record["_id"])?["research_id"]);
    }
}
