/*
 * Turns each decision into taps, drags and waits on the running game. Most acts follow one path:
 * the thing is brought into view and tapped, then its button is found by name, by TurnTo or
 * through PanelOf, with waits between for the screen to follow. A thing that still can't be tapped
 * after the view has moved to it ends the act with OutOfReach, which the caller has to expect. The
 * virtual acts are those that QuickHands can replace with direct calls; the others are built on
 * Touch, Tap and the like.
 */
using Engine;
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Tools;

/// <summary>Carries out what the <see cref="Chief"/> has decided, by real input alone.</summary>
internal partial class Hands(PlayedGame game)
{
    protected PlayedGame Game => game;

    protected IInputManager Modes => game.Get<IInputManager>();

    /// <summary>The pocket or the place for clothes that would take it, an empty one if there is any.</summary>
    public static IEmployeeInventorySlot? SlotFor(EmployeeDataProvider villager, IUserProduct product)
    {
        var (slots, categories) = (villager.Employee.Inventory!.Slots.ToArray(), product.ProductTemplate.Categories);
        // Clothes or tools with a slot type of their own go only there; the general pockets are
        // considered only when no such type exists among the slots.
        var hasOwnPlace = EquipmentManager.SlotTypeForCategoryExists(slots, categories);
        // False sorts before true, so an empty slot beats a filled one, and the earliest wins
        // among equals: of filled, empty, empty the second is returned. Without an unlocked slot
        // that fits, the result is null.
        return slots.Where(slot => !slot.Locked && (hasOwnPlace ? EquipmentManager.SlotSupportsCategories(slot, categories) : slot.IsGeneral())).MinBy(slot => slot.Equipment != null);
    }

    /// <summary>The green ticks, on the screen or off it.</summary>
    public IEnumerable<Pin> Ticks() => PinUIRenderManager.Instance is not { } pins ? []
        : (pins.PinLayer ?? pins.Object).AllBelow<Pin>(true).Where(pin => pin.Config is { IconName: "icon_finish", ShowOnScreen: true } config && pins.IsPinVisible(config));

    /// <summary>
    /// The column is waited for once and then kept, while its buttons are read again at each call.
    /// </summary>
    public IEnumerable<PendingRewardButton> Presents() => (_column ??= game.UntilShown<ActionButtons>()).Buttons.OfType<PendingRewardButton>();

    public virtual void Touch(GameEntity thing) => Tap(thing);

    public virtual void Collect(Pin tick)
    {
        // Tap moves the view only for a GameEntity. A pin has to be brought into view here, by way
        // of the entity it belongs to, and OutOfReach is thrown here for the same reason.
        LookAt(tick.Config!.PinProvider!.Entity);
        game.ClosePopups();
        if (!game.Within(3, () => game.CanTap(tick)))
            throw new OutOfReach(tick.Config.PinProvider.Entity);
        Tap(tick);
    }

    public virtual void Send(EmployeeDataProvider villager, IWorkerAssignmentModule job, IWorkingOption? shift)
    {
        // Both are cleared beforehand, as the back key that Uncover may press would otherwise come
        // between choosing the villager and choosing the job.
        Uncover(job.Owner, villager.Owner);
        Tap(villager);
        Tap(job.Owner);
        game.Wait(0.3f);
        // The menu of jobs doesn't have to appear. When it does, taming is taken as its second
        // entry and any other job as its first.
        if (game.World.Scenes.Find<EmployeeChooseJobMenu>() is { } jobs)
            Tap(jobs.Object.AllBelow<ContextMenuButton>()[job is IWorkingPlaceAssignment { WorkingPlace: TameModule } ? 1 : 0]);
        // Options count from 1 and buttons from 0, so option 2 taps button 1. Without a shift no
        // menu is waited for.
        if (shift != null)
            Tap(game.UntilShown<ChooseWorkingOptionMenu>().Object.AllBelow<ContextMenuButton>()[shift.Option - 1]);
    }

    // What it gives is the server's to say.
    public void Take(DecorationDataProvider giver)
    {
        Touch(giver.Owner);
        game.Save();
    }

    public void Pick(MaterialSupplierDataProvider supplier)
    {
        // Each tap goes through Touch, so a derived class that replaces Touch changes the picking
        // too.
        for (var tap = 0; tap < supplier.Template.ClicksNeeded; tap++)
            Touch(supplier.Owner);
    }

    public virtual void Strike(GameEntity thing)
    {
        Uncover(thing);
        Tap("EngerySpells/spell");
        // The spell button can lead into the love spell's mode; the toggle then has to switch to
        // lightning before the target is tapped.
        if (Modes.GetCurrentInputMode() is LoveSpellInputMode)
            Tap("lightning Toggle");
        Tap(thing);
        game.Wait(1.5f);
    }

    public virtual void Extend(ExtensionBuildingDataProvider gate)
    {
        Tap(PanelOf<ExtensionIngameInfo>(gate.Owner).FinishButton!);
        game.Save();
    }

    public virtual void MarkOut(VOConstructionPlan plan, Cell cell)
    {
        // Something new appears in the middle of the screen.
        game.LookAt(cell.X, cell.Y);
        do
        {
            // A popup can come between the tap and the window.
            Tap("Menu/build");
        }
        while (!game.Within(2, () => HasWindow));
        game.Wait(0.6f);
        game.ChoosePlan(plan.id);
        Tap("confirm");
    }

    public void Unpack(PendingRewardButton present, Cell cell)
    {
        game.LookAt(cell.X, cell.Y);
        Tap(present);
        game.Tap("=Yes");
        game.Wait(1);
        // A present that leaves the game in another input mode still waits for its place to be
        // confirmed; in the default mode there is nothing left to do.
        if (!Modes.IsDefaultInputMode())
            Tap("confirm");
    }

    public virtual void Start(ConstructionDataProvider site) => Tap(PanelOf<ConstructionIngameInfo>(site.Owner).StartButton!);

    public virtual void Make(BuildingDataProvider shop, IProductConversion recipe, int runs)
    {
        Tap(shop);
        TurnTo(recipe.Id + "/ButtonSelect");
        // The first run needs no increase: 3 runs take two taps here, and 1 run takes none.
        for (var chosen = 1; chosen < runs; chosen++)
            Tap(recipe.Id + "/ButtonIncrease");
        Tap(recipe.Id + "/ButtonSelect");
        game.Wait(1);
        Tap(PanelOf<ProductionIngameInfo>(shop.Owner).StartButton!);
    }

    public virtual void Think(BuildingDataProvider circle, IResearch research)
    {
        Tap(circle);
        TurnTo(research.Id + "/StartButton");
        Tap(research.Id + "/StartButton");
        game.Wait(1);
    }

    public virtual void Improve(BuildingDataProvider building, VOUpgradeTemplate stage)
    {
        Tap(building);
        game.Wait(1);
        Tap("UpgradeButton");
        game.Wait(1);
        // The card is chosen by its template, and First throws if no card shows this stage.
        Tap(game.World.Scenes.FindAll<UpgradeViewModel>().First(card => card.UpgradeInfo?.Template == stage).UpgradeButton!);
        game.Wait(1);
        Tap(PanelOf<UpgradeIngameInfo>(building.Owner).StartButton!);
    }

    public virtual void Marry(EmployeeDataProvider one, EmployeeDataProvider other, BuildingDataProvider home)
    {
        // The order counts: the heart is taken first, then the two villagers and last the home are
        // touched while its mode is on.
        TakeTheHeart([one.Owner, other.Owner, home.Owner]);
        foreach (var chosen in (GameEntity[])[one.Owner, other.Owner, home.Owner])
        {
            Touch(chosen);
            // The view moves on to who may be next: so soon, a tap there would be half of a double tap.
            game.Wait(Pointers.DoubleTapSeconds);
        }
    }

    public void Pen(AnimalDataProvider animal, EnclosureContainerModule pen)
    {
        // The animal is chosen first, and the pen touched after it is where it shall go.
        Touch(animal.Owner);
        Touch(pen.Owner);
    }

    public virtual void SetFree(AnimalDataProvider animal)
    {
        Tap(animal);
        Tap("FreeButton");
        game.Tap("=Yes");
    }

    protected virtual void TakeTheHeart(GameEntity[] targets)
    {
        // Uncovering may press the back key, which also leads out of input modes, so it has to be
        // over before the heart is taken.
        Uncover(targets);
        game.TakeTheHeart();
    }
}
