using Tuppets.App;
using Tuppets.Core;
using Tuppets.Faith;

namespace Tuppets.Villagers;

/// <summary>How long work takes, the same for every kind of place. The server does these sums too: precision and order must stay.</summary>
public abstract class WorkingPlace
{
    /// <summary>Starts the work, stops it, or scales what is left of it. Boost and option count only at the start.</summary>
    /// <param name="workBonus">Of all who work there from now on.</param>
    /// <param name="workDuration">Seconds that one villager without any skill needs.</param>
    public static void UpdateWorkTime(IWorkingPlace workingPlace, float workBonus, float workDuration)
    {
        if (workingPlace.WorkingPlaceData is not { } data)
        {
            return;
        }
        if (!(workBonus > 0))
        {
            data.CompletionTime = null;
            data.WorkBonus = 0;
        }
        else if (data.CompletionTime is not { } completion)
        {
            var boost = ServiceLocator.Get<IBoostManager>().GetBoostForWorkingPlace(workingPlace.WorkingPlaceType);
            SetTime(data, workBonus, boost * (1 / workBonus * WorkingOption.GetDuration((int)workDuration, data.WorkingOption)));
        }
        else if (MathF.Abs(workBonus - data.WorkBonus) > float.Epsilon)
        {
            SetTime(data, workBonus, 1 / workBonus * (completion.GetRemainingSeconds() * data.WorkBonus));
        }
    }

    /// <summary>Seconds of work under an option as seconds of the plain job. No option counts as the first.</summary>
    public static float GetNormalizedWorkTime(float baseWorkTime, float workTime, int? workingOption) =>
        baseWorkTime > 0 ? MathF.Ceiling(workTime / (WorkingOption.GetDurationFactor(workingOption ?? 1) * baseWorkTime) * baseWorkTime) : workTime;

    private static void SetTime(IWorkingPlaceData data, float workBonus, float seconds)
    {
        data.WorkBonus = workBonus;
        data.CompletionTime = EpochTime.FromDelta((int)MathF.Floor(seconds));
    }
}
