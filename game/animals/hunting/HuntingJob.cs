using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>Stalks an animal until it is in range, faces it and throws or shoots.</summary>
public class HuntingJob(EmployeeDataProvider employee, PathNetwork pathNetwork) : WorkJob(employee, pathNetwork)
{
    private const string Staging = "staging";
    private const string Spear = "hunting_spear";
    private const float LongestTurn = 1.5f;
    private const float ClipFade = 0.15f;
    private const float SecondsToHit = 0.25f;
    private const float SecondsAfterHit = 0.5f;

    /// <summary>After so long the animal falls, even if the clip never told of its throw.</summary>
    private const float LongestAttack = 120;

    /// <summary>Weapons that aren't thrown like a spear.</summary>
    private static readonly Dictionary<string, string> _animationNames = new()
    {
        ["product_bow_bone"] = "hunting_bow",
        ["product_bow_copper"] = "hunting_bow",
        ["product_slingshot"] = "hunting_slingshot",
    };

    private readonly HuntingTarget _target = (HuntingTarget)employee.CurrentAssignment!.WorkingPlace;
    private IEquipmentTemplate? _weapon;
    private Phase _phase;
    private float _secondsLeft;
    private bool _isWalking;

    private enum Phase
    {
        Arming,
        Stalking,
        Turning,
        Attacking,
        Flying,
        Hit,
        Done,
    }

    private AttachmentModule? Hands => Employee.Owner?.GetModule<AttachmentModule>();

    // The hit ends the work, but not the swing of the arm.
    public override bool IsDone(GameEntity entity, IActorController? animator) => _phase == Phase.Done || (_phase != Phase.Hit && base.IsDone(entity, animator));

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        // The player is to see it, and in a friend's park nothing dies.
        if (animator == null || World.Current.System<Screen>().IsCovered || !ServiceLocator.Get<IInstanceManager>().IsOwn)
            return;
        base.Update(entity, animator, dtime);
        _secondsLeft -= dtime;
        switch (_phase)
        {
            case Phase.Arming:
                Arm();
                break;
            case Phase.Stalking:
                Stalk(animator);
                break;
            case Phase.Turning when _secondsLeft <= 0 || animator.IsTargetRotationReached():
                Begin(animator);
                break;
            case Phase.Attacking or Phase.Flying when _secondsLeft <= 0:
                Hit();
                break;
            case Phase.Hit when _secondsLeft <= 0:
                _phase = Phase.Done;
                break;
        }
    }

    public override void Stop(GameEntity entity, IActorController? animator)
    {
        if (_phase == Phase.Stalking)
            animator?.StopMove();
        (_phase, _target.Animal.IsAimedAt) = (Phase.Done, false);
        entity.GetModule<AnimationModule>()?.UnRegisterEventListener(Staging, OnStagingAnimationEvent);
        base.Stop(entity, animator);
    }

    protected override void Begin(IActorController figure)
    {
        Enter(Phase.Attacking, LongestAttack);
        Employee.Owner.GetModule<AnimationModule>()?.RegisterEventListener(Staging, OnStagingAnimationEvent);
        figure.PlayAnimation(_animationNames.GetValueOrDefault(_weapon!.Id, Spear), null, ClipFade);
    }

    private void Enter(Phase phase, float seconds) => (_phase, _secondsLeft) = (phase, seconds);

    private void Arm()
    {
        _weapon = Employee.Employee.GetEquipment().Select(piece => piece.Template)
            .FirstOrDefault(kind => kind?.GetExtensionData<IWeaponTemplate>() != null && _target.WorkingPlaceTemplate!.ActivityTypes.IsMet(kind.ActivityTypes));
        if (_weapon == null || !_target.Animal.Alive)
        {
            // Or the same job would be given to him again and again.
            new UnassignEmployeeCommand(Assignment, Employee).Execute();
            return;
        }
        Hands?.Attach(_weapon.Id, null);
        _phase = Phase.Stalking;
    }

    private void Stalk(IActorController figure)
    {
        // Its cell is where its present walk will end; the throw comes later, so both must be in range.
        var (here, seen, bound) = (figure.GetPosition(), _target.Owner.SeenAt(), _target.Owner.Spatial.OccupiedCells.MiddleAt(0));
        if (MathF.Max(Vector3.Distance(here, seen), Vector3.Distance(here, bound)) < _weapon!.GetExtensionData<IWeaponTemplate>()!.Range)
        {
            _target.Animal.IsAimedAt = true;
            figure.StopMove();
            figure.SetActivity(Creature.Roams);
            figure.SetLookAtPosition(bound, 0);
            Enter(Phase.Turning, LongestTurn);
        }
        else if (!_isWalking)
        {
            _isWalking = true;
            figure.MoveOnPath(FindWay(here, bound, PathNetwork.PathGroups.UnassignedDudes), 0, _ => _isWalking = false);
        }
    }

    private void OnStagingAnimationEvent(IReadOnlyDictionary<string, string> data)
    {
        if (_phase != Phase.Attacking || IsOver)
            return;
        var body = _target.Owner.Body() ?? _target.Owner.Picture();
        switch (data.GetValueOrDefault("identifier"))
        {
            case "detach_spear":
                Missile.Throw(Hands?.Detach(_weapon!.Id, false), body);
                Enter(Phase.Flying, SecondsToHit);
                break;
            case "detach_slingshot":
                Missile.Sling(Hands?.Attachment, body);
                Enter(Phase.Flying, SecondsToHit);
                break;
            case "detach_bow":
                if (Hands?.Attachment?.GetBelow<WeaponHelper>() is { } bow)
                {
                    bow.Target = body;
                    bow.Shoot();
                }
                Hit();
                break;
        }
    }

    private void Hit()
    {
        Enter(Phase.Hit, SecondsAfterHit);
        new ExecuteHuntCommand(Employee, _target).Execute();
    }
}
