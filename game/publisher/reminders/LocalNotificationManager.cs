/*
 * Schedules a reminder for the end of running research when the game is paused, and clears it when
 * play resumes. InitializeSelf registers the module that does the work and DeInitializeSelf
 * removes it. Outside that span _module is null, and scheduling and cancelling do nothing.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.Workshops;

namespace Tuppets.Publisher;

/// <summary>Lets the device remind a player who is away, if the settings allow it.</summary>
public class LocalNotificationManager(IMessageBus bus) : InitializableService(bus), IHearsOfPauses
{
    private INotificationModule? _module;

    public void OnGamePaused(bool paused)
    {
        if (paused)
            ScheduleAll();
        else
            CancelAll();
    }

    public void ScheduleAll()
    {
        // Clearing first keeps repeated pauses from piling up reminders, and drops old ones even
        // if the checks below end the method.
        CancelAll();
        if (!ServiceLocator.Get<IInitializer>().AllInitialized || ServiceLocator.Get<ISettingsManager>().Settings is not { NotificationsEnabled: true })
            return;
        // Research without a known completion time counts as 0 seconds, which Schedule skips like
        // anything already over.
        if (ServiceLocator.Get<IResearchManager>() is { IsResearching: true } research)
            Schedule(research.GetCurrentResearch()?.CompletionTime?.GetRemainingSeconds() ?? 0, "reminder_research_title", "reminder_research_text");
    }

    public void CancelAll() => _module?.CancelAll();

    protected override void InitializeSelf()
    {
        // A game that was ended without being taken down has left its own.
        ModuleManager.UnregisterModule<INotificationModule>();
        _module = ModuleManager.RegisterModule<INotificationModule>(new NotificationModule());
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf()
    {
        ModuleManager.UnregisterModule<INotificationModule>();
        _module = null;
    }

    private void Schedule(long seconds, string title, string text)
    {
        if (seconds > 0)
            _module?.Schedule(TimeSpan.FromSeconds(seconds), Loca.Get(title), Loca.Get(text));
    }
}
