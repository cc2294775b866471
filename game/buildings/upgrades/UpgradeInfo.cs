using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Buildings;

/// <summary>What a card tells of one stage of a building.</summary>
/// <param name="upgrade">None before the stage has been planned.</param>
public class UpgradeInfo(VOUpgradeTemplate template, VOUpgrade? upgrade, int currentStage, string buildingId)
{
    public VOUpgradeTemplate Template => template;

    public VOUpgrade? Upgrade => upgrade;

    public int CurrentStage => currentStage;

    public string BuildingId => buildingId;

    public bool Upgrading => upgrade is { Planned: true } or { Started: true };

    public bool Upgraded => upgrade is { Finished: true };

    /// <summary>Its materials are spent.</summary>
    public bool IsPaid => upgrade is { Finished: true } or { Started: true };

    public bool MayAccelerate => !Upgraded && upgrade?.CompletionTime?.GetRemainingSeconds() > 0;

    public bool IsUnlocked => string.IsNullOrEmpty(template.UnlockedObject) || ServiceLocator.Get<IUnlockManager>().IsObjectUnlocked(template.UnlockedObject);

    public bool MayUpgrade => !Upgraded && template.Stage == currentStage + 1 && IsUnlocked;

    public bool DisplaysTime => Upgrading || upgrade == null;

    public string CompletionText =>
        (upgrade == null ? template.UpgradeDuration : upgrade.CompletionTime?.GetRemainingSeconds()) is not { } seconds ? ""
        : upgrade != null && seconds == 0 ? Loca.Get("finished_label") : DateUtils.timeSpanString(seconds, false);

    public string Description => Loca.Get(template.Id + "_description");

    /// <summary>The general picture of a stage is a hut. What stands under the open sky shows itself.</summary>
    public string IconName => IsOpenAir ? "upgrades/" + template.Id : $"upgrades/upgrade_building_{template.Stage}";

    private bool IsOpenAir => ServiceLocator.Get<IFactoryManager>().GetFactory<BuildingFactory>()?.GetTemplate(buildingId)?.building_type is { } type
        && (type == BuildingType.SACRIFICE || type == BuildingType.EVENTBUILDING || type == BuildingType.RESEARCH);
}
