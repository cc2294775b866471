namespace Tuppets.Tools;

/// <summary>What the player may build and has researched.</summary>
public sealed class UnlocksAspect : IAspect
{
    public void Compare(Sides sides)
    {
        sides.Same("unlocks", sides.GameUser.UnlockedObjects, sides.User["unlocked_objects"]);
        sides.Same("researches", sides.GameUser.FinishedResearch, sides.User["finished_research"]);
    }
}
