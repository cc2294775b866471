/*
 * Shows a speech bubble over a villager who is single and old enough, and explains through a hint
 * what is missing when that villager is selected. UpdateSimulation derives the bubble from
 * IsSingle each time, so it goes by itself once a partner is found. Tapping the bubble selects the
 * villager, or animates the hint if the villager is selected already.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>A villager who has a home and is old enough dreams of a partner.</summary>
public class EmployeePartnerModule(EmployeeDataProvider employee, IMessageBus messageBus) : IGameEntityModule, ISimulationListener, IEmployeeSelectedHandler, IPinActionHandler
{
    public const string NeedPin = "needs_partner";

    private const string Hint = "employee_partner_needed";
    private const string Icon = "icon_needs_partner";

    /// <summary>
    /// One instance serves for showing and hiding, so both calls mean the same pin.
    /// </summary>
    private readonly PinConfig _bubble = new(NeedPin, PinBaseType.Speech, float.PositiveInfinity) { IconName = Icon, RemoveOnClick = false, Depth = 0, GivesWay = true };
    private bool _hasShownPartner;

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>
    /// Both halves count: a villager below the age is not single here, even without a partner.
    /// </summary>
    public static bool IsSingle(EmployeeDataProvider villager) => villager.Employee.NeedsPartnerAgeReached && !villager.IsInCouple();

    /// <summary>The first home without a couple.</summary>
    public static BuildingDataProvider? GetUnassignedBuilding() => LivingPlaceModule.AllOf(ServiceLocator.Get<IInstanceManager>().Own.EntityManager)
        .Select(home => home.Building).FirstOrDefault(building => building.Data.FamilyInfo is { Couple.Count: 0 });

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation()
    {
        if (IsSingle(employee))
            Owner.GetModule<PinModule>()?.ShowPin(_bubble);
        else
            Owner.GetModule<PinModule>()?.HidePin(_bubble);
        // A villager may find a partner while selected; without this the hint would stay up
        // although the wish is met.
        if (employee.Selected && !IsSingle(employee))
            EmployeeDeselected(employee);
    }

    public virtual void EmployeeSelected(EmployeeDataProvider employee)
    {
        if (!IsSingle(employee))
        {
            EmployeeDeselected(employee);
            return;
        }
        var tribe = ServiceLocator.Get<IEmployeeManager>();
        var isHeartKnown = ServiceLocator.Get<IUnlockManager>().IsObjectUnlocked(ManaSpells.GetObjectId(SpellType.Love));
        // The first obstacle decides the text. While the love spell is locked, research is named
        // even if nobody would fit; after that it depends on whether any single is a possible
        // partner.
        var key = !isHeartKnown ? "hint_employee_partner_needs_research"
            : tribe.GetPossiblePartners(employee, tribe.GetSingles(false)).Any() ? "hint_employee_partner_needed"
            : "hint_employee_partner_nobody";
        var text = Loca.Get(key, "name", employee.Employee.Name?.Translation ?? "");
        messageBus.Publish(new ShowHintMessage(this, new(Hint, text, Icon, false, HintPriority.Normal, 0, HintManager.RenderTypes.Arbitrarily, true)));
    }

    public virtual void EmployeeDeselected(EmployeeDataProvider employee) => messageBus.Publish(new HideHintMessage(this, Hint, false));

    /// <summary>The advisor tells what helps.</summary>
    public virtual void CommitPinAction(PinConfig pinConfig)
    {
        // Other pins' actions are passed over, and so is a tap on a bubble whose villager has
        // found a partner since.
        if (pinConfig.PinType != NeedPin || !IsSingle(employee))
            return;
        // He tells already.
        if (employee.Selected)
            messageBus.Publish(new AnimateHintMessage(this));
        employee.Selected = true;
    }

    /// <summary>Shows the couple, the first time only.</summary>
    public void EmployeePartnerPopUp(VOFamilyInfo familyInfo)
    {
        // The flag lives in this module alone and is not saved, so a newly built module would show
        // the couple again.
        if (!_hasShownPartner)
            EmployeePartnerNotification.Ask<EmployeePartnerNotification>(this, new EmployeePartnerNotificationData(familyInfo));
        _hasShownPartner = true;
    }
}
