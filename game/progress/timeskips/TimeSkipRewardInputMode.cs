/*
 * Lets the player pick a building for a time skip. OnStarted gathers the usable ones, points at
 * them and announces the mode; taps then commit, cancel or are declined. OnEnded announces the end
 * and calls OnSubmit with the chosen entity after a commit, and OnDecline in the other cases.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Progress;

/// <summary>The player is to tap what a time skip is for. Granting it is up to whoever asked.</summary>
/// <param name="activator">A tap on it gives up.</param>
public class TimeSkipRewardInputMode(VOReward reward, GameEntity activator) : PickTargetInputMode(ServiceLocator.Get<IMessageBus>())
{
    private const float ArrowHeight = 240;

    private List<GameEntity> _validEntities = [];
    private GameEntity? _selectedEntity;

    public Action<GameEntity>? OnSubmit { get; set; }

    public Action? OnDecline { get; set; }

    protected override HintConfig Hint =>
        new("timeskip_mode", Loca.Get("hint_timeskip_inputmode"), "", true, HintPriority.Normal, 0, HintManager.RenderTypes.Arbitrarily, false);

    public override void OnEntitySelected(GameEntity entity)
    {
        // Comes first, so that the activator cancels even if it is among the valid entities
        // itself.
        if (entity == activator)
        {
            Stop(InputModeStop.Cancel);
        }
        // Its time may have run out meanwhile.
        else if (_validEntities.Contains(entity) && IsUsable(entity))
        {
            // Has to be set before Stop, because OnEnded reads it.
            _selectedEntity = entity;
            Stop(InputModeStop.Commit);
        }
        else
        {
            Decline();
        }
    }

    /// <summary>
    /// A tap on a cell cancels, while one on an unfit entity goes to Decline.
    /// </summary>
    public override void OnClicked(Cell cell) => Stop(InputModeStop.Cancel);

    protected override void OnStarted()
    {
        // For another skip type the list stays empty, and then no tap can commit.
        if (reward.Param("skip_type") == "baby_birth")
            _validEntities = [.. ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS).Where(IsUsable)];
        PointAt(_validEntities, ArrowHeight, true, true);
        Bus.Publish(new TimeSkipInputModeStartedMessage(this, TimeSkipType.BabyBirth));
    }

    protected override void OnEnded(InputModeStop how)
    {
        // Published before the callbacks, so that the overlays are told to stop before the caller
        // goes on.
        Bus.Publish(new TimeSkipInputModeEndedMessage(this));
        if (how == InputModeStop.Commit && _selectedEntity != null)
            OnSubmit?.Invoke(_selectedEntity);
        else
            OnDecline?.Invoke();
    }

    /// <summary>
    /// Used both to fill the list and again at the tap. An entity without the module simply does
    /// not qualify.
    /// </summary>
    private static bool IsUsable(GameEntity entity) =>
        entity.GetModule<ITimeSkipable>() is { } target && target.ValidTimeSkipTypes.Contains(TimeSkipType.BabyBirth) && target.TimeSkipUsable();
}

public class TimeSkipInputModeStartedMessage(object sender, TimeSkipType type) : MessageBase(sender)
{
    public TimeSkipType TimeSkipType { get; } = type;
}

public class TimeSkipInputModeEndedMessage(object sender) : MessageBase(sender);
