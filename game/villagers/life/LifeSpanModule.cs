using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Lets a villager grow up and old, and change its looks with the years.</summary>
public class LifeSpanModule(IEmployee employee, IMessageBus bus) : IGameEntityModule, ISimulationListener, ISpriteNameProvider
{
    private const string Figure = "base";
    private const float SecondsToPopup = 2;
    private const float SecondsOfRest = 4;

    // Out of sight, looking towards the camera that shows it.
    private static readonly Vector3 _placeOfClone = new(0, 100, 0);
    private static readonly Quaternion _turnOfClone = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

    private SceneObject? _oldLook;

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>Many grow as soon as their work is collected. Neither view nor popup may take the tap that is meant for the next result.</summary>
    internal static bool IsPlayerTapping => World.Current.Time.RealNow - World.Current.System<Pointers>().LastClick < SecondsOfRest;

    /// <summary>The first villagers begin to age when they get a home.</summary>
    public static bool IsAgeing(IEmployee villager) => villager.WorkerType != WorkerType.Start || villager.LivingPlaceId is { Value: not null };

    public virtual void AdvanceSimulation(ParkState state)
    {
        if (IsAgeing(employee))
            employee.Age += state.EmployeeAgeGain;
    }

    /// <summary>Whoever works stays as they are until the work is done. Who is mourned has left the park on the server already.</summary>
    public virtual void UpdateSimulation()
    {
        if (employee.IsWorking || !ServiceLocator.Get<IInstanceManager>().IsOwn || Owner.GetModule<EmployeeDeathModule>() is { IsAnnounced: true })
            return;
        var phase = LifePhase.GetLifePhase(employee.Age);
        if (phase != employee.LifePhase)
            Enter(phase);
    }

    public virtual bool ProvidesSkinNameForComponent(GameObjectComponentRef component) => component.id == Figure;

    /// <summary>The model for sex and phase of life.</summary>
    public virtual string GetSkinNameForComponent(GameObjectComponentRef component) =>
        (employee.Gender == Gender.Male ? "male" : "female") + FormattableString.Invariant($"LifePhase{employee.LifePhase}");

    public virtual IEnumerator ShowPopUpDelayed()
    {
        yield return Wait.Seconds(SecondsToPopup);
        while (IsPlayerTapping)
            yield return null;
        LifePhaseChangedNotification.Ask<LifePhaseChangedNotification>(this, new LifePhaseChangedNotifictionData(_oldLook, employee));
        _oldLook = null;
    }

    private void Enter(uint phase)
    {
        employee.LifePhase = phase;
        _oldLook.Alive()?.Destroy();
        _oldLook = EntityCloner.Clone(employee.Id, Owner, _placeOfClone, _turnOfClone);
        _oldLook?.SetActive(false);
        if (phase == LifePhase.ADULT)
            LeaveParents();
        new ChangeEmployeePartsCommand(employee, Owner).Execute();
        bus.Publish(new LifePhaseChangedMessage(this, employee));
        if (employee.Age <= employee.LifeSpan)
            ServiceLocator.Get<ICoroutineStarter>().StartCoroutine(ShowPopUpDelayed());
        else
            _oldLook?.Destroy();
    }

    /// <summary>A home is for one couple, or for one grown-up. The server does the same by itself.</summary>
    private void LeaveParents()
    {
        if (Owner.GetModule<EmployeeLivingPlaceModule>()?.GetLivingPlace() is not { Data.FamilyInfo: { } family } home)
            return;
        if (family.Couple.Count > 0 || home.Owner.GetModule<LivingPlaceModule>()?.AdultsInLivingPlace().Count() >= 2)
        {
            family.Employees.RemoveAll(id => id == employee.Id);
            employee.LivingPlaceId = null;
        }
    }
}
