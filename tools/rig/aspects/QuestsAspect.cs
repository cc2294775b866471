namespace Tuppets.Tools;

/// <summary>The level, and which quests are under way or done.</summary>
public sealed class QuestsAspect : IAspect
{
    public void Compare(Sides sides)
    {
        sides.Same("level", sides.GameUser.EvoLevel, sides.User["evolevel"]);
        sides.Same("quests", sides.GameUser.StoryTasks, sides.User["story_tasks"]);
    }
}
