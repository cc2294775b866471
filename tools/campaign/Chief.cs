/*
 * Plays one visit as a series of turns. Each call of Act tidies up, takes a fresh look at the
 * village, and tries the possible deeds from the most to the least pressing until one returns
 * true. That result means that the turn is used, not that the deed succeeded. All deeds run
 * through Do, which reports them, remembers what was out of reach and lets the right amount of
 * time pass. The hands, the slowness and the pause are set anew by Act, while _hidden, _sent and
 * _tooLarge last from turn to turn.
 */
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Tools;

/// <summary>The sensible player for one visit: looks, wishes, and does the most pressing thing with whichever hands it is given.</summary>
internal sealed partial class Chief(PlayedGame game)
{
    // Of a decoration.
    private const int LargestPresent = 20;

    private readonly Lore _lore = new(game);
    /// <summary>
    /// Until when something that was out of reach is left alone.
    /// </summary>
    private readonly Dictionary<GameEntity, DateTime> _hidden = [];
    /// <summary>
    /// Nothing here takes an id out again, so what found no room once isn't tried again by this
    /// Chief.
    /// </summary>
    private readonly HashSet<string> _tooLarge = [];
    /// <summary>
    /// Look replaces this and _wishes together. Until its first call both are null, so nothing may
    /// read them before Act or Describe.
    /// </summary>
    private Survey _village = null!;
    private Wishes _wishes = null!;
    private Hands _hands = null!;
    private TimeSpan? _pause;
    private double _slowness;

    public Action<string>? Tell { get; init; }

    /// <summary>Where something was got or finished last.</summary>
    public string? Place { get; private set; }

    /// <summary>How many times that was, anywhere.</summary>
    public int Errands { get; private set; }

    /// <summary>What other things have taken, and the next deeds make good.</summary>
    public double SecondsLate { get; set; }

    private bool IsLeaving => _pause != null;

    /// <summary>Does one thing, or waits a little if there is none.</summary>
    /// <param name="slowness">How many times longer than it needs to each thing takes.</param>
    /// <param name="pause">The time until the next visit, if this one is about to end.</param>
    public void Act(Hands hands, double slowness, TimeSpan? pause)
    {
        (_hands, _slowness, _pause) = (hands, slowness, pause);
        // Tidying comes before the look, so that the survey shows the village as the tidying
        // leaves it.
        hands.Tidy();
        Look();
        // The order is the priority. The first true ends the chain, so at most one of these acts
        // on what the look found, and the next turn starts from a new one.
        var hasActed = Collect() || Unpack() || Settle() || Marry() || HandOut() || Eat() || Extend() || Pen() || Staff() || GiveUpPlans() || Build() || Think() || Improve() || Make()
            || Sow() || Enjoy() || Tend() || Tame() || Hunt() || Gather() || FillWorkshops() || Pray();
        if (!hasActed)
            hands.Idle();
    }

    /// <summary>Waits until all who were sent have arrived.</summary>
    public void Leave(Hands hands)
    {
        // Gives up after 60 rounds, so a villager who never arrives can't hold up the end of the
        // visit.
        for (var waits = 0; waits < 60 && game.Villagers.Any(villager => villager.WalkingToAssignment); waits++)
            game.Hurry(2);
        hands.Tidy();
    }

    public string Describe()
    {
        Look();
        // Takes each key to begin with "product_" and cuts that off.
        static string Of(IEnumerable<KeyValuePair<string, int>> goods) => string.Join(' ', goods.Select(heap => $"{heap.Key["product_".Length..]}:{heap.Value}"));
        return $"""
            Level {_village.Level}, food {_village.Food:0}/{_village.MaxFood}, energy {_village.Energy.Energy:0}/{_village.Energy.MaxEnergy}, basket {_village.Used}/{_village.Space}
              {_village.People.Length} villagers: {_village.People.Count(villager => villager.IsWorking)} at work, {_village.People.Count(Survey.IsHomeless)} without a home
              quests: {string.Join(", ", _village.Quests.Select(quest => $"{quest.StoryTaskId} {quest.TaskEvaluator!.ProgressText}"))}
              lacking: {Of(_wishes.Lacking)}
              in the basket: {Of(_village.Goods.Select(heap => KeyValuePair.Create(heap.Key, heap.Value.Count)))}
            """;
    }

    private void Look()
    {
        // The wishes are worked out from the survey, so it has to come first.
        _village = new Survey(game, _lore);
        _wishes = new Wishes(_lore, _village);
        // The keys are copied before the loop because it removes entries.
        foreach (var arrived in _sent.Keys.Where(villager => !villager.WalkingToAssignment).ToArray())
            _sent.Remove(arrived);
    }

    /// <param name="seconds">What it takes a practised player.</param>
    /// <param name="place">Where something is got or finished by it.</param>
    private bool Do(string what, double seconds, Action deed, string? place = null)
    {
        // Place and Errands are set before the deed, so they count an attempt that then turns out
        // to be out of reach.
        Tell?.Invoke(what);
        (Place, Errands) = place == null ? (Place, Errands) : (place, Errands + 1);
        var start = game.Now;
        try
        {
            deed();
        }
        catch (OutOfReach hidden)
        {
            Tell?.Invoke($"can't get at {new Target(hidden.Thing)}");
            // Hidden for a minute of game time, so that the next turns choose something else and
            // don't try the same in vain. The turn still counts as used.
            _hidden[hidden.Thing] = game.Now.AddMinutes(1);
        }
        // What the deed itself took of the game's time is part of its length: 4 seconds at
        // slowness 1.5 make 6, and if 1 has passed, 5 are left.
        var left = (seconds * _slowness) - (game.Now - start).TotalSeconds;
        // Lateness is made good only out of time that is left: with 5 left and 2 late, 3 are
        // lingered and nothing stays owed. If the deed took too long, the lateness stays as it is.
        var caughtUp = Math.Clamp(SecondsLate, 0, Math.Max(0, left));
        SecondsLate -= caughtUp;
        _hands.Linger(left - caughtUp);
        return true;
    }

    /// <summary>
    /// A thing that isn't listed gives the earliest possible date and so isn't hidden.
    /// </summary>
    private bool IsHidden(GameEntity thing) => _hidden.GetValueOrDefault(thing) > game.Now;

    private bool Collect()
    {
        // Room for the whole yield comes first. If something must go for it, that is this turn's
        // deed, and the collecting follows in a later one.
        if (_hands.Ticks().FirstOrDefault(pin => !IsHidden(pin.Config!.PinProvider!.Entity)) is { Config.PinProvider.Entity: { } place } tick)
            return MakeRoom(YieldOf(place)) || Do($"collects at {new Target(place)}", 2, () => _hands.Collect(tick), QuestArrows.PlaceOf(place));
        return _village.Used + LargestPresent <= _village.Space
            && _village.All<DecorationDataProvider>().FirstOrDefault(thing => thing is { Collectable: true, Template.DecorationType: DecorationType.Object }) is { } giver
            && Do($"takes the present of {giver.Template.id}", 1, () => _hands.Take(giver), QuestArrows.PlaceOf(giver.Owner));
    }

    /// <summary>
    /// Takes the first answer that isn't null. The cast to int? matters: Max over no yield places
    /// then gives null and the next kind is tried, where a plain int would throw. A place of no
    /// known kind gives 0, for which no room is made.
    /// </summary>
    private static int YieldOf(GameEntity place) =>
        place.GetModule<MaterialSupplierDataProvider>()?.GetWorkerYield().Sum(heap => heap.Count)
        ?? place.GetModule<FieldDataProvider>()?.GetHarvest().Sum(heap => heap.Count)
        ?? place.GetModules<AnimalYieldPlace>().Max(job => (int?)job.GetCurrentDrop().Sum(heap => heap.Amount))
        ?? (place.GetModule<Workshops.ProductionSlotModule>() is { } batch ? batch.ProductResults.Sum(result => result.Quantity) * batch.Slot.Quantity : (int?)null)
        ?? (place.GetModule<Park.BuildingDataProvider>() is { IsPraying: true } ? 10 : 0);

    /// <summary>Throws away some of what there is most of, unless that much fits.</summary>
    private bool MakeRoom(int needed)
    {
        // False means that there is enough room and the caller may go on; true means that the turn
        // went into making some.
        if (needed == 0 || _village.Used + needed <= _village.Space)
            return false;
        if (_village.Stock(Wishes.Shard) >= 10 && !_wishes.Kept.ContainsKey(Wishes.Shard))
            return Do("turns shards into a crystal", 2, () => _hands.Convert(_village.Goods[Wishes.Shard]));
        // Looks for what is missed least. Seeds count 10 less, so 25 spare seeds rank like 15 of
        // something else, and a hundredth of the heap's size mostly just settles ties.
        var heap = _village.Goods.Values.Where(heap => !_lore.Is(heap.ProductId, ProductCategory.IgnoreWarehouseSpace))
            .MaxBy(heap => _wishes.Spare(heap.ProductId) - (_lore.Is(heap.ProductId, ProductCategory.Seed) ? 10 : 0) + (heap.Count / 100.0))!;
        // Half of the heap, rounded up: 4 of 7, and 1 of 1. If that isn't enough, the next turn
        // takes more.
        var amount = (heap.Count + 1) / 2;
        // The altar gets it if it can; only otherwise is it thrown away.
        return Sacrifice(heap, amount) || Do($"throws away {amount} {heap.ProductId}", 4, () => _hands.ThrowAway(heap, amount));
    }

    private bool Unpack() => _hands.Presents().Any(present =>
        present.Data.Params.Values.First() is var id && RoomFor(id) is { } cell && Do($"unpacks {id}", 4, () => _hands.Unpack(present, cell)));

    private Cell? RoomFor(string id)
    {
        // A search that failed isn't repeated. Add is true only the first time, so the lack of
        // room is also told only once.
        var cell = _tooLarge.Contains(id) ? null : new BuildingGround(game).Find(id);
        if (cell == null && _tooLarge.Add(id))
            Tell?.Invoke($"finds no room for {id}");
        return cell;
    }

    /// <summary>
    /// A home that somebody is already walking to counts as taken, though it still looks empty.
    /// </summary>
    private bool Settle() =>
        _village.People.FirstOrDefault(villager => IsFree(villager) && Survey.IsHomeless(villager)) is { } newcomer
        && _village.Homes.FirstOrDefault(home => home.IsEmpty() && !_sent.ContainsValue(home)) is { } empty && Send(newcomer, empty);

    private bool Marry()
    {
        if (!_village.IsUnlocked("spell_love"))
            return false;
        var tribe = game.Get<IEmployeeManager>();
        // The homeless come first, so that a marriage also gives them a roof.
        var singles = tribe.GetSingles(false).Select(single => single.GetModule<EmployeeDataProvider>()!)
            .Where(single => single.Employee.LifePhase == LifePhase.ADULT && !single.WalkingToAssignment && !IsHidden(single.Owner)).OrderByDescending(Survey.IsHomeless).ToArray();
        foreach (var one in singles)
        {
            foreach (var other in tribe.GetPossiblePartners(one, singles.Select(single => single.Owner)).Select(partner => partner.GetModule<EmployeeDataProvider>()!))
            {
                // The home of either partner goes before an empty one. A new home must have no
                // adults, and nobody may be on the way to it.
                var home = one.GetLivingPlace() ?? other.GetLivingPlace() ?? _village.Homes.FirstOrDefault(home => !home.AdultsInLivingPlace().Any() && !_sent.ContainsValue(home))?.Building;
                if (home != null)
                    return Do("casts love", 6, () => _hands.Marry(one, other, home));
            }
        }
        return false;
    }

    private bool HandOut()
    {
        foreach (var product in _wishes.HandOut.Where(product => _village.Stock(product) > 0))
        {
            // Nobody gets a second piece of the same kind, and those in the lowest phase of life
            // get none.
            var takers = _village.People.Where(villager => IsFree(villager) && villager.Employee.LifePhase > 1 && villager.Employee.GetEquipment().All(held => held.EquipmentId != product));
            if (takers.FirstOrDefault(villager => Hands.SlotFor(villager, _village.Goods[product]) != null) is { } taker)
                return Give(taker, product);
        }
        return false;
    }

    /// <summary>
    /// If room has to be made first, the product isn't handed over in this turn.
    /// </summary>
    private bool Give(EmployeeDataProvider villager, string product) =>
        MakeRoom(1) || Do($"hands out {product}", 4, () => _hands.Give(villager, _village.Goods[product]), QuestArrows.Basket);

    // A heap that is dropped on the bar is eaten until the bar is full, also what was meant for a recipe.
    private bool Eat()
    {
        var (food, most) = (_village.Food, _village.MaxFood);
        // At level 5 with a bar of 100 they eat below 35, before a pause below 60, or earlier if a
        // wish needs more food. One less than the maximum is the highest limit, so a full bar is
        // never topped up.
        if (food >= Math.Min(most - 1, Math.Max(_wishes.Food, IsLeaving ? most * 0.6f : 25 + (2 * _village.Level))))
            return false;
        // True if the meal would go into what is reserved. With 30 missing and a food value of 4,
        // 8 pieces would be eaten; if only 5 are spare, the heap is held back.
        bool IsSpared(IUserProduct heap) => Math.Min(heap.Count, Math.Ceiling((most - food) / _lore.FoodValue(heap.ProductId))) > _wishes.Spare(heap.ProductId);
        // Below 15 food, reserved heaps are allowed too, but they sort behind the others. Within
        // each group the heap with the most food in it comes first.
        var meal = _village.Goods.Values.Where(heap => _lore.FoodValue(heap.ProductId) > 0 && (food < 15 || !IsSpared(heap)))
            .OrderBy(IsSpared).ThenByDescending(heap => heap.Count * _lore.FoodValue(heap.ProductId)).FirstOrDefault();
        return meal != null && Do($"eats {meal.ProductId}", 3, () => _hands.Eat(meal), QuestArrows.Basket);
    }

    private bool Extend()
    {
        foreach (var gate in _wishes.Lands)
        {
            // A gate takes two turns: it is charged with energy, and a later turn pays its cost in
            // goods. A gate that can't be helped now doesn't block those after it.
            if (!gate.Data.charged && _village.Energy.Energy >= gate.EnergyNeeded)
                return Do($"charges the way to {gate.Extension!.id}", 4, () => _hands.Strike(gate.Owner), QuestArrows.PlaceOf(gate.Owner));
            if (gate.Data.charged && gate.Extension!.Cost.All(cost => _village.Stock(cost.ProductId) >= cost.Quantity))
                return Do($"opens {gate.Extension.id}", 8, () => _hands.Extend(gate), QuestArrows.PlaceOf(gate.Owner));
        }
        return false;
    }

    private bool Pen()
    {
        // Animals are set free before others are penned, so that a place given up can be used by
        // the next.
        if (_wishes.SetFree is [var leaver, ..])
            return Do($"sets a {leaver.Template.id} free", 4, () => _hands.SetFree(leaver));
        foreach (var animal in _village.Animals.Where(animal => animal.Data is { Tamed: true, InEnclosure: false }))
        {
            // A tamed animal for which there is no pen is passed over, and the next one is tried.
            if (_village.PenFor(animal) is { } pen)
                return Do($"pens a {animal.Template.id}", 3, () => _hands.Pen(animal, pen), QuestArrows.PlaceOf(animal.Owner));
        }
        return false;
    }
}
