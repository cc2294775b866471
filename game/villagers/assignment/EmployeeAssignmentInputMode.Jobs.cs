/*
 * Leads from a tapped entity to a villager on its way to work. DetermineAssignment sorts the
 * entity's jobs and either refuses, shows a menu of jobs or goes straight on to the working
 * options; from there, after a popup if the option costs premium, AssignEmployee hands over to
 * WayToWork. A job can fail for two reasons: the job itself declines in CouldAccept, or a
 * validator on the villager objects, which FindVeto finds out. The menus answer later, through
 * callbacks, so conditions are checked again on the way.
 */
using Engine;
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Villagers;

// From the tap on a target to the job, and the way in which it is done.
public partial class EmployeeAssignmentInputMode
{
    private const string OptionsFeature = "feature_working_options";
    private const string Domestication = "research_domestication";
    private const string Feeding = "animals_Feeding";

    /// <summary>
    /// None is neither yes nor no: such a job isn't offered, but it has no reason to show either.
    /// </summary>
    private static bool IsRefusal(HasJobResultType result) => result != HasJobResultType.Accept && result != HasJobResultType.None;

    private static bool IsHuntOrFeeding(IWorkerAssignmentModule? job) =>
        job is IWorkingPlaceAssignment work && (work.WorkingPlaceType == WorkingPlaceType.ANIMAL_HUNT || work.WorkerActivity == Feeding);

    /// <summary>An animal is tamed or hunted by one at a time.</summary>
    private static bool IsSpokenFor(IWorkerAssignmentModule job) => job is IWorkingPlaceAssignment { WorkingPlace: var place }
        && (place.WorkingPlaceType == WorkingPlaceType.ANIMAL_TAME
            ? place.IsWorkerWalking || place is ITimeProvider { CompletionTime: not null }
            : place.WorkingPlaceType == WorkingPlaceType.ANIMAL_HUNT && place.IsWorkerWalking);

    /// <summary>A tribe that can tame is always asked whether an animal is to live.</summary>
    private static bool IsDomesticationAssignment(GameEntity entity) =>
        entity.GetModule<AnimalDataProvider>() is { Data.Alive: true } && IsHuntOrFeeding(entity.GetModule<IWorkingPlaceAssignment>())
        && ServiceLocator.Get<IResearchManager>().IsResearchFinished(Domestication);

    private void DetermineAssignment(GameEntity entity)
    {
        var all = entity.GetModules<IWorkerAssignmentModule>().ToArray();
        // One job that is taken blocks the whole entity, even if its other jobs are free.
        if (Array.Exists(all, IsSpokenFor))
        {
            SelectedEmployee.Say(VoiceMood.No);
            _bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("work_in_progress_scrolling_message"), Color.White, entity));
            return;
        }
        // Two steps, so that a job which the place would give but the villager declines can be
        // told from one which the place itself declines.
        var accepted = Array.FindAll(all, job => job.CouldAccept(SelectedEmployee) == HasJobResultType.Accept);
        var kept = Array.FindAll(accepted, job => FindVeto(job) == null);
        // The order of the cases matters. With two accepted jobs and one veto, one is kept and
        // goes on to its options. If all accepted jobs are vetoed, the villager's reason is shown,
        // even for an animal that could be tamed. The domestication case comes before the single
        // job, so a hunt alone still opens the menu, and it lists jobs from all, refused ones
        // included. Last, Refuse gets the first job with an answer other than None, or null if
        // there is none.
        if (kept.Length > 1)
            ShowJobs(entity, kept);
        else if (kept.Length == 0 && accepted.Length > 0)
            Refuse(entity, accepted[0]);
        else if (IsDomesticationAssignment(entity))
            ShowJobs(entity, all.Where(IsHuntOrFeeding));
        else if (kept is [var job])
            ShowWorkingOptions(job);
        else
            Refuse(entity, Array.Find(all, job => job.CouldAccept(SelectedEmployee) != HasJobResultType.None));
    }

    private IEmployeeAssignmentValidator? FindVeto(IWorkerAssignmentModule job) =>
        SelectedEmployee.Owner.GetModules<IEmployeeAssignmentValidator>().FirstOrDefault(validator => IsRefusal(validator.MayAssignTo(job)));

    /// <summary>The villager's own reasons come before those of the place.</summary>
    private void Refuse(GameEntity entity, IWorkerAssignmentModule? job)
    {
        SelectedEmployee.Say(VoiceMood.No);
        // No job has anything to say, so the text depends on the entity: an unplanted field, a pen
        // with animals, or the general message.
        if (job == null)
        {
            var text = entity.GetModule<FieldDataProvider>() is { IsPlanted: false } ? Loca.Get("message_field_needs_seed")
                : entity.GetModule<EnclosureDataProvider>() is { Data.Animals.Count: > 0 } ? Loca.Get("message_pen_choose_animal")
                : Loca.Get("employee_no_work_scrolling_message");
            _bus.Publish(new ShowScrollingMessageMessage(this, text, Color.White, entity));
            // An unplanted field also opens its own menu beside the message.
            if (entity.GetModule<FieldDataProvider>() is { IsPlanted: false } field)
                _bus.Publish(new ShowContextMenuMessage(this, field.ContextMenu, entity, null));
        }
        else if (FindVeto(job) is { } validator)
        {
            // FindVeto returns the validator and not its answer, so the answer is asked for once
            // more.
            validator.VisualizeCause(validator.MayAssignTo(job), _bus);
        }
        else
        {
            job.VisualizeCause(job.CouldAccept(SelectedEmployee), SelectedEmployee);
        }
    }

    private void ShowJobs(GameEntity entity, IEnumerable<IWorkerAssignmentModule> jobs) =>
        ShowMenu(typeof(EmployeeChooseJobMenu), entity, jobs.Select(job => Button(job, job.GetJobButtonConfig(), () => OnJobChosen(job))));

    private void OnJobChosen(IWorkerAssignmentModule job)
    {
        // Needed because the domestication menu also lists jobs that decline, and because a job
        // may have changed its mind while the menu was open.
        if (job.CouldAccept(SelectedEmployee) is var cause && IsRefusal(cause))
            job.VisualizeCause(cause, SelectedEmployee);
        else
            ShowWorkingOptions(job);
    }

    private void ShowWorkingOptions(IWorkerAssignmentModule job)
    {
        var options = job.GetWorkingOptions()?.ToArray() ?? [];
        // Null and empty options count the same. Without options, or before the feature is
        // unlocked, the villager sets off with none chosen.
        if (options.Length > 0 && ServiceLocator.Get<IUnlockManager>().IsObjectUnlocked(OptionsFeature))
            ShowMenu(typeof(ChooseWorkingOptionMenu), job.Owner, options.Select(option => Button(job, job.GetOptionButtonConfig(option), () => OnOptionChosen(job, option))));
        else
            AssignEmployee(job, null);
    }

    /// <summary>Nothing is paid before the villager has arrived.</summary>
    private void OnOptionChosen(IWorkerAssignmentModule job, IWorkingOption option)
    {
        // An option with a premium of 0 starts at once; from 1 on the popup with its price comes
        // first, and its callback sends the villager off.
        if (option.Premuim < 1)
        {
            AssignEmployee(job, option);
            return;
        }
        var price = ServiceLocator.Get<IPaymentManager>().GetBuyOption(WorkingOption.PremiumKey(option.Option));
        _bus.Publish(new ShowPopupMessage(this, NotificationConfigBuilder.CreatePopupNotificationConfig(
            Loca.Get("buy_working_option_title"), Loca.Get("buy_working_option_content"), _ => AssignEmployee(job, option), [price], "icon_working_option_4")));
    }

    private void AssignEmployee(IWorkerAssignmentModule job, IWorkingOption? option)
    {
        // Either may have gone while the player was asked.
        if (job.Owner == null || SelectedEmployee is not { Owner: not null, IsAssigned: false, WalkingToAssignment: false })
            return;
        // WayToWork isn't given the option, only the villager who carries it, so it is set before
        // SetOff. Null clears an earlier choice.
        SelectedEmployee.SelectedOption = option;
        SelectedEmployee.Say(new WayToWork(SelectedEmployee, job, _bus).SetOff() ? VoiceMood.Yes : VoiceMood.No);
    }

    private void ShowMenu(Type menu, GameEntity entity, IEnumerable<ContextMenuButtonConfig> buttons)
    {
        // An entity has one menu at a time, and keeps the one that it has.
        _bus.Publish(new HideContextMenuMessage(this, null));
        _bus.Publish(new ShowContextMenuMessage(this, menu, entity, new ContextMenuBaseConfig { Buttons = [.. buttons] }));
    }

    /// <summary>It closes its menu before it acts, since it may open the next one.</summary>
    private ContextMenuButtonConfig Button(IWorkerAssignmentModule job, ContextMenuButtonConfig button, Action chosen)
    {
        button.CloseOnClick = false;
        // Added to whatever handlers the job's own config already has, not put in their place.
        button.ClickDelegate += _ =>
        {
            HideMenus();
            // The entity may have gone while the menu was open; then the menu closes and nothing
            // else happens.
            if (job.Owner != null)
                chosen();
        };
        return button;
    }
}
