using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>The job of hunting an animal. It has no time of its own: it lasts as long as the walk and the throw.</summary>
public class HuntingTarget(AnimalDataProvider animal, IMessageBus bus) : WorkingPlaceModule, IMayNotUseEnergyModule
{
    public AnimalDataProvider Animal => animal;

    public override IWorkingPlaceTemplate? WorkingPlaceTemplate => animal.HuntInfo;

    public override IWorkingPlaceData WorkingPlaceData => new WorkingPlaceData { CompletionTime = EpochTime.NOW(), WorkBonus = 1 };

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.ANIMAL_HUNT;

    public override string WorkingPlaceId => animal.Id;

    public override string WorkingPlaceName => animal.Data.TemplateId;

    public override WorkingPlaceResultType ResultType => WorkingPlaceResultType.Food;

    public bool HasFeedback => animal.Alive;

    public override float GetWorkDuration() => 0;

    public override void UpdateWorkTime(float workBonus)
    {
    }

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => ["icon_hunting"];

    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) =>
        !animal.Alive ? HasJobResultType.None : IsWorkerWalking ? HasJobResultType.TooManyWorkers : HasJobResultType.Accept;

    public void Kill()
    {
        // A carcass that holds nothing could never be looted, and the animal would never return.
        animal.Data.Loot = animal.Template.LootInfo?.Loot is { Count: > 0 } loot ? loot.ConvertAll(entry => entry.product_id) : null;
        bus.Publish(new HideIngameInfoMessage(this, typeof(WildAnimalIngameInfo), Owner, true));
        Owner.Halt();
        Owner.Puff();
        animal.Alive = false;
    }

    public void ShowNegativeEnergyUseFeedback() =>
        bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("may_not_hunt_animal_with_energy"), Color.White, Owner));

    protected override string GetJobLabel() => Loca.Get("animal_job_hunt");

    // One hunt is one hunt, however long it took.
    protected override float CountWork(float workTimeSeconds) => 1;
}
