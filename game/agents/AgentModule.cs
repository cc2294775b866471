using Engine;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>Lets a creature live: one job runs, others wait, and when none is left the behaviours are asked, the most important first.</summary>
public class AgentModule(IEnumerable<IAgentBehaviour> behaviours) : IGameEntityModule
{
    private readonly List<IAgentBehaviour> _behaviours = [.. behaviours];
    private IBehaviourJob? _currentJob;

    public Queue<IBehaviourJob> BehaviorJobs { get; } = new();

    public IBehaviourJob? CurrentJob => _currentJob;

    public IReadOnlyList<IAgentBehaviour> Behaviours => _behaviours;

    /// <summary>None until the creature's picture has been built.</summary>
    public IActorController? Controller { get; set; }

    public SoundSource? SoundSource { get; set; }

    /// <summary>Shines over a villager in the park of a friend whom the player can help.</summary>
    public SceneObject? FriendHighlighting { get; set; }

    public virtual GameEntity Owner
    {
        get;
        set
        {
            field = value;
            foreach (var module in _behaviours.OfType<IGameEntityModule>())
                module.Owner = value;
        }
    } = null!;

    public T? GetBehaviour<T>()
        where T : class => _behaviours.OfType<T>().FirstOrDefault();

    /// <summary>Of exactly that type.</summary>
    public bool CurrentJobIsOfType<T>() => _currentJob?.GetType() == typeof(T);

    public void AddBehaviourJob(IBehaviourJob job, bool cancelCurrentJob)
    {
        if (cancelCurrentJob)
            CancelCurrentJob();
        BehaviorJobs.Enqueue(job);
    }

    /// <summary>The job ends with the next step.</summary>
    public void CancelCurrentJob() => _currentJob?.DoneForced = true;

    /// <summary>Runs the job at once. The one that ran goes to the back of the queue, where it ends at its first check.</summary>
    public void InterruptedCurrentJob(IBehaviourJob job)
    {
        if (Controller is null)
            return;
        if (CurrentJobIsOfType<IdleJob>())
        {
            AddBehaviourJob(job, true);
            return;
        }
        if (_currentJob is { } interrupted)
        {
            CancelCurrentJob();
            interrupted.Stop(Owner, Controller);
            BehaviorJobs.Enqueue(interrupted);
        }
        _currentJob = job;
        job.Start(Owner, Controller);
    }

    /// <summary>Shows joy at once, or not at all: nobody forgets for it where he was sent.</summary>
    public void Cheer(IBehaviourJob job)
    {
        if (_currentJob is not FollowPathJob)
            InterruptedCurrentJob(job);
    }

    public void Advance(float dtime)
    {
        if (_currentJob is { } running)
        {
            if (running.IsDone(Owner, Controller))
            {
                foreach (var behaviour in _behaviours)
                    behaviour.ResetTime();
                running.Stop(Owner, Controller);
                _currentJob = null;
            }
            else
            {
                running.Update(Owner, Controller, dtime);
                if (_currentJob != null)
                    return;
            }
        }
        if (BehaviorJobs.TryDequeue(out var next))
        {
            _currentJob = next;
            if (!next.JobStarted)
                next.Start(Owner, Controller);
            return;
        }
        foreach (var behaviour in _behaviours)
        {
            behaviour.FillQueue(BehaviorJobs, Owner, dtime, Controller);
            if (BehaviorJobs.Count > 0)
                return;
        }
    }
}
