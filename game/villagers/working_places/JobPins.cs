using Tuppets.App;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Villagers;

public enum JobState
{
    /// <summary>Nothing to do, or not begun by the player.</summary>
    Idle,

    /// <summary>All is there but a worker.</summary>
    Waiting,

    /// <summary>Somebody works, or is on the way.</summary>
    Running,

    /// <summary>The time is up; the result waits for a tap.</summary>
    Finished,
}

/// <summary>
/// The pins that tell of a job: one asks for a worker, one offers the result. The job's module shows its state with
/// every game tick and passes the taps on. Each takes away only the pins that it has shown, so jobs can share an entity.
/// </summary>
public class JobPins(IGameEntityModule job, PinConfig? finish = null)
{
    private PinConfig? _bubble;
    private JobState _shown;

    public PinConfig Finish { get; } = finish ?? PinTemplate.PIN_FINISH;

    /// <summary>None: the job never asks for a worker.</summary>
    public PinConfig? MissingWorker { get; init; } = PinTemplate.NOTIFICATION_WORKER_MISSING;

    /// <summary>A result without a worker beside it is told at the edge of the screen as well.</summary>
    public bool HasFinishBubble { get; init; }

    private PinModule? Pins => job.Owner?.GetModule<PinModule>();

    /// <summary>A finish pin of the job's own type, for entities that have several jobs.</summary>
    public static PinConfig FinishPin(string pinType, int depth = 2, bool overWorker = true) =>
        new(pinType, PinBaseType.Info, float.PositiveInfinity) { IconName = "icon_finish", Depth = depth, SpawnPinsForAssignedEmployees = overWorker };

    /// <param name="needsWorker">All else that the work needs is there.</param>
    public static JobState StateOf(EpochTime? completionTime, bool needsWorker, bool isWorkerWalking) =>
        completionTime != null ? (completionTime.GetRemainingSeconds() == 0 ? JobState.Finished : JobState.Running)
        : !needsWorker ? JobState.Idle
        : isWorkerWalking ? JobState.Running : JobState.Waiting;

    public void Show(JobState state)
    {
        if (Pins is not { } pins)
            return;
        if (state != _shown)
        {
            Hide(pins);
            // Whoever is still on the way to what was bought has a pin here, too, and it would lie on the result.
            if (state == JobState.Finished && job is IWorkingPlace { IsWorkerWalking: true })
                pins.HideAllPins();
        }
        _shown = state;
        if (state == JobState.Waiting && MissingWorker != null)
        {
            pins.ShowPin(MissingWorker);
        }
        else if (state == JobState.Finished)
        {
            pins.ShowPin(Finish);
            if (HasFinishBubble && job.Owner.GetModules<IWorkingPlaceAssignment>().All(place => place.CurrentAssignedEmployees.Length == 0))
                pins.ShowPin(_bubble ??= MakeBubble());
        }
    }

    /// <summary>Answers a tap on the pin that asks for a worker by itself.</summary>
    /// <returns>True when the player wants the result, and there is one. The pins are gone then, until the state is shown again.</returns>
    public bool Tapped(PinConfig pin)
    {
        if (_shown == JobState.Waiting && pin.PinType == MissingWorker?.PinType)
            ServiceLocator.Get<IMessageBus>().Publish(new MissingWorkerMessage(job));
        if (_shown != JobState.Finished || pin.PinType != Finish.PinType)
            return false;
        Show(JobState.Idle);
        return true;
    }

    private void Hide(PinModule pins)
    {
        if (_shown == JobState.Waiting && MissingWorker != null)
        {
            pins.HidePin(MissingWorker);
        }
        else if (_shown == JobState.Finished)
        {
            pins.HidePin(Finish);
            if (_bubble != null)
                pins.HidePin(_bubble);
        }
    }

    private PinConfig MakeBubble() => new(Finish.PinType, PinBaseType.Bubble, float.PositiveInfinity)
    {
        IconName = Finish.IconName,
        Depth = Finish.Depth,
        ShowOnScreen = false,
        ShowOffSceen = true,
    };
}
