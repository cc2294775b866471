/*
 * Turns a refusal into something the player sees: speech bubbles, a scrolling text, a popup or a
 * gesture of the villager. Assign passes VisualizeCause the answer of CouldAccept, and a job
 * provider can take the display over by returning true. For missing tools the icons shown are
 * remembered in _missingTools, by which CommitPinAction later tells whether a tapped pin belongs
 * to this job.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

// Tells the player why a villager can't work here.
public partial class WorkingPlaceAssignmentModule
{
    public const string PIN_TOOL_MISSING = "speech_bubble_tool_missing";

    private const string Shrug = "idle_PlayerOrder_Var02_Wink";
    private const float BubbleSeconds = 3;
    private const float FadeSeconds = 0.25f;

    // By their icons: an animal has several jobs, and each asks for tools of its own.
    private readonly HashSet<string> _missingTools = [];

    public virtual void VisualizeCause(HasJobResultType cause, EmployeeDataProvider employee)
    {
        // Only true ends it here. Without a provider the comparison is with null and fails, so the
        // module shows the cause itself.
        if (jobProvider?.VisualizeCause(cause, employee.Owner, messageBus) == true)
            return;
        if (cause == HasJobResultType.MissingTool)
        {
            ShowMissingTools(employee);
            Play(employee, Shrug);
            // It may be in his pocket, worn out, and the player may have put the question about it off.
            employee.Owner.GetModule<IWearOfWork>()?.CheckInventory(WorkingPlace);
        }
        else if (cause == HasJobResultType.TooManyWorkers)
        {
            // 0 means that the time is up while the places are still taken, so the text says the
            // work is ready. Null or a positive rest means that the place is simply full.
            ShowText(Loca.Get(RemainingSeconds == 0 ? "work_ready" : "employee_assignment_overflow_scrolling_message"));
            Play(employee, Shrug);
        }
        else if (cause == HasJobResultType.WrongLifePhase)
        {
            // No icon fits a teenager: it only shrugs.
            if (employee.Employee.LifePhase != LifePhase.TEEN)
                ShowOverBoth(employee, employee.Employee.LifePhase == LifePhase.CHILD ? VOEmployee.ICON_WRONG_LIFE_PHASE : VOEmployee.ICON_WRONG_LIFE_PHASE_TOO_OLD);
            Play(employee, Shrug);
        }
        else if (cause == HasJobResultType.WorkersFoodNeeded)
        {
            ShowOverBoth(employee, VOEmployee.ICON_FOOD_NEEDED);
            Play(employee, "hungry");
        }
        else if (cause == HasJobResultType.EmployeeDead)
        {
            ShowText(Loca.Get("employee_too_old"));
        }
    }

    public virtual void CommitPinAction(PinConfig pinConfig)
    {
        // The pin type is the same for each job of an entity, so the icon has to tell whether this
        // module showed the pin.
        if (pinConfig.PinType == PIN_TOOL_MISSING && _missingTools.Contains(pinConfig.IconName))
            MissingToolNotification.Ask(this, WorkingPlace.WorkingPlaceTemplate?.ActivityTypes);
    }

    private static PinConfig Bubble(string type) => new(type, PinBaseType.Speech, BubbleSeconds);

    private static void Play(EmployeeDataProvider employee, string animation) =>
        employee.Owner.GetModule<AgentModule>()?.InterruptedCurrentJob(new PriorityAnimationJob(animation, World.Current.System<Cameras>().Main, FadeSeconds));

    /// <summary>
    /// A place without pins of its own borrows those of the villager.
    /// </summary>
    private PinModule? PinsOr(EmployeeDataProvider employee) => Owner.GetModule<PinModule>() ?? employee.Owner.GetModule<PinModule>();

    private void ShowOverBoth(EmployeeDataProvider employee, string icon)
    {
        PinsOr(employee)?.ShowPin(Bubble(icon));
        employee.Owner.GetModule<PinModule>()?.ShowPin(Bubble(icon));
    }

    /// <summary>One after the other, all that would do and that the tribe knows; without any, when it will learn of one.</summary>
    private void ShowMissingTools(EmployeeDataProvider employee)
    {
        var needed = WorkingPlace.WorkingPlaceTemplate?.ActivityTypes;
        var tools = ServiceLocator.Get<IEquipmentManager>().GetEquipmentForActivityTypes(needed).Select(tool => tool.ProductTemplate).ToArray();
        employee.LackedActivities = needed;
        var level = ServiceLocator.Get<IEvoLevelProvider>().EvoLevel?.Level ?? 0;
        // Counts down as pins are shown, which also orders them. Of three tools with two known,
        // the pins get depth 3 and 2, and 1 is left.
        var depth = tools.Length;
        foreach (var tool in tools.Where(tool => tool.EvoLevel <= level))
        {
            var pin = Bubble(PIN_TOOL_MISSING);
            (pin.IconName, pin.Depth) = (tool.Skin, depth--);
            _missingTools.Add(tool.Skin);
            PinsOr(employee)?.ShowPin(pin);
        }
        // Depth has not moved, so no tool was within the tribe's level. If no tool exists for the
        // work, the text names no level; otherwise it names the lowest that brings one, such as 4
        // for tools of levels 6 and 4.
        if (depth == tools.Length)
        {
            var text = tools.Length == 0
                ? Loca.Get("popup_higher_evo_level_required_unknown_evo_level")
                : Loca.Get("popup_higher_evo_level_required_content", "level", tools.Min(tool => tool.EvoLevel).ToString());
            messageBus.Publish<ShowPopupMessage>(new ShowTextMessage(this, text, Loca.Get("popup_higher_evo_level_required_title"), "error"));
        }
    }
}
