/*
 * Holds the lists of villagers and the tables they share: skills, experience levels, names and
 * body parts. Park data and the server's tables arrive independently, so OnPark and OnPrototypes
 * both end in CompleteOwnEmployees and CheckTuppetAnmount, which do nothing until both are there.
 * Visiting another park replaces the current list while the own one is kept for the return. The
 * remaining handlers turn messages about food, equipment and the friend buff into reactions of the
 * villagers or further messages.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Villagers;

/// <summary>Keeps the villagers of the own park and of the one that is shown, and all that villagers have in common.</summary>
public partial class EmployeeManager : InitializableService, IEmployeeManager, IExperienceLevelProvider, IGraphLoader, IClosesOnBack
{
    private readonly EmployeeService _service;
    private readonly IInstanceManager _instanceManager;

    // In the own park both are the same list.
    private List<IEmployee>? _ownEmployees;
    /// <summary>
    /// AddEmployee writes to this list and RemoveEmployee to _ownEmployees. Each change reaches the
    /// other because both fields hold the same object, so replacing one of them alone in the own
    /// park would split them.
    /// </summary>
    private List<IEmployee> _currentEmployees = [];
    private List<ExperienceLevelInfo> _experienceLevels = [];
    private List<VOSkillTemplate> _skillTemplates = [];
    /// <summary>
    /// Null until the server's tables arrive; an answer without names makes it empty instead.
    /// </summary>
    private List<VOEmployeeNameTemplate>? _employeeNames;
    /// <summary>
    /// Filled by Load from the graph, not by the server's answer like the tables above.
    /// </summary>
    private List<BodyPartDefinition>? _bodyParts;
    /// <summary>
    /// The state last published, which OnGameTick compares with the present one.
    /// </summary>
    private bool _friendBuffActive;

    public EmployeeManager(IMessageBus bus, EmployeeService service, IInstanceManager instanceManager, IRewardManager rewardManager) : base(bus)
    {
        _service = service;
        _instanceManager = instanceManager;
        rewardManager.AddRewardHandler(RewardType.Employee, OnEmployeeReward);
        // Subscribed here and not in InitializeSelf, so user data that comes before initialization
        // still sets the time.
        _ = bus.Subscribe<UserDataReceivedMessage>(message => FriendBuffActiveTime = message.UserData.FriendBuffActiveTime);
    }

    public override int PriorityNum => 3;

    public override InitPriority Priority => InitPriority.PreInit;

    public BackRank BackRank => BackRank.Villager;

    public virtual EpochTime? FriendBuffActiveTime { get; set; }

    /// <summary>
    /// No time compares as null and counts as inactive.
    /// </summary>
    private bool IsFriendBuffActive => FriendBuffActiveTime?.GetRemainingSeconds() > 0;

    /// <summary>
    /// True when a selected villager was let go, false when there was none.
    /// </summary>
    public bool CloseOnBack()
    {
        if (EmployeeDataProvider.CurrentSelected is not { } villager)
            return false;
        villager.Selected = false;
        return true;
    }

    public virtual IReadOnlyList<BodyPartDefinition>? GetBodyPartDefinitions() => _bodyParts;

    public virtual IReadOnlyList<VOSkillTemplate> GetSkillTemplates() => _skillTemplates;

    public virtual VOSkillTemplate? GetSkillTemplate(string id) => _skillTemplates.Find(template => template.Id == id);

    public virtual IReadOnlyList<IEmployeeName>? GetEmployeeNames() => _employeeNames;

    /// <summary>
    /// Hands out the list itself, not a copy. CreateEmployeeCommand filters it lazily, and adding a
    /// villager during an enumeration would make that enumeration throw.
    /// </summary>
    public virtual IEnumerable<IEmployee> GetEmployees() => _currentEmployees;

    public virtual IEmployee? GetEmployee(string id) => _currentEmployees.Find(villager => villager.Id == id);

    /// <summary>
    /// Searches the park that is shown and compares ids, so another record object with the same id
    /// finds the entity too. Null when the villager has no entity there.
    /// </summary>
    public virtual GameEntity? GetEmployeeEntity(IEmployee employee)
    {
        foreach (var entity in _instanceManager.Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.EMPLOYEES))
        {
            if (entity.GetModule<EmployeeDataProvider>()?.Id == employee.Id)
                return entity;
        }
        return null;
    }

    /// <summary>
    /// Leaves the population count alone; CreateEmployeeCommand raises it in Count and has already
    /// placed the entity.
    /// </summary>
    public virtual void AddEmployee(IEmployee employee)
    {
        // Or a newcomer could learn nothing before the next start.
        AddMissingSkills(employee);
        _currentEmployees.Add(employee);
        PublishEmployees();
    }

    public virtual IEnumerable<EmployeeWorkTime> UnassignAll(IEnumerable<EmployeeDataProvider> employees)
    {
        // Whoever leaves changes the time of those who stay, and often the list itself.
        var workers = employees.ToArray();
        // All times are taken before the first worker leaves. The seconds that Unassign returns
        // are dropped, since for later workers they would be measured after others had gone.
        var times = Array.ConvertAll(workers, worker => new EmployeeWorkTime { EmployeeId = worker.Id, WorkTime = worker.CalcWorkTime() });
        foreach (var worker in workers)
            worker.Unassign();
        return times;
    }

    /// <summary>The parts of one sex; there may be several such elements.</summary>
    public virtual void Load(IGraphSerializer element)
    {
        // Kept across calls, so the elements of both sexes add up in one list.
        _bodyParts ??= [];
        foreach (var part in element.GetChildNodes("parts"))
        {
            // The sex stands on the outer element and is passed to each of its parts; a missing
            // attribute gives an empty text.
            var definition = new BodyPartDefinition(part, element.GetAttribute("gender", ""));
            foreach (var variant in part.GetChildNodes("part"))
                definition.AddVariant(new BodyPartVariant(variant));
            _bodyParts.Add(definition);
        }
    }

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<ParkMessage>(OnPark));
        AddSubscribtionForCleanup(_bus.Subscribe<ParkSwitchedMessage>(OnParkSwitched));
        // The most that can be learnt depends on the phase of life, so it is worked out anew when
        // that changes.
        AddSubscribtionForCleanup(_bus.Subscribe<LifePhaseChangedMessage>(message => message.Employee.Experience.Max = GetMaxExperience(message.Employee.LifePhase)));
        AddSubscribtionForCleanup(_bus.Subscribe<SimTickMessage>(OnSimTick));
        AddSubscribtionForCleanup(_bus.Subscribe<GameTickMessage>(OnGameTick));
        AddSubscribtionForCleanup(_bus.Subscribe<FoodNeedChangedMessage>(OnFoodNeedChanged));
        AddSubscribtionForCleanup(_bus.Subscribe<ParkBackendSimulationMessage>(OnBackendSimulation));
        AddSubscribtionForCleanup(_bus.Subscribe<EquipmentEquippedMessage>(OnEquipped));
        AddSubscribtionForCleanup(_bus.Subscribe<EquipmentUnEquippedMessage>(OnUnEquipped));
        // Attached before the request is sent, so that even an immediate answer is heard.
        _service.getPrototypeInfos.OnComplete += OnPrototypes;
        _service.GetPrototypeInfos();
    }

    protected override void DeInitializeSelf()
    {
        // Detached because InitializeSelf attaches it again; otherwise one answer would run the
        // handler twice after a restart.
        _service.getPrototypeInfos.OnComplete -= OnPrototypes;
        _ownEmployees = null;
        _currentEmployees = [];
        _experienceLevels = [];
        _skillTemplates = [];
        _bodyParts = null;
    }

    /// <summary>
    /// A missing answer, or a missing table in it, becomes an empty list, and the manager still
    /// counts as initialized.
    /// </summary>
    private void OnPrototypes(EmployeePrototypeInfos? infos)
    {
        _skillTemplates = infos?.SkillInfos ?? [];
        _experienceLevels = infos?.ExperienceInfos ?? [];
        _employeeNames = infos?.EmployeeNames ?? [];
        // Set after the tables and before the two calls below, which return at once without it.
        IsInitializedSelf = true;
        CompleteOwnEmployees();
        CheckTuppetAnmount();
    }

    private void OnPark(ParkMessage message)
    {
        // A list of its own, so villagers who come or go later don't change the one in the
        // message.
        _currentEmployees = [.. message.Park.Employees];
        if (!_instanceManager.IsOwn)
        {
            // Guests' villagers get names but no missing skills, and the own list stays untouched.
            FindNames(_currentEmployees);
            return;
        }
        _ownEmployees = _currentEmployees;
        CompleteOwnEmployees();
        PublishEmployees();
        PublishFriendBuff();
        // Last, because it may create villagers, who are added to the list completed above.
        CheckTuppetAnmount();
    }

    /// <summary>Gives the villagers their names and the skills they lack, as soon as both the park and the tables are there.</summary>
    private void CompleteOwnEmployees()
    {
        if (!IsInitializedSelf || _ownEmployees == null)
            return;
        FindNames(_ownEmployees);
        _ownEmployees.ForEach(AddMissingSkills);
    }

    public virtual void AddMissingSkills(IEmployee villager)
    {
        // Swaps each template for the one in the shared table, since the search below compares
        // templates and might otherwise take a skill for missing. A template the table doesn't
        // know is kept.
        foreach (var skill in villager.Skills)
            skill.Template = GetSkillTemplate(skill.Template.Id) ?? skill.Template;
        // Any has finished reading the skills before AddSkill changes them, so adding inside the
        // loop is possible.
        foreach (var template in _skillTemplates.Where(template => !villager.Skills.Any(skill => skill.Template == template)))
        {
            // A type for which no skill can be created is passed over.
            if (SkillType.CreateSkillBySkillType(template.skill_type, template) is { } skill)
                villager.AddSkill(skill);
        }
    }

    private void FindNames(List<IEmployee> villagers)
    {
        // A name id that isn't in the table, or a table not yet loaded, leaves the name null.
        foreach (var villager in villagers)
            villager.Name = _employeeNames?.Find(name => name.Id == villager.EmployeeNameId);
    }

    private void OnParkSwitched(ParkSwitchedMessage message)
    {
        // Another park's villagers come with its ParkMessage, so just the way home needs the list
        // put back.
        if (message.IsOwn)
        {
            _currentEmployees = _ownEmployees ?? [];
            PublishFriendBuff();
        }
    }

    private void OnGameTick(GameTickMessage message)
    {
        // The buff runs out by the clock without a message, so each tick looks, but publishes on a
        // change alone.
        if (IsFriendBuffActive != _friendBuffActive)
            PublishFriendBuff();
    }

    private void OnFoodNeedChanged(FoodNeedChangedMessage message)
    {
        // The villagers are glad when the new value is false; those without an entity in the shown
        // park are skipped.
        if (message.New)
            return;
        foreach (var villager in _currentEmployees)
            GetEmployeeEntity(villager)?.GetModule<EmployeeDataProvider>()?.PlayHappy();
    }

    private void OnEquipped(EquipmentEquippedMessage message)
    {
        GetEmployeeEntity(message.Employee)?.GetModule<EmployeeDataProvider>()?.PlayHappy();
        ShowClothes(message.Employee, message.Equipment);
    }

    private void OnUnEquipped(EquipmentUnEquippedMessage message)
    {
        GetEmployeeEntity(message.Employee)?.GetModule<EmployeeEffectModule>()?.TakeOff(message.Equipment.Template);
        ShowClothes(message.Employee, message.Equipment);
    }

    private void ShowClothes(IEmployee villager, IEquipment piece)
    {
        // Other equipment, a piece without a template, or a villager who isn't in the shown park
        // sends no message.
        if (piece.Template?.HasExtensionData<IClothingTemplate>() == true && GetEmployeeEntity(villager) is { } entity)
            _bus.Publish(new EntityStateChangedMessage(this, entity));
    }

    private void PublishEmployees() => _bus.Publish(new EmployeesChangedMessage(this, _currentEmployees));

    private void PublishFriendBuff()
    {
        // Stored before publishing, so the next tick doesn't report the same change again.
        _friendBuffActive = IsFriendBuffActive;
        _bus.Publish(new FriendBuffChangedMessage(this, _friendBuffActive));
    }
}
