/*
 * Raises a villager's experience up to its maximum and turns the levels passed into points for
 * skills. Gain and Use both change the shared VOExperience record in place, after copying its old
 * state, and publish both states in an ExperienceChangedMessage. Gain also refreshes the level and
 * lets an icon rise above the villager.
 */
using System.Numerics;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Rules;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Progress;

/// <summary>Lets a villager learn from work, and spends what it has learnt.</summary>
public class ExperienceModule : IGameEntityModule
{
    private const float EffectHeight = 2;

    private readonly VOExperience _experience;
    private readonly IMessageBus _messageBus;
    private readonly IExperienceLevelProvider _levels;

    public ExperienceModule(VOExperience experience, IMessageBus messageBus, IExperienceLevelProvider experienceLevelProvider)
    {
        _experience = experience;
        _messageBus = messageBus;
        _levels = experienceLevelProvider;
        // The level is not part of the JSON, so it has to be worked out before anyone reads it.
        UpdateLevel();
    }

    public virtual GameEntity Owner { get; set; } = null!;

    public bool CanGain() => _experience.Current < _experience.Max;

    public void Gain(float experience)
    {
        if (!CanGain())
            return;
        // A copy is needed because the record itself changes below; the levels passed and the gain
        // shown are both found by comparing the two.
        var old = new ExperienceInfo(_experience);
        _experience.Current = Learning.After(old.Current, experience, _experience.BonusFactor, _experience.Max);
        foreach (var level in _levels?.GetExperienceLevels(old, _experience) ?? [])
        {
            // One gain can pass several levels: two that bring 1 and 2 points add 3 to both sums.
            // Use lowers only Points, so PointsTotal keeps counting what was earned.
            _experience.Points += level.ExperiencePoints;
            _experience.PointsTotal += level.ExperiencePoints;
        }
        UpdateLevel();
        _messageBus.Publish(new ExperienceChangedMessage(this, Owner, old, _experience));
        ShowGain((int)(_experience.Current - old.Current));
        Owner.GetModule<AgentModule>()?.AddBehaviourJob(new IdleJob(), true);
    }

    public bool CanUse(uint points) => _experience.Points >= points;

    public void Use(uint points)
    {
        // Points is unsigned, so taking 2 from 1 would wrap round to a huge number.
        if (!CanUse(points))
            return;
        var old = new ExperienceInfo(_experience);
        _experience.Points -= points;
        _messageBus.Publish(new ExperienceChangedMessage(this, Owner, old, _experience));
    }

    /// <summary>
    /// Without a provider or a matching step, the level stays as it was.
    /// </summary>
    private void UpdateLevel() => _experience.Level = _levels?.GetExperienceLevelInfo(_experience)?.Level ?? _experience.Level;

    private void ShowGain(int gain)
    {
        var cell = Owner.Spatial.Cell;
        // A short job may teach less than one.
        if (gain == 0 || IconUtils.GetIcon("icon_experience") is not { } icon)
            return;
        var effect = new CollectEffect(icon, PlaceAbove(cell, 0), PlaceAbove(cell, EffectHeight), gain);
        // Runs only when the effect has ended, and the villager may have lost its owner reference
        // or agent by then.
        effect.SetOnDoneCallback(() => Owner?.GetModule<AgentModule>()?.Cheer(new SpecialAnimationJob("happy", false)));
        _messageBus.Publish(new EffectMessage(this, effect));
    }

    /// <summary>
    /// The Y of a cell runs against the Z of the world: cell (3, 5) at height 2 is the world point
    /// (3, 2, -5), which is then projected onto the canvas.
    /// </summary>
    private static Vector3 PlaceAbove(Cell cell, float height) =>
        new(WorldGUIUtils.World2UIPosition(new Vector3(cell.X, height, -cell.Y), WorldGUIUtils.PinCanvas), 0);
}

/// <summary>A villager has learnt something, or spent what it had learnt.</summary>
/// <param name="owner">The villager.</param>
/// <param name="newValue">The villager's own record.</param>
public class ExperienceChangedMessage(object sender, GameEntity owner, IExperienceInfo oldValue, IExperienceInfo newValue) : MessageBase(sender)
{
    public GameEntity Owner { get; } = owner;

    public IExperienceInfo OldValue { get; } = oldValue;

    public IExperienceInfo NewValue { get; } = newValue;
}
