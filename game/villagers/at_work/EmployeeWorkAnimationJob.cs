/*
 * Picks one standing place beside the target, walks there once and plays the work animation until
 * the job stops. Start registers for the animation's events and Stop takes both listeners off
 * again. The first Update that has a figure chooses the spot through FindSpot and starts the walk;
 * the base class calls Begin after arrival. Jobs at the same target read each other's _spot, so
 * that two workers don't share one.
 */
using System.Numerics;
using Hollbek.Animations;
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Steps up to a tree, a rock or an animal, faces it and works there until the work is over.</summary>
public class EmployeeWorkAnimationJob(EmployeeDataProvider employee, PathNetwork pathNetwork) : WorkJob(employee, pathNetwork)
{
    private const string Working = "working";
    private const string Staging = "staging";
    private const string Effect = "effect";
    private const string BareHands = "groundTake_idles";

    /// <summary>A spot is of use when free ground lies so near to it.</summary>
    private const float LongestStep = 1.3f;

    private AnimationModule? _animation;
    /// <summary>
    /// Null until the first update with a figure; after that it stays the same for the whole job.
    /// </summary>
    private Vector3? _spot;

    private GameEntity Place => Assignment.Owner;

    private Vector3 Middle => Place.Spatial.OccupiedCells.MiddleAt(0);

    /// <summary>
    /// The first piece of equipment that meets the activity types of the place, or null when none
    /// does.
    /// </summary>
    private IEquipmentTemplate? Tool => Employee.Employee.GetEquipment().Select(piece => piece.Template)
        .FirstOrDefault(kind => Assignment.WorkingPlace.WorkingPlaceTemplate?.ActivityTypes is var needed && needed.IsMet(kind?.ActivityTypes));

    private Engine.SceneObject? Picture => (Place?.Renderer as MeshRenderModule)?.PrefabInstance;

    public override void Start(GameEntity entity, IActorController? animator)
    {
        base.Start(entity, animator);
        // Nothing is registered then: _animation stays null, and Stop has nothing to take off.
        if (IsOver)
            return;
        _animation = entity.GetModule<AnimationModule>();
        _animation?.RegisterEventListener(Staging, OnStaging);
        _animation?.RegisterEventListener(Effect, OnEffect);
        // Pictures without such a state keep the one they have.
        if (Place.Renderer is MeshRenderModule look && look.GetStateInfo(Working) != null)
            look.State = Working;
    }

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        base.Update(entity, animator, dtime);
        if (_spot == null && animator != null)
        {
            var (here, spot) = (animator.GetPosition(), FindSpot(animator.GetPosition()));
            // Set before the walk begins, so that a worker who comes next already finds the place
            // taken.
            _spot = spot;
            GoTo(animator, spot, Middle, () => FindWay(here, spot, Assignment.AllowedPathGroups));
        }
    }

    public override void Stop(GameEntity entity, IActorController? animator)
    {
        _animation?.UnRegisterEventListener(Staging, OnStaging);
        _animation?.UnRegisterEventListener(Effect, OnEffect);
        base.Stop(entity, animator);
    }

    protected override void Begin(IActorController figure)
    {
        Assignment.InitializeSlaveAnimations();
        figure.SetActivity(Assignment.WorkerActivity, result =>
        {
            // When the clip for this work can't be played, the worker goes on with bare hands.
            if (result.AnimResult == AnimationResult.Failed)
                figure.SetActivity(BareHands);
        });
        figure.SetLookAtPosition(Middle, 0);
        // For taming and collecting, a tool that is animal food is held out in the hand that its
        // own handle names. The base class puts it away when the job stops.
        if (Assignment.WorkingPlace is TameModule or AnimalCollectModule && Tool is { } snack && ServiceLocator.Get<IAnimalFoodManager>().IsAnimalFood(snack.ProductTemplate))
            Employee.Owner.GetModule<AttachmentModule>()?.Attach(snack.Id, null);
    }

    /// <summary>Where the picture wants its worker, else on the ground around it; never where another one works.</summary>
    private Vector3 FindSpot(Vector3 here)
    {
        var groups = Assignment.AllowedPathGroups;
        // This worker's own job may be among them, but its _spot is still null here and so
        // excludes nothing.
        var others = Assignment.CurrentAssignedEmployees.Select(worker => worker.Owner.GetModule<AgentModule>()?.CurrentJob)
            .OfType<EmployeeWorkAnimationJob>().Select(job => job._spot).ToArray();
        // Measured from the middle of the nearest free cell: a spot 1.2 away from it is kept, one
        // 1.5 away is dropped as out of reach.
        var wanted = Picture?.AllBelow<AnimationSpotComponent>().Select(spot => spot.Position)
            .Where(spot => Vector3.Distance(WalkingGround.CenterOf(FreeCellAt(spot, groups)), spot) < LongestStep) ?? [];
        var around = Place.Spatial.OccupiedCells.GetBorderingCells().Where(cell => cell.Z == 0 && !HasAnimal(cell))
            .Select(WalkingGround.CenterOf).Where(spot => IsFree(spot, groups));
        // Who stands in front of a small animal hides it.
        var beside = around.Where(spot => Place.HasModule<AnimalDataProvider>() && MathF.Abs(spot.Z - Middle.Z) < 1);
        return Nearest(wanted) ?? Nearest(beside) ?? Nearest(around) ?? here;

        // The cast to a nullable type lets MinBy return null for an empty list, where plain
        // vectors would make it throw; that null passes the choice on to the next list. If all are
        // empty, the worker stays where it is.
        Vector3? Nearest(IEnumerable<Vector3> spots) => spots.Cast<Vector3?>().Except(others).MinBy(spot => Vector3.DistanceSquared(spot!.Value, here));
    }

    private bool HasAnimal(Cell cell) => Place.EntityManager.GetNonGroundEntitiesAtOfTypes(cell, GameEntityTypeDrask.ANIMALS).Any();

    private void OnEffect(IReadOnlyDictionary<string, string> data)
    {
        // Other kinds of effect are ignored, and a picture without a part that feels blows doesn't
        // react.
        if (data.GetValueOrDefault("effecttype") == Working)
            Picture?.GetBelow<IFeelsBlows>()?.Blow();
    }

    private void OnStaging(IReadOnlyDictionary<string, string> data)
    {
        if (data.GetValueOrDefault("identifier") is "attach_working_tool" or "detach_working_tool" && Tool is { } tool)
            Employee.Owner.GetModule<AttachmentModule>()?.Detach(tool.Id, false);
    }
}

/// <summary>A part of a picture that answers each blow of its worker.</summary>
public interface IFeelsBlows
{
    void Blow();
}
