using Tuppets.App;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>A job at an animal that takes its time. All of them keep it in the animal's record, one at a time.</summary>
public abstract class AnimalWorkingPlace(AnimalDataProvider animal, AnimalJob job) : WorkingPlaceModule, ISimulationListener, IPinActionHandler
{
    public AnimalDataProvider Animal => animal;

    public override IWorkingPlaceData WorkingPlaceData => animal.Data;

    public override string WorkingPlaceId => animal.Id;

    public override string WorkingPlaceName => animal.Data.TemplateId;

    /// <summary>None also while another job runs.</summary>
    public override EpochTime? CompletionTime => animal.Data.CurrentJob == job ? animal.Data.CompletionTime : null;

    public override bool IsWorkerWalking
    {
        get;
        set
        {
            field = animal.WorkerOnTheWay = value;
            if (value)
                UpdateSimulation();
        }
    }

    public abstract IAccelerateable Pricing { get; }

    public override void UpdateWorkTime(float workBonus)
    {
        base.UpdateWorkTime(workBonus);
        animal.Data.CurrentJob = workBonus > 0 ? job : AnimalJob.None;
    }

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    /// <summary>Shows the pins.</summary>
    public abstract void UpdateSimulation();

    public abstract void CommitPinAction(PinConfig pinConfig);
}
