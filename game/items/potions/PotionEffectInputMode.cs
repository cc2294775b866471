/*
 * Runs the time between picking up a potion and tapping a target. While the mode runs, Refresh
 * asks the potion manager which entities take the potion and moves the arrows, at the start and
 * again on ticks, new assignments and stock changes. A tap on an entity hands the potion to the
 * manager; that tap, like a tap on a cell or a long press, ends the mode. The started and ended
 * messages frame this time for listeners such as PotionEffectOverlay.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Items;

public class PotionEffectInputModeStartedMessage(object sender) : MessageBase(sender);

public class PotionEffectInputModeEndedMessage(object sender) : MessageBase(sender);

/// <summary>The player holds a potion. The next tap pours it, or puts it away.</summary>
public class PotionEffectInputMode(IMessageBus bus, IUserProduct product) : PickTargetInputMode(bus)
{
    private const float ArrowHeight = 250;

    private static readonly Type[] _timerPanels = [typeof(AccelerateIngameInfo), typeof(ProductionIngameInfo)];

    private readonly IPotionEffects? _effects = product.ProductTemplate.GetExtensionData<IPotionEffects>();
    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    /// <summary>
    /// The targets marked last, against which Refresh compares each new answer.
    /// </summary>
    private List<GameEntity> _targets = [];

    protected override HintConfig? Hint =>
        new("potion_effect_input_mode", Loca.Get("hint_potion_effect"), "", false, HintPriority.Normal, 0, HintManager.RenderTypes.Arbitrarily, true);

    private static IPotionManager Potions => ServiceLocator.Get<IPotionManager>();

    public override void OnEntitySelected(GameEntity entity)
    {
        Potions.CheckAndApplyPotionHandlers(_effects, entity, product);
        Stop(InputModeStop.Cancel);
    }

    public override void OnClicked(Cell cell) => Stop(InputModeStop.Cancel);

    public override void OnEntityHeldDown(GameEntity entity) => Stop(InputModeStop.Cancel);

    /// <summary>Marks the jobs that take the potion now.</summary>
    public void Refresh()
    {
        if (!IsRunning || _effects == null)
            return;
        var (targets, known) = (Potions.GetValidPotionTargets(_effects), _targets);
        // Ticks bring this here again and again, so arrows and panels are touched only when the
        // list differs, order included.
        if (targets.SequenceEqual(known))
            return;
        _targets = targets;
        // When a job has ended, the player stays with those that are left.
        PointAt(targets, ArrowHeight, false, targets.Except(known).Any());

        // The arrows stand where the panels do.
        foreach (var target in targets)
        {
            if (Array.Find(_timerPanels, panel => IngameInfoManager.Instance?.IsIngameInfoVisible(panel, target) == true) is { } shown)
                Bus.Publish(new HideIngameInfoMessage(this, shown, target, false));
        }
    }

    protected override void OnStarted()
    {
        _subscriptions.AddRange(
        [
            Bus.Subscribe<AssignEmployeeMessage>(_ => Refresh()),
            Bus.Subscribe<GameTickMessage>(_ => Refresh()),
            Bus.Subscribe<ProductCountChangedMessage>(_ => OnCountChanged()),
        ]);
        Refresh();
        Bus.Publish(new PotionEffectInputModeStartedMessage(this));
    }

    protected override void OnEnded(InputModeStop how)
    {
        // Without this, ticks and stock changes would go on calling a mode that has ended.
        _subscriptions.ForEach(subscription => subscription.Dispose());
        Bus.Publish(new PotionEffectInputModeEndedMessage(this));
    }

    /// <summary>The last one may be thrown away, or go into a pot.</summary>
    private void OnCountChanged()
    {
        // The message comes for other products too, so the held one's own count decides.
        if (product.Count < 1)
            Stop(InputModeStop.Cancel);
    }
}
