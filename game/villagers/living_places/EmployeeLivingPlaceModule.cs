/*
 * Decides whether a villager needs a home of its own, and turns that into a speech bubble, a hint,
 * highlighted homes and a verdict on assignments. HasNeed is the rule behind all of these, and it
 * rests on GetLivingPlace, which resolves the stored id to a building. UpdateSimulation keeps the
 * bubble in step with the need, and CommitPinAction answers a tap on it. MayAssignTo gives the
 * verdict and VisualizeCause explains a refusal, using the home that MayAssignTo remembered. The
 * extension methods at the end let code that holds only a villager's data ask about its home.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Knows a villager's home. A grown-up who lacks one says so, and does next to nothing until it has one.</summary>
public class EmployeeLivingPlaceModule(EmployeeDataProvider employee, IMessageBus messageBus, IEntityManager entityManager)
    : IGameEntityModule, ISimulationListener, IEmployeeAssignmentValidator, IEmployeeSelectedHandler, IPinActionHandler
{
    public const string NeedPin = "needs_living_place";

    private const string Hint = "employee_living_place";
    internal const string Icon = "constructions/" + LivingPlaceModule.HutIcon;
    private const float RefusalSeconds = 3;

    /// <summary>
    /// One instance is kept so that ShowPin and HidePin are handed the same pin. It has no time
    /// limit and a click doesn't remove it, so UpdateSimulation has to take it away.
    /// </summary>
    private readonly PinConfig _bubble = new(NeedPin, PinBaseType.Speech, float.PositiveInfinity) { IconName = Icon, RemoveOnClick = false, Depth = 0, GivesWay = true };
    private BuildingDataProvider? _livingPlace;
    private GameEntity? _offeredHome;

    public virtual GameEntity Owner { get; set; } = null!;

    private IEmployee Villager => employee.Employee;

    /// <summary>
    /// On the way to an assignment the need remains, but the bubble is withheld.
    /// </summary>
    private bool IsAsking => HasNeed() && !employee.WalkingToAssignment;

    public BuildingDataProvider? GetLivingPlace()
    {
        // Without an id the remembered building is cleared too, so a former home isn't returned.
        if (Villager.LivingPlaceId is not { Value: { } id })
            return _livingPlace = null;
        // The remembered building counts only while it has an owner and its id still matches;
        // otherwise the homes are searched again. A failed search stores null, so the next call
        // searches once more.
        if (_livingPlace is not { Owner: not null } known || known.Id != id)
            _livingPlace = LivingPlaceModule.AllOf(entityManager).FirstOrDefault(home => home.Building.Id == id)?.Building;
        return _livingPlace;
    }

    /// <summary>The parents' home doesn't count. The first villagers are content with the fire.</summary>
    public bool HasNeed() => Villager.WorkerType != WorkerType.Start && Villager.LifePhase >= LifePhase.ADULT
        && (GetLivingPlace()?.Data.FamilyInfo is not { } family || family.Couple.Exists(Villager.Parents.Contains));

    /// <summary>
    /// The need decides in opposite directions: a villager with a need is accepted by homes and
    /// refused by most work, one without is accepted by work and refused by homes. Whether the home
    /// is empty isn't looked at here; LivingPlaceModule.CouldAccept checks that.
    /// </summary>
    public virtual HasJobResultType MayAssignTo(IWorkerAssignmentModule workingPlace)
    {
        // Kept for VisualizeCause, which may show its message over this home. It becomes null when
        // the place offered isn't a home.
        _offeredHome = (workingPlace as LivingPlaceModule)?.Owner;
        if (_offeredHome != null)
            return HasNeed() ? HasJobResultType.Accept : EmployeeLivingPlaceJobResultType.NoLivingPlaceNeeded;
        // Those who were born here still fetch food.
        return !HasNeed() || (Villager.WorkerType == WorkerType.Born && workingPlace.ResultType == WorkingPlaceResultType.Food)
            ? HasJobResultType.Accept
            : EmployeeLivingPlaceJobResultType.OnlyLivingPlacesAllowed;
    }

    public virtual void VisualizeCause(HasJobResultType cause, IMessageBus messageBus)
    {
        if (cause == EmployeeLivingPlaceJobResultType.OnlyLivingPlacesAllowed)
            Owner.GetModule<PinModule>()?.ShowPin(new PinConfig(LivingPlaceModule.HutIcon, PinBaseType.Speech, RefusalSeconds) { PunchEffect = true });
        else if (cause == EmployeeLivingPlaceJobResultType.NoLivingPlaceNeeded)
            // Elsewhere he would say it to nobody: the player looks at the home.
            messageBus.Publish(new ShowScrollingMessageMessage(this, Loca.Get(GetLivingPlace() != null ? "living_place_has_one" : "living_place_fire_will_do"), Color.White, WorldGUIUtils.IsInSight(Owner.Spatial.Cell) ? Owner : _offeredHome ?? Owner));
    }

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    /// <summary>
    /// The need can end without any call to this module, so bubble and selection are compared with
    /// it on each update.
    /// </summary>
    public virtual void UpdateSimulation()
    {
        if (IsAsking)
            Owner.GetModule<PinModule>()?.ShowPin(_bubble);
        else
            Owner.GetModule<PinModule>()?.HidePin(_bubble);
        // Love may have found him one.
        if (employee.Selected && !HasNeed())
            EmployeeDeselected(employee);
    }

    public virtual void CommitPinAction(PinConfig pinConfig)
    {
        // Asked again because the need may have been met between the last update and the tap.
        if (pinConfig.PinType != NeedPin || !IsAsking)
            return;
        var isOneFree = LivingPlaceModule.AllOf(entityManager).Any(home => home.IsEmpty());
        // In a crowd he would be hard to find again.
        if (isOneFree && !employee.IsWorking)
            employee.Selected = true;
        // Reads Selected after the lines above may have set it, so the view also moves for a
        // villager just selected here.
        if (employee.Selected && Villager.WorkerType == WorkerType.Born)
            ViewLead.ToNearest(FindHomes()[true], this);
        // No empty home gives the first text, whatever the selection. With one free, a selected
        // villager gets the text about choosing, and a working one who isn't selected gets the
        // last.
        var text = Loca.Get(!isOneFree ? "needs_empty_living_place_popup_content"
            : employee.Selected ? "needs_living_place_popup_choose" : "needs_living_place_popup_content");
        messageBus.Publish<ShowPopupMessage>(new ShowTextMessage(this, text, Loca.Get("needs_living_place_popup_title"), Icon));
    }

    /// <summary>
    /// The parameter hides the constructor's employee, but HasNeed and FindHomes still use the
    /// constructor's.
    /// </summary>
    public virtual void EmployeeSelected(EmployeeDataProvider employee)
    {
        if (!HasNeed())
            return;
        // A lookup gives an empty sequence for a missing key, so both groups can be read even when
        // no home would take him.
        var homes = FindHomes();
        messageBus.Publish(new ShowEntityHighlightArrowsMessage(this, homes[true], [], homes[false], false, 0));
        // Those who were born here may be wanted at a bush nearby.
        if (Villager.WorkerType != WorkerType.Born)
            ViewLead.ToNearest(homes[true], this);
        var text = Loca.Get("hint_employee_living_place_needed", "name", Villager.Name?.Translation ?? "");
        messageBus.Publish(new ShowHintMessage(this, new(Hint, text, Icon, false, HintPriority.Normal, 0, HintManager.RenderTypes.Arbitrarily, true)));
    }

    /// <summary>
    /// UpdateSimulation calls this too, on each update in which the villager is selected without a
    /// need, so it must bear repetition.
    /// </summary>
    public virtual void EmployeeDeselected(EmployeeDataProvider employee)
    {
        messageBus.Publish(new ShowEntityHighlightArrowsMessage(this));
        messageBus.Publish(new HideHintMessage(this, Hint, false));
    }

    /// <summary>True: those that would take him.</summary>
    private ILookup<bool, GameEntity> FindHomes() =>
        LivingPlaceModule.AllOf(entityManager).ToLookup(home => home.CouldAccept(employee) == HasJobResultType.Accept, home => home.Owner);
}

public class EmployeeLivingPlaceJobResultType : HasJobResultType
{
    public static HasJobResultType OnlyLivingPlacesAllowed { get; } = Add();

    public static HasJobResultType NoLivingPlaceNeeded { get; } = Add();
}

public static class VillagerHome
{
    /// <summary>None: homeless.</summary>
    public static BuildingDataProvider? GetLivingPlace(this EmployeeDataProvider villager) => villager.Owner?.GetModule<EmployeeLivingPlaceModule>()?.GetLivingPlace();

    /// <summary>
    /// The comparison with true turns a missing home or family into false.
    /// </summary>
    public static bool IsInCouple(this EmployeeDataProvider villager) => villager.GetLivingPlace()?.Data.FamilyInfo?.Couple.Exists(id => id == villager.Id) == true;
}
