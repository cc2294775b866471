/*
 * Three ways lead to a harvest here, each starting its own command: EnergyUsed for lightning,
 * UsePlayerHelp for finished tapping and CommitPinAction for a tapped pin. Allows decides for the
 * first two whether they are open, and ShowCantHelpCause tells the player why tapping is not.
 * HarvestingWithEnergy is shared by these checks and closes both ways once lightning has struck.
 */
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Decides whether a supplier can be harvested by lightning, by hand, or from its worker, and starts that.</summary>
public class HarvestMaterialSupplierModule(MaterialSupplierDataProvider supplier, IProductManager productManager, IEvoLevelProvider evoLevelProvider)
    : IGameEntityModule, IEnergyUser, IPlayerHelpTarget, IPinActionHandler
{
    private const string Clicking = "clicking";

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>From the strike until the goods fly out.</summary>
    public bool HarvestingWithEnergy { get; set; }

    /// <summary>
    /// Covers all quarries that are left: 5 mana per quarry, 3 quarries and a factor of 1 make 15.
    /// </summary>
    public virtual float EnergyNeeded => supplier.Template.NeededManaPerQuarry * supplier.QuarriesLeft * WorkingOption.GetManaFactor(supplier.Data.WorkingOption);

    /// <summary>
    /// Checked with the worker's yield, while PlayerMayHelp uses the tap yield, so a nearly full
    /// warehouse may have room for one and not for the other.
    /// </summary>
    public virtual UseEnergyAllowance MayUseEnergy => Allows(supplier.GetWorkerYield());

    public virtual EnergyEffects UsageEffect => EnergyEffects.Hammer;

    public virtual int RequiredEvoLevel => supplier.Template.Evolevel;

    public virtual bool PlayerMayHelp => Allows(supplier.GetTapYield()) == UseEnergyAllowance.Allowed;

    public virtual int ClicksNeeded => supplier.Template.ClicksNeeded;

    public virtual int ClickDuration => supplier.Template.ClickDuration;

    public virtual string InfoText => FormattableString.Invariant($"{supplier.QuarriesLeft}");

    public virtual void EnergyUsed(float energyBefore, float energyNeeded)
    {
        // The flag keeps a second strike from harvesting again, and it is set before the command
        // runs. Quarries and room are checked here too, since this method doesn't ask
        // MayUseEnergy.
        if (HarvestingWithEnergy || supplier.QuarriesLeft < 1 || !productManager.HasWarehouseSpace(supplier.GetWorkerYield()))
            return;
        HarvestingWithEnergy = true;
        new HarvestMaterialSupplierWithEnergyCommand(supplier, energyBefore, energyNeeded).Execute();
    }

    public virtual void PlaySoundEffect()
    {
    }

    public virtual void OnEnergyClick() => OnPlayerHelpClick();

    /// <summary>
    /// Gives the first reason that fits: no room, a worker on his way, nobody at work, or work that
    /// is done. While work is still running, nothing is said.
    /// </summary>
    public virtual void ShowCantHelpCause()
    {
        if (HarvestingWithEnergy)
            return;
        var drop = supplier.GetTapYield();
        if (Allows(drop) == UseEnergyAllowance.WarehouseFull)
            productManager.ShowNoSpaceLeftMessage(drop);
        else if (supplier.IsWorkerWalking)
            Say(Loca.Get("info_worker_coming"));
        else if (supplier.CompletionTime is not { } end)
            AskForVillager();
        else if (end.GetRemainingSeconds() <= 0)
            Say(Loca.Get("work_ready"));
    }

    public virtual void UsePlayerHelp()
    {
        if (productManager.HasWarehouseSpace(supplier.GetTapYield()))
            new HarvestMaterialSupplierWithoutEnergyCommand(supplier).Execute();
    }

    public virtual void PlayHelpSoundEffect()
    {
    }

    // Each tap shakes it, also in the middle of a shake; one that is worked at keeps its state.
    public virtual void OnPlayerHelpClick()
    {
        // A state that is already on can't be entered anew, so the shake is triggered directly;
        // otherwise the clicking state is set, if the renderer has one.
        if (Owner.Renderer.State is Clicking or "working")
            (Owner.Renderer as MeshRenderModule)?.PrefabInstance?.GetBelow<SupplierShake>()?.Blow();
        else if (Owner.Renderer.HasState(Clicking))
            Owner.Renderer.State = Clicking;
    }

    public virtual void CommitPinAction(PinConfig pinConfig)
    {
        // With no quarries left a tapped pin does nothing, and without room the harvest command
        // isn't started.
        if (!supplier.Pins.Tapped(pinConfig) || supplier.QuarriesLeft < 1)
            return;
        if (productManager.CheckWarehouseSpace(supplier.GetWorkerYield()))
            new HarvestMaterialSupplierCommand(supplier).Execute();
    }

    /// <summary>With the tool that he needs, or when the tribe will learn of one.</summary>
    private void AskForVillager()
    {
        // Sorted by level, so the first tool is the earliest to be had. With tools of levels 3 and
        // 7, a tribe at level 2 is told to wait for 3, and at level 3 that it needs a villager.
        // Without tools, or while the level is unknown, the villager text is used as well.
        var tools = ServiceLocator.Get<IEquipmentManager>().GetEquipmentForActivityTypes(supplier.Template.ActivityTypes).Select(tool => tool.ProductTemplate).OrderBy(tool => tool.EvoLevel).ToArray();
        var text = tools is [{ EvoLevel: var level }, ..] && evoLevelProvider.EvoLevel?.Level < level
            ? Loca.Get("supplier_later", "level", level.ToString(CultureInfo.InvariantCulture))
            : Loca.Get("supplier_needs_villager");
        Say(text, tools is [var first, ..] ? ProductUtils.GetSprite(first) : null);
    }

    /// <summary>
    /// Stays silent on an entity without a PlayerHelpModule.
    /// </summary>
    private void Say(string text, Sprite? icon = null) => Owner.GetModule<PlayerHelpModule>()?.Say(text, icon);

    /// <summary>
    /// The order decides which reason wins: with work assigned and a full warehouse the answer is
    /// WorkerAssigned. A completion time counts even when it has passed, as the goods are then
    /// still to be collected from the worker. Less than 1 mana per quarry rules out tapping as well
    /// as lightning. An unknown tribe level doesn't block, because comparing null gives false.
    /// </summary>
    private UseEnergyAllowance Allows(List<ProductCount> drop) =>
        HarvestingWithEnergy || supplier.Template.NeededManaPerQuarry < 1 ? UseEnergyAllowance.DefaultNotAllowed
        : supplier.CompletionTime != null ? UseEnergyAllowance.WorkerAssigned
        : !productManager.HasWarehouseSpace(drop) ? UseEnergyAllowance.WarehouseFull
        : evoLevelProvider.EvoLevel?.Level < RequiredEvoLevel ? UseEnergyAllowance.HigherEvoRequired
        : supplier.QuarriesLeft > 0 ? UseEnergyAllowance.Allowed : UseEnergyAllowance.DefaultNotAllowed;
}
