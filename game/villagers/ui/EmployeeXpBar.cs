using Engine;
using Tuppets.Progress;
using ProgressBar = Tuppets.Ui.ProgressBar;

namespace Tuppets.Villagers;

/// <summary>How far a villager is on the way to its next level.</summary>
public class EmployeeXpBar : Component
{
    public ProgressBar XpBar = null!;

    /// <param name="upper">None: there is nothing more to learn, and nothing to show.</param>
    public void UpdateProgress(IExperienceInfo experience, IExperienceLevelInfo? lower, IExperienceLevelInfo? upper)
    {
        XpBar.Object.SetActive(upper != null);
        if (upper == null)
            return;
        XpBar.MinAmount = lower?.Experience ?? 0;
        XpBar.MaxAmount = upper.Experience;
        XpBar.CurrentAmount = experience.Current;
    }
}
