/*
 * Runs the charging cycle of a decoration in the park. Each simulation update brings up the
 * sparkle once the present is charged; a tap by the owner then collects it, or opens the info
 * panel while the wait lasts. Collect hands the work to a command, and Dispose sets IsGone, which
 * later callers check because a question may be answered after the decoration has left the park.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>A decoration. It charges, then sparkles, and a tap collects its present.</summary>
public class DecorationDataProvider
    : ParkObjectDataProvider<VODecorationTemplate, VODecoration>, ISimulationListener, IEntityClickedModule, IRemovable, IDisposable
{
    private readonly RewardSparkle _sparkle;

    public DecorationDataProvider(GameEntity owner, VODecorationTemplate template, VODecoration data, IMessageBus messageBus)
        : base(owner, template, data, GameEntityTypeDrask.DECORATIONS)
    {
        MessageBus = messageBus;
        CreateAction = "createDecoration";
        UpdateAction = "updateDecoration";
        RemovalAction = "removeDecoration";
        _sparkle = new RewardSparkle(owner);
    }

    public virtual bool Collectable => Data.IsCharged();

    public virtual bool AvoidContextMenuWhenHandled => true;

    public virtual Type? ContextMenu => null;

    /// <summary>It was thrown away or carried into the cave.</summary>
    public bool IsGone { get; private set; }

    protected IMessageBus MessageBus { get; }

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation() => CheckSparkle();

    public virtual void CheckSparkle()
    {
        // It only shows the sparkle; Collect is what hides it again.
        if (Collectable)
            _sparkle.Show();
    }

    public virtual bool EntityClicked(bool ownPark)
    {
        if (!ownPark)
            return false;
        // While it charges, the panel opens and Collect returns at its first check, so the two
        // calls can follow each other without another branch.
        if (!Collectable)
            MessageBus.Publish(new ShowIngameInfoMessage(this, typeof(DecorationIngameInfo), Owner, true, null));
        Collect();
        return true;
    }

    public void Collect()
    {
        // Being charged isn't enough: the sparkle must exist and the warehouse must have room,
        // otherwise the present stays for a later tap.
        if (!Collectable || !_sparkle.Exists || !Data.CheckWarehouseSpace())
            return;
        new CollectDecorationRewardCommand(this).Execute();
        _sparkle.Hide();
    }

    public override AbstractCommand CreateEntityCommand() => new CreateDecorationCommand(CreateAction, this, DefaultSound);

    public virtual RemovableResult Removable() => RemovableResult.Removable;

    public override void CommitEntityRemoval()
    {
        // A confirmation can arrive after Dispose; the base removal must not run for a decoration
        // that has already gone.
        if (!IsGone)
            base.CommitEntityRemoval();
    }

    /// <summary>An answer has changed the record, which may have been carried into the cave meanwhile.</summary>
    public void UpdateCaveCopy()
    {
        foreach (var store in ICaveStore.All)
            store.SetNextRewards(Data.id, Data);
    }

    public virtual void Dispose()
    {
        IsGone = true;
        _sparkle.Dispose();
        GC.SuppressFinalize(this);
    }
}
