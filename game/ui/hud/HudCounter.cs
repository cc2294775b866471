using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Ui;

/// <summary>Shows how much there is of something, and how much there can be. It is hidden while nobody in the game knows that.</summary>
public abstract class HudCounter : Component
{
    public Label? Label { get; set; }

    public ProgressBar? Bar { get; set; }

    /// <summary>None before there is anything to count.</summary>
    [NotCopied]
    public (float Now, float Most)? Shown { get; private set; }

    /// <summary>What its tip says instead of what the template names. None: the same as ever.</summary>
    public virtual string? TipKey => null;

    protected static IUser? User => ServiceLocator.Get<IUserManager>().User;

    protected abstract (float Now, float Most) Read();

    protected virtual string Describe(float now, float most) => $"{StringUtils.FormatNumber(MathF.Floor(now))}/{StringUtils.FormatNumber(MathF.Floor(most))}";

    /// <summary>Has it shown anew although the numbers are the same.</summary>
    protected void Forget() => Shown = null;

    protected override void Update()
    {
        if (User is null || Read() is var state && state == Shown)
            return;
        Shown = state;
        if (Label != null)
            Label.Text = Describe(state.Now, state.Most);
        if (Bar != null)
            Bar.Amount = state.Most > 0 ? state.Now / state.Most : 0;
    }
}

/// <summary>The villagers with the babies on the way, and how many the epoch has room for.</summary>
public class PopulationCounter : HudCounter
{
    // Some come as a present, whether there is room or not.
    public override string? TipKey => Shown is var (now, most) && now >= most ? "hud_villagers_full_tip" : null;

    protected override (float Now, float Most) Read() =>
        (ServiceLocator.Get<IInstanceManager>().Own?.ParkManager.ParkData?.CurrentPopulation ?? 0, ServiceLocator.Get<IEvoLevelProvider>().EvoLevel?.PopulationLimit ?? 0);
}

/// <summary>The tribe's level, the name of its epoch, and how many of that epoch's tasks are done.</summary>
public class LevelCounter : HudCounter
{
    private int _level;

    public Label? Epoch { get; set; }

    // Not from the player's record: that of an older park has the epochs that came later at its end.
    private static VOUserStoryTask? Story => ServiceLocator.Get<IStoryTaskManager>().GetUserStoryTasks()?.ElementAtOrDefault(User!.EvoLevel - 1);

    // There is no next level to promise after the last one.
    public override string? TipKey => Story?.Tasks?.Exists(IsWait) == true ? "hud_last_level_tip" : null;

    protected override (float Now, float Most) Read() => Story is { } story ? Count(story) : default;

    protected override string Describe(float now, float most) => StringUtils.FormatNumber(User!.EvoLevel);

    protected override void Update()
    {
        if (User?.EvoLevel is { } level && level != _level)
        {
            _level = level;
            Forget();
            Epoch?.Text = Loca.Get(Story is { } story ? $"story_task_{story.StoryTaskId}_name" : "hud_level");
        }
        base.Update();
    }

    private static bool IsWait(VOUserStoryTask task) => task.TaskTemplate?.Type == WaitForEpochTask.TaskType;

    private static (float Done, float All) Count(VOUserStoryTask task)
    {
        // The player can do nothing about it.
        if (IsWait(task))
            return default;
        if (task.Tasks is not { Count: > 0 } parts)
            return (task.FinishedTime is null ? 0 : 1, 1);
        var (done, all) = (0f, 0f);
        foreach (var part in parts)
        {
            var count = Count(part);
            (done, all) = (done + count.Done, all + count.All);
        }
        return (done, all);
    }
}
