using Tuppets.Core;
using Tuppets.Items;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>A job at an animal that brings goods: it asks for a worker, offers options, and is collected by a tap on its pin.</summary>
public abstract class AnimalYieldPlace : AnimalWorkingPlace
{
    private const int WorkingOptions = 4;

    private readonly JobPins _pins;

    protected AnimalYieldPlace(AnimalDataProvider animal, AnimalJob job, PinConfig finishPin)
        : base(animal, job)
    {
        // The worker's skill adds to it for as long as he works.
        animal.Data.DropBonus = 1;
        _pins = new JobPins(this, finishPin);
    }

    /// <summary>There is something to get.</summary>
    protected abstract bool NeedsWorker { get; }

    protected float AmountFactor => WorkingOption.GetFactor(Animal.Data.WorkingOption);

    private static IProductManager Products => ServiceLocator.Get<IProductManager>();

    /// <summary>What the worker would bring home now.</summary>
    public abstract IEnumerable<(string Product, int Amount)> GetCurrentDrop();

    public bool HasWarehouseSpaceForCurrentDrop() => Products.HasWarehouseSpace(ProductUtils.Counts(GetCurrentDrop()));

    public override IEnumerable<IWorkingOption> GetWorkingOptions() => WorkingOption.CreateOptions((int)GetWorkDuration(), WorkingOptions);

    public override void UpdateSimulation() => _pins.Show(JobPins.StateOf(CompletionTime, NeedsWorker, IsWorkerWalking));

    public override void CommitPinAction(PinConfig pinConfig)
    {
        if (!_pins.Tapped(pinConfig) || !IsFinished)
            return;
        if (HasWarehouseSpaceForCurrentDrop())
            Collect();
        else
            Products.ShowNoSpaceLeftMessage(ProductUtils.Counts(GetCurrentDrop()));
    }

    protected abstract void Collect();

    protected override float CountWork(float workTimeSeconds) => this.CountPlainTime(GetWorkDuration(), workTimeSeconds);
}
