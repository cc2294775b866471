using Tuppets.App;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Rules;

namespace Tuppets.Villagers;

/// <summary>Times the work, the same for every kind of place.</summary>
public abstract class WorkingPlace
{
    /// <summary>Starts the work, stops it, or scales what is left of it. Boost and option count only at the start.</summary>
    /// <param name="workBonus">Of all who work there from now on.</param>
    /// <param name="workDuration">Seconds that one villager without any skill needs.</param>
    public static void UpdateWorkTime(IWorkingPlace workingPlace, float workBonus, float workDuration)
    {
        if (workingPlace.WorkingPlaceData is not { } data)
            return;
        if (!(workBonus > 0))
        {
            data.CompletionTime = null;
            data.WorkBonus = 0;
        }
        else if (data.CompletionTime is not { } completion)
        {
            var boost = ServiceLocator.Get<IBoostManager>().GetBoostForWorkingPlace(workingPlace.WorkingPlaceType);
            SetTime(data, workBonus, Work.Start(WorkingOption.GetDuration((int)workDuration, data.WorkingOption), workBonus, boost));
        }
        else if (MathF.Abs(workBonus - data.WorkBonus) > float.Epsilon)
        {
            SetTime(data, workBonus, Work.Change(completion.GetRemainingSeconds(), data.WorkBonus, workBonus));
        }
    }

    /// <summary>Seconds of work under an option as seconds of the plain job. No option counts as the first.</summary>
    public static float GetNormalizedWorkTime(float baseWorkTime, float workTime, int? workingOption) =>
        Work.Plain(workTime, baseWorkTime, WorkingOption.GetDurationFactor(workingOption ?? 1));

    private static void SetTime(IWorkingPlaceData data, float workBonus, int seconds)
    {
        data.WorkBonus = workBonus;
        data.CompletionTime = EpochTime.FromDelta(seconds);
    }
}
