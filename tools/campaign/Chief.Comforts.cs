/*
 * Spends what the village can do without, one small luxury per call. Enjoy tries the methods below
 * in a fixed order and stops at the first that returns true, which means its turn went into one
 * deed run through Do. What may be used comes from the _wishes of the current look, so goods that
 * a wish still needs stay in the basket. Mending and offering take several calls: a worn piece is
 * first taken back and later hung on the bench, and the altar's bowl is filled before a wish is
 * paid from it.
 */
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Rules;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Tools;

// What no quest waits for: skills, clothes and their colours, paintings, potions, mending, and gifts for the sky.
internal sealed partial class Chief
{
    private const string Bench = "building_repair_bench";

    // Of a new piece.
    private const float Worn = 0.4f;

    /// <summary>
    /// Kept back of each heap when the altar is fed without need: with 75 to spare, 45 may go.
    /// </summary>
    private const int Surplus = 30;

    /// <summary>
    /// FillWorkshops keeps one of each of these in stock, where it would otherwise make nothing but
    /// staples.
    /// </summary>
    private static readonly ProductCategory[] _treats = [ProductCategory.Potion, ProductCategory.Dye, ProductCategory.PaintingBox, ProductCategory.Clothing];

    // Some clothes suit not everybody.
    private readonly HashSet<(EmployeeDataProvider, string)> _offered = [];

    /// <summary>
    /// The first building with at least one slot for sacrifices, so whoever gets one may look at
    /// slot 0.
    /// </summary>
    private BuildingDataProvider? Altar => _village.Buildings.FirstOrDefault(building => building.Data.sacrifice_slots is { Count: > 0 });

    /// <summary>
    /// The share that is left, not the share that is gone: a piece at 0.3 is due for mending, a new
    /// one gives 1. No piece, or a kind without durability, counts as 1 and so never falls below
    /// Worn.
    /// </summary>
    private static float Wear(IEquipment? piece) => piece?.Template is { Durability: > 0 } kind ? piece.Durability / kind.Durability : 1;

    // Nothing of it comes in the hour that goes by real input.
    private bool Enjoy() => _hands is QuickHands && (Learn() || Paint() || Mend() || Dress() || Dye() || Drink() || Pour() || (IsLeaving && (Sacrifice() || Wish())));

    private bool IsTreat(IProductConversion recipe) => _treats.Any(kind => _lore.Is(recipe.ProductId, kind));

    /// <summary>
    /// The array is filled before anything is done with it, so a deed that changes the basket can't
    /// disturb the loop over it.
    /// </summary>
    private IEnumerable<IUserProduct> Spare(ProductCategory kind) => _village.Goods.Values.Where(heap => _lore.Is(heap.ProductId, kind) && _wishes.Spare(heap.ProductId) > 0).ToArray();

    /// <summary>Everybody gets good at a thing of their own.</summary>
    private bool Learn()
    {
        var skills = game.Get<IEmployeeManager>().GetSkillTemplates();
        // The number is the place among all the people, counted before the filter, so it doesn't
        // shift when somebody else gains or lacks points.
        foreach (var (number, villager) in _village.People.Index().Where(one => one.Item.Employee.Experience.Points > 0 && EmployeeDeathModule.Lives(one.Item.Owner)))
        {
            // A skill not learnt yet counts as level 0, so the first lesson asks for level 1.
            int LevelOf(VOSkillTemplate skill) => villager.Employee.Skills.FirstOrDefault(own => own.Template == skill)?.Level ?? 0;
            // Turns the list so that it begins at another skill for each neighbour: with 4 skills,
            // villager 5 gets 1, 2, 3, 0.
            var order = Enumerable.Range(number, skills.Count).Select(place => skills[place % skills.Count]);
            // MaxBy keeps the first of equals. A beginner therefore takes the first skill of the
            // turned list, stays with it until MaxLevel, and only then goes on to the next. With
            // everything at its maximum there is no choice, and the next villager is looked at.
            if (order.Where(skill => LevelOf(skill) < skill.MaxLevel).MaxBy(LevelOf) is { } chosen)
                return Do($"teaches {chosen.Id}", 5, () => new ImproveSkillsCommand([new DummySkill { Template = chosen, Level = LevelOf(chosen) + 1 }], villager, 1).Execute());
        }
        return false;
    }

    private bool Paint()
    {
        var paintings = game.Get<IPaintingsManager>();
        // A part whose painting isn't found gives null here, which compares as false, so its box
        // is passed over like one of too high a level.
        if (paintings.GetPaintingBoxes().Find(box => paintings.GetPaintingTemplateForPart(box.PartId)?.EvoLevel <= _village.Level) is not { } box)
            return false;
        return paintings.PartUsable(box.PartId)
            ? Do($"paints {box.PartId}", 5, () => paintings.AddPaintingPartToPainting(box.PaintingBoxId, box.PartId))
            : Do($"trades {box.PartId} in", 5, () => paintings.RecyclePaintingBox(box.PaintingBoxId, box.PartId));
    }

    private bool Dress()
    {
        var free = _village.People.Where(villager => IsFree(villager) && villager.Employee.LifePhase > 1).ToArray();
        foreach (var piece in Spare(ProductCategory.Clothing))
        {
            var kind = piece.GetExtensionData<IEquipment>().Clothing()?.ClothingType;
            // An empty slot isn't enough: somebody who already wears clothing of the same type in
            // any slot is left out.
            bool Lacks(EmployeeDataProvider villager) => Hands.SlotFor(villager, piece) is { Equipment: null } place && place.IsForClothing()
                && villager.Employee.Inventory!.Slots.All(slot => slot.Equipment.Clothing()?.ClothingType != kind);
            // Add is false for a pair that was offered before, so nobody is chosen twice for the
            // same product. It stands after Lacks so that only somebody who could wear the piece
            // uses up the offer.
            if (Array.Find(free, villager => Lacks(villager) && _offered.Add((villager, piece.ProductId))) is { } taker)
                return Give(taker, piece.ProductId);
        }
        return false;
    }

    /// <summary>
    /// Only uncoloured slots count, so a colour is never painted over. If none is found the pair is
    /// empty, and the pattern on the wearer fails.
    /// </summary>
    private bool Dye() => Spare(ProductCategory.Dye).FirstOrDefault() is { } dye
        && _village.People.SelectMany(villager => villager.Employee.Inventory!.Slots, (villager, slot) => (villager, slot))
            .FirstOrDefault(worn => worn.slot.DyeColor == DyeColor.None && DyeManager.TakesColour(worn.slot)) is ({ } wearer, var place)
        && Do($"colours {place.Equipment!.EquipmentId} with {dye.ProductId}", 5,
            () => game.Get<IDyeManager>().AssignDyeToSlot(place, dye.ProductTemplate.GetExtensionData<IDyeTemplate>()!, wearer.Employee));

    /// <summary>
    /// The whole gain must fit: at 80 of 100 a potion of 20 is drunk and one of 25 is kept.
    /// </summary>
    private bool Drink() => Spare(ProductCategory.Potion).FirstOrDefault(potion => PotionRules.EnergyOf(potion.ProductTemplate).Sum() is > 0 and var gain
            && _village.Energy.Energy + gain <= _village.Energy.MaxEnergy) is { } drink
        && Do($"drinks {drink.ProductId}", 3, () => game.Get<IPotionManager>().UsePotion(drink, null));

    /// <summary>Over the job that would last longest.</summary>
    private bool Pour()
    {
        var potions = game.Get<IPotionManager>();
        foreach (var potion in Spare(ProductCategory.Potion).Where(_ => IsLeaving))
        {
            var effects = potion.ProductTemplate.GetExtensionData<IPotionEffects>()!;
            // Max passes over jobs without a remaining time. A target with no time at all loses to
            // any that has one, but is still taken if there is nothing better.
            if (potions.GetValidPotionTargets(effects).MaxBy(place => place.GetModules<IWorkingPlace>().Max(job => job.WorkingPlaceData?.CompletionTime?.GetRemainingSeconds())) is { } job)
                return Do($"pours {potion.ProductId} over {new Target(job)}", 4, () => potions.CheckAndApplyPotionHandlers(effects, job, potion));
        }
        return false;
    }

    private bool Mend()
    {
        // Only the first slot of the first bench is used, and only while nothing is planned or
        // running in it.
        if (_village.Own(Bench).FirstOrDefault() is not { Data.repair_slots: [{ Started: false, CompletionTime: null } slot, ..] } bench || !Survey.IsIdle(bench))
            return false;
        var recipes = game.Get<IRepairManager>().GetRepairingsForBuilding(Bench).Where(recipe =>
            recipe.Evolevel <= _village.Level && recipe.UpgradeStage <= bench.UpgradeStage && recipe.ProductSources.All(source => _wishes.Spare(source.Product!.Id) >= source.Quantity)).ToArray();
        // The piece can't be null behind the first test, because Wear gives 1 for null.
        IRepairing? RecipeFor(IEquipment? piece) => Wear(piece) < Worn ? Array.Find(recipes, recipe => recipe.EquipmentId == piece!.EquipmentId) : null;
        if (_village.Goods.Values.FirstOrDefault(heap => RecipeFor(heap.GetExtensionData<IEquipment>()) != null) is { } worn)
            return Do($"hangs {worn.ProductId} on the mending bench", 8, () =>
            {
                // The order matters: planning and starting are told only the slot and the bench,
                // so the piece and its recipe have to be in the slot by then.
                new AddEquipmentToRepairSlotCommand(slot, RecipeFor(worn.GetExtensionData<IEquipment>())!, bench, worn, slot.EquipmentSlots.Find(hook => !hook.Locked)!).Execute();
                new PlanRepairingCommand(slot, bench).Execute();
                game.Get<IRepairManager>().StartRepairing(slot, bench.Owner);
            });
        // With nothing to mend in the basket, a free villager gives up a worn piece, but only one
        // that could be mended right now. A later call finds it in the basket and hangs it up.
        var held = _village.People.Where(IsFree).SelectMany(villager => villager.Employee.Inventory!.Slots, (villager, pocket) => (villager, pocket));
        return held.FirstOrDefault(one => RecipeFor(one.pocket.Equipment) != null) is ({ } holder, var place)
            && (MakeRoom(1) || Do($"takes back a worn {place.Equipment!.EquipmentId}", 3, () => _hands.TakeBack(holder, place)));
    }

    private bool Sacrifice() => _village.Goods.Values.Where(heap => _wishes.Spare(heap.ProductId) > Surplus).MaxBy(heap => _wishes.Spare(heap.ProductId)) is { } heap
        && Sacrifice(heap, _wishes.Spare(heap.ProductId) - Surplus);

    /// <summary>Puts at most so many into the altar's bowl.</summary>
    private bool Sacrifice(IUserProduct heap, int amount)
    {
        // MakeRoom comes here too, with an amount of its own choosing. Products worth less than 1
        // are refused before their value becomes a divisor.
        if (Altar is not { Data: { } altar } || heap.ProductTemplate.SacrificeValue < 1 || altar.sacrifice_slots![0].Started)
            return false;
        // With 72 of 100 in the bowl and a value of 4 each, 7 pieces fit, even if 10 are offered.
        // A full bowl gives 0, and the caller has to find another way.
        var fitting = Math.Min(amount, (altar.sacrifice_space - altar.sacrifice_current) / heap.ProductTemplate.SacrificeValue);
        return fitting > 0 && Do($"gives {fitting} {heap.ProductId} to the sky", 6, () => new SacrificeProductsCommand(heap.ProductTemplate, fitting, altar).Execute());
    }

    private bool Wish()
    {
        if (Altar is not { Data.sacrifice_slots: [{ Started: false } slot, ..] } altar)
            return false;
        var wishes = game.Get<ISacrificeManager>();
        // The dearest wish that the bowl can pay: with 50 in it and wishes at 20, 40 and 60, the
        // one at 40. Wishes that cost premium currency are left out.
        var dearest = wishes.GetSacrificesForBuilding(altar.Template.id).Where(wish => wish.SacrificeCurrencyPremium == 0 && wish.Evolevel <= _village.Level
            && wish.UpgradeStage <= altar.UpgradeStage && wish.SacrificeReduce <= altar.Data.sacrifice_current).MaxBy(wish => wish.SacrificeReduce);
        return dearest != null && Do($"asks for {dearest.Id}", 6, () => wishes.StartSacrifice(slot, dearest, 1, altar.Owner));
    }
}
