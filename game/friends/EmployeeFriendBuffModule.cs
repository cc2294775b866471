/*
 * Keeps whether a villager is buffed and carries that over to the figure's particles, its trail
 * and the movement effect. The state comes from FriendBuffChangedMessage or from a tap on the job
 * that GetPotentialFriendJobs hands out. The message only marks a change, which UpdateSimulation
 * applies later, while a tap applies it at once. Both end in UpdateParticles, which notes the
 * figure in _shownOn so that a replaced one is noticed.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Friends;

/// <summary>A villager whom a friend has helped glitters and walks faster. In a friend's park the visitor's tap does that.</summary>
public class EmployeeFriendBuffModule : IGameEntityModule, IDisposable, ISimulationListener, IFriendJobProvider
{
    private const string SpeedFactor = "friend_helped_speed_factor";
    private const float UsualSpeedFactor = 0.2f;

    private readonly MessageSubscriptionToken _token;
    private readonly IMessageBus _messageBus;
    /// <summary>
    /// One instance serves for the module's whole life, so that DeactivateEffect gets the same
    /// object as ActivateEffect.
    /// </summary>
    private readonly IEmployeeEffect _buff;
    private bool _friendBuffChanged;
    private bool _friendBuffActive;
    private bool _disposed;
    private SceneObject? _shownOn;

    public EmployeeFriendBuffModule(IMessageBus messageBus)
    {
        _messageBus = messageBus;
        _token = messageBus.Subscribe<FriendBuffChangedMessage>(OnFriendBuffChanged);
        _buff = new VOEmployeEffect { Type = EmployeeEffectType.MovementSpeed, Value = Const.Has(SpeedFactor) ? Const.Get(SpeedFactor) : UsualSpeedFactor };
    }

    public GameEntity Owner { get; set; } = null!;

    /// <summary>
    /// Null while there is no owner, no mesh renderer or no living figure.
    /// </summary>
    private SceneObject? Figure => (Owner?.Renderer as MeshRenderModule)?.PrefabInstance.Alive();

    public void Dispose() => Dispose(true);

    public void AdvanceSimulation(ParkState state)
    {
    }

    // Whoever grows up or changes clothes gets a new figure.
    public void UpdateSimulation()
    {
        // A new figure needs attention only while the buff is active; a change of the buff is
        // applied in either direction.
        if (_friendBuffChanged || (_friendBuffActive && Figure != _shownOn))
            UpdateParticles();
    }

    public List<IFriendJob> GetPotentialFriendJobs() => [new ClickFriendTask(_messageBus, Owner, OnBuffApplied)];

    protected virtual void Dispose(bool explicitCall)
    {
        if (explicitCall && !_disposed)
            _token.Dispose();
        _disposed = true;
    }

    private void OnFriendBuffChanged(FriendBuffChangedMessage message) => (_friendBuffActive, _friendBuffChanged) = (message.Active, true);

    private void OnBuffApplied()
    {
        // ClickFriendTask calls this at each tap in a friend's park, so further taps during the
        // buff must not play the cheer again.
        if (_friendBuffActive)
            return;
        (_friendBuffActive, _friendBuffChanged) = (true, true);
        Owner.GetModule<EmployeeDataProvider>()?.PlayHappy();
        Owner.GetModule<AgentModule>()?.FriendHighlighting.Alive()?.Destroy();
        UpdateParticles();
    }

    private void UpdateParticles()
    {
        // Leaves _friendBuffChanged set, so UpdateSimulation tries again until there is a figure.
        if (Figure is not { } figure)
            return;
        // The effect's object is inactive while there is no buff, so the search has to include
        // inactive ones or it could not be switched on.
        figure.AllBelow<Particles>(inactiveToo: true).FirstOrDefault(particles => particles.Object.Name == "friendBuffEffect")?.Object.SetActive(_friendBuffActive);
        figure.GetBelow<Trail>(true)?.Emits = _friendBuffActive;
        (_friendBuffChanged, _shownOn) = (false, figure);
        if (_friendBuffActive)
            Owner.GetModule<EmployeeEffectModule>()?.ActivateEffect(_buff);
        else
            Owner.GetModule<EmployeeEffectModule>()?.DeactivateEffect(_buff);
    }
}
