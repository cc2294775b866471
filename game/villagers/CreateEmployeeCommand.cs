/*
 * Brings one newcomer into the own park. ExecuteCommand builds the record, chooses colours and
 * body parts by what the tribe already wears, counts the newcomer in the park data, then creates
 * the entity and hands the record to the employee manager. The other methods share that record
 * through NewEmployee, so AddTransferData and the delayed popup depend on ExecuteCommand having
 * run. A family info makes the newcomer that family's baby in name and sex; without one the
 * manager decides both.
 */
using System.Collections;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Villagers;

/// <summary>
/// Somebody new joins the tribe. Everything about a newcomer is decided here, by what the tribe lacks; the server keeps it.
/// </summary>
public class CreateEmployeeCommand(uint lifePhase, WorkerType workerType, VOFamilyInfo? familyInfo) : AbstractCommand
{
    private const float SecondsToPopup = 1;

    // Whoever will soon be gone doesn't count.
    private readonly IEnumerable<IEmployee> _currentEmployees = Manager.GetEmployees().Where(villager => villager.LifePhase != LifePhase.ELDER);

    public override string CommandName => "createEmployee";

    /// <summary>None: where newcomers arrive.</summary>
    public Cell? SpawnAtCell { get; set; }

    /// <summary>
    /// Null until ExecuteCommand has set it, despite the non-nullable type.
    /// </summary>
    protected VOEmployee NewEmployee { get; private set; } = null!;

    protected static IInstanceManager Parks => ServiceLocator.Get<IInstanceManager>();

    /// <summary>
    /// Static because the initializer of _currentEmployees uses it, and field initializers can't
    /// reach instance members.
    /// </summary>
    private static IEmployeeManager Manager => ServiceLocator.Get<IEmployeeManager>();

    protected override void ExecuteCommand()
    {
        NewEmployee = CreateRecord();
        NewEmployee.Colors = DetermineColors();
        // Colours and parts are set before the factory below is given the record. The newcomer
        // isn't in the manager's list yet, so its own looks don't weigh in the choice.
        NewEmployee.Parts = BodyPartDefinition.ChooseParts(Manager.GetBodyPartDefinitions() ?? [], NewEmployee.Gender, lifePhase, _currentEmployees);
        Count(Parks.Own.ParkManager.ParkData!);

        var workers = ServiceLocator.Get<IFactoryManager>().GetWorkerFactory();
        var entity = workers.CreateEntity(NewEmployee.Gender.ToString().ToLowerInvariant(), Parks.Own.PathNetwork, NewEmployee);
        // With neither a given cell nor an arrival cell, the entity stays where the factory put
        // it.
        if ((SpawnAtCell ?? workers.FindArrivalCell()) is { } cell)
            entity.Spatial.MoveTo(cell);
        Parks.Own.EntityManager.AddEntity(entity);
        // Comes after AddEntity because AddEmployee publishes the changed list, and
        // GetEmployeeEntity finds an entity through the entity manager.
        Manager.AddEmployee(NewEmployee);
        CoroutineStarter.StartCoroutine(ShowPopUpDelayed());
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("forced_id", NewEmployee.Id);
        data.Add("hairColor", NewEmployee.Colors.HairRGB);
        data.Add("skinColor", NewEmployee.Colors.SkinRGB);
        data.Add("clothColor", NewEmployee.Colors.ClothRGB);
        data.Add("shoeColor", NewEmployee.Colors.ShoeRGB);
        data.Add("accessoryColor", NewEmployee.Colors.AccessoryRGB);
        data.Add("parts", NewEmployee.Parts);
        data.Add("gender", NewEmployee.Gender.ToString());
        data.Add("lifePhase", lifePhase);
        data.Add("name", NewEmployee.EmployeeNameId);
        data.Add("inventory", NewEmployee.Inventory);
    }

    protected virtual IEnumerator ShowPopUpDelayed()
    {
        yield return Wait.Seconds(SecondsToPopup);
        NewEmployeeNotification.Ask<NewEmployeeNotification>(this, new NewEmployeeNotifcationData(NewEmployee));
    }

    private VOEmployee CreateRecord()
    {
        // Stays null without a family, before the name table is there, or when the table lacks the
        // baby's name id.
        var name = familyInfo == null ? null : Manager.GetEmployeeNames()?.FirstOrDefault(known => known.Id == familyInfo.BabyNameId);
        var gender = familyInfo?.BabyGender ?? Manager.DetermineGender();
        // A baby whose name nobody knows any more gets another.
        name ??= Manager.DetermineName(gender);
        return new VOEmployee
        {
            id = MongoId.CreateNew(),
            Gender = gender,
            Name = name,
            EmployeeNameId = name?.Id,
            LifePhase = lifePhase,
            Age = LifePhase.GetStartAge(lifePhase),
            LifeSpan = (ulong)Const.Get("employee_max_lifespan"),
            WorkerType = workerType,
            Experience = new VOExperience { Max = ServiceLocator.Get<IExperienceLevelProvider>().GetMaxExperience(lifePhase), BonusFactor = 1 },
            Inventory = VOEmployeeInventory.CreateStandard(),
        };
    }

    private VOColorScheme DetermineColors() => new()
    {
        ClothRGB = FindRarestColor(colors => colors.ClothRGB, ActorFactory.ClothColors),
        HairRGB = FindRarestColor(colors => colors.HairRGB, ActorFactory.HairColors),
        SkinRGB = FindRarestColor(colors => colors.SkinRGB, ActorFactory.SkinColors),
        ShoeRGB = FindRarestColor(colors => colors.ShoeRGB, ActorFactory.ShoeColors),
        AccessoryRGB = FindRarestColor(colors => colors.AccessoryRGB, ActorFactory.AccessoryColors),
    };

    private List<float> FindRarestColor(Func<VOColorScheme, List<float>> part, List<Color> palette)
    {
        // Read into an array once, since the count below goes through it again for each colour of
        // the palette.
        var worn = _currentEmployees.Select(villager => ActorColors.Read(part(villager.Colors))).ToArray();
        // With red worn twice, blue once and green by nobody, the counts are 2, 1 and 0, which
        // makes green the rarest.
        var choice = Rarest.Choose(palette.Select(color => new Choice(color)), choice => worn.Count(choice.Color.Equals));
        return ActorColors.Write(choice?.Color ?? Color.White);
    }

    /// <summary>
    /// Runs before the newcomer is counted, so a population of 1 means a single villager was there.
    /// With population 1 and counter 1, a newcomer of type Start leaves counter 0 and population 2.
    /// The check for a counter above 0 matters because CheckTuppetAnmount creates external workers
    /// without raising it first.
    /// </summary>
    protected virtual void Count(VOPark park)
    {
        // A tribe that fills up for other reasons has earned nobody.
        if ((workerType == WorkerType.External || park.CurrentPopulation == 1) && park.MaySpawnExternalTuppetsCounter > 0)
            park.MaySpawnExternalTuppetsCounter--;
        park.CurrentPopulation++;
    }

    /// <summary>
    /// Wraps the colour so that a missing choice shows as null, for which FindRarestColor falls
    /// back to white.
    /// </summary>
    private sealed record Choice(Color Color);
}
