using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Workshops;

/// <summary>The idea that a plan or a stage waits for, and the way to it.</summary>
public static class NeededResearch
{
    public static bool MayShow => ResearchManager.ResearchBuilding != null;

    private static IResearchManager Researches => ServiceLocator.Get<IResearchManager>();

    /// <summary>None if no idea brings it, or one that does is known.</summary>
    public static IResearch? For(string objectId) =>
        Researches.GetRequiredResearchesForConstruction(objectId).ToList() is [var first, ..] all && !all.Exists(research => Researches.IsResearchFinished(research.Id)) ? first : null;

    /// <summary>Where the tribe is thinking about what brings an object, or has done so and waits to be heard.</summary>
    public static GameEntity? FindThinkers(string objectId) =>
        ResearchManager.ResearchBuilding is { } building && For(objectId)?.SlotIn(building) != null ? building.Owner : null;

    public static string Describe(string researchId) => $"{Loca.Get("construction_plan_needs_research")} {Loca.Get($"research_{researchId}_name")}";

    /// <summary>Leads to where the tribe thinks, and turns to the idea there. While it thinks or builds at its place there is nothing to choose, but to see how far that is.</summary>
    public static void Show(string researchId, object sender)
    {
        if (ResearchManager.ResearchBuilding is not { } building)
            return;
        var isPrayerOver = building.Data.PrayingSlot?.CompletionTime?.GetRemainingSeconds() == 0;
        if (Researches.IsResearching || building.IsUpgrading || isPrayerOver)
        {
            World.Current.Scenes.Find<BaseWindow>()?.OnClosed();
            ViewLead.PointOutWork(building.Owner, sender, ServiceLocator.Get<IMessageBus>());
            return;
        }
        new ResearchWindowAction(building, ResearchWindowState.Research, researchId).Open(sender);
        ServiceLocator.Get<IMessageBus>().Publish(new FocusMessage(building.Owner.Spatial.CenterCell, sender, true));
    }
}
