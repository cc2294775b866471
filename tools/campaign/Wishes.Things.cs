/*
 * Decides which buildings, stages, researches, gates and animals to go for, and turns them into
 * wishes for goods. Where something stands in the way, such as a locked plan, an earlier research
 * or a missing pen, the methods wish for that first. Goods are asked for through Want and tools
 * through WantTool, and their answer decides whether a building, stage, research or animal enters
 * its list in this round.
 */
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Workshops;

namespace Tuppets.Tools;

// Buildings, stages, ideas, land and animals. Each is noted once all that it takes is in the basket.
internal sealed partial class Wishes
{
    /// <summary>
    /// Holds plans, buildings, researches, gates and, for taming, the kind as a string. Entries are
    /// not removed, so a thing is weighed once, at its first wish; this ends circular wishes and
    /// keeps goods from being set aside twice for it.
    /// </summary>
    private readonly HashSet<object> _thoughtOf = [];

    private void WantHome() => WantFirst(Hut, "building_long_house");

    /// <summary>
    /// WantThing calls this and is called by it in turn; a store that itself needs more room comes
    /// back here and ends at _thoughtOf.
    /// </summary>
    private void WantRoom(int depth)
    {
        if (Array.Find(["building_storage_hut", "building_great_hall"], id => BuiltObjects.MayBuild(_lore.Plans[id].Plan)) is { } store)
            WantThing(store, depth);
    }

    private void WantFirst(params string[] things)
    {
        if (Array.Find(things, id => BuiltObjects.MayBuild(_lore.Plans[id].Plan)) is { } thing)
            WantThing(thing);
    }

    private void WantThing(string id, int depth = 0)
    {
        var plan = _lore.Plans[id].Plan;
        // A plan that already has a site is left alone, since the constructor asks for the goods
        // that sites still need.
        if (!_thoughtOf.Add(plan) || _village.Sites.Any(site => site.Template == plan))
            return;
        if (!Survey.IsOpen(plan))
            WantUnlocked(plan.id, depth);
        // Nothing is set aside for a plan that can't be built yet, so its goods stay free for
        // other wishes.
        if (!BuiltObjects.MayBuild(plan))
            return;
        // The goods have to lie in the basket together, with 20 places over: with a space of 100,
        // a plan of 81 pieces asks for more room and one of 80 does not.
        if (plan.Resources!.Sum(need => need.Count) > _village.Space - 20)
            WantRoom(depth);
        if (Want(ProductUtils.Counts(plan.Resources!.Select(need => (need.ProductId, need.Count))), depth))
            Build.Add(plan);
    }

    /// <summary>
    /// The stage is only a threshold. A building at stage 1 that is wanted at stage 3 gets a wish
    /// for stage 2, as the overload below takes one step at a time; if all owned ones have reached
    /// the stage, nothing happens.
    /// </summary>
    private void WantStage(string id, int stage, int depth = 0)
    {
        if (!_village.Own(id).Any())
            WantThing(id, depth);
        else if (_village.Own(id).FirstOrDefault(building => building.UpgradeStage < stage) is { } building)
            WantStage(building, depth);
    }

    private void WantStage(BuildingDataProvider building, int depth)
    {
        if (!_thoughtOf.Add(building) || building.IsUpgrading
            || building.Template.upgrades?.Find(next => next.Stage == building.UpgradeStage + 1) is not { } stage || stage.EvoLevel > _village.Level)
            return;
        if (!string.IsNullOrEmpty(stage.UnlockedObject) && !_village.IsUnlocked(stage.UnlockedObject))
            WantUnlocked(stage.UnlockedObject, depth);
        else if (Want(stage.GetNeeds(), depth))
            Improve.Add((building, stage));
    }

    private void WantUnlocked(string id, int depth)
    {
        foreach (var research in _lore.Researches.Where(research => research.Rewards.Any(reward => reward.Params.GetValueOrDefault("object_id") == id)))
            WantResearch(research, depth);
    }

    private void WantResearch(IResearch research, int depth = 0)
    {
        if (research.EvoLevel > _village.Level || _village.Knows(research.Id) || !_thoughtOf.Add(research)
            || _village.Own(Lore.Circle).First().Data.research_slots![0].Research == research)
            return;
        // Walks back to the start of a chain: if C needs B and B needs A, only A can enter Think,
        // and no goods are set aside for B or C yet.
        if (Array.Find(_lore.Researches, other => research.PrerequisiteIdentifiers.Contains(other.Id) && !_village.Knows(other.Id)) is { } earlier)
            WantResearch(earlier, depth);
        else if (Want(research.ProductSources.Times(1), depth))
            Think.Add(research);
    }

    private void WantLand(ExtensionBuildingDataProvider gate)
    {
        if (!_thoughtOf.Add(gate))
            return;
        Lands.Add(gate);
        // The gate is listed above whether or not its cost can be met. One that is not charged
        // asks for no goods, only for a higher stage of the circle if it needs more energy than
        // the village can hold.
        if (gate.Data.charged)
            Want(ProductUtils.Counts(gate.Extension!.Cost.Select(cost => ((string)cost.ProductId, cost.Quantity))));
        else if (gate.EnergyNeeded > _village.Energy.MaxEnergy)
            WantStage(_village.Own(Lore.Circle).First(), 0);
    }

    /// <param name="isAsked">It has to be, even if others must leave their pen for it.</param>
    private void WantTame(string kind, bool isAsked, int depth = 0)
    {
        // Tamed animals come first: such a one needs only a pen, so no further animal of the kind
        // has to be tamed.
        var wild = _village.Animals.Where(animal => animal.Template.id == kind && !animal.Data.InEnclosure).OrderByDescending(animal => animal.Data.Tamed).ToArray();
        if (!_thoughtOf.Add(kind) || wild.Any(animal => animal is { IsBusy: true, Data.Tamed: false }) || Array.Find(wild, animal => animal.Alive) is not { Template.TameInfo: { } taming } one)
            return;
        if (!_village.Knows("research_domestication"))
            WantResearch(_lore.Researches.Single(research => research.Id == "research_domestication"), depth);
        else if (_village.PenFor(one) == null)
            WantPen(taming.required_space, isAsked, depth);
        else if (!one.Data.Tamed && WantTool(taming.ActivityTypes, depth))
            Tame.Add(one);
    }

    private void WantPen(int space, bool isAsked, int depth)
    {
        var fitting = _lore.Plans.Values.Where(entry => entry.Result is VOEnclosureTemplate pen && pen.Space >= space).OrderBy(entry => ((VOEnclosureTemplate)entry.Result).Space).ToArray();
        // A large enough pen that is already being built is waited for.
        if (fitting.Any(entry => _village.Sites.Any(site => site.Template == entry.Plan)))
            return;
        // The plans are sorted by space, so the smallest pen that will do is chosen.
        if (fitting.Where(entry => BuiltObjects.MayBuild(entry.Plan)).Select(entry => entry.Result).FirstOrDefault() is { } buildable)
            WantThing(buildable.id, depth);
        else if (isAsked && _village.Pens.Where(pen => pen.Owner.GetModule<EnclosureDataProvider>()!.Template.Space >= space).MinBy(pen => pen.UsedSpace) is { } smallest)
            SetFree.AddRange(smallest.GetAnimals().Where(animal => !animal.IsBusy));
    }
}
