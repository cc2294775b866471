/*
 * Owns the current and maximum food of the player's park and reports changes to them. UpdateFood,
 * the two maximum methods, refills and park loading all go through Set, which stores the values,
 * copies them to the park's record and publishes FoodChangedMessage. Initialisation signs up for
 * simulation ticks, park messages and refill rewards; the ticks drive the spoilage.
 */
using System.Globalization;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Items;

/// <summary>The food bar, and the freshness of the food in stock.</summary>
public partial class FoodManager : ProductExtender, ISimulationListener, IFoodManager
{
    public const string FEATURE_FOOD = "feature_food";

    private readonly IInstanceManager _instanceManager;
    private readonly IUnlockManager _unlockManager;
    private ParkSimulator? _parkSimulator;
    /// <summary>
    /// The record of the player's own park that Set writes to; null before one has arrived and
    /// while OnPark reads a new one.
    /// </summary>
    private IPark? _park;
    private float _currentFood;
    /// <summary>
    /// Stands until a park brings its own maximum.
    /// </summary>
    private float _maxFood = 100;

    public FoodManager(IMessageBus bus, IProductManager productManager, ITaskFactory taskFactory, IInstanceManager instanceManager, IUnlockManager unlockManager)
        : base(bus, productManager, ProductCategory.Food)
    {
        _instanceManager = instanceManager;
        _unlockManager = unlockManager;
        taskFactory.AddTaskCreationHandler("fillFood", CreateTask);
    }

    public override int PriorityNum => 3;

    public override InitPriority Priority => InitPriority.PreInit;

    public virtual float CurrentFood => _currentFood;

    public virtual float MaxFood => _maxFood;

    public virtual void UpdateFood(IFoodUpdate update) => Set(update.CurrentFood, _maxFood);

    /// <summary>
    /// Lengthens the bar without filling it.
    /// </summary>
    public virtual void IncreaseMaxFood(int amount) => Set(_currentFood, _maxFood + amount);

    public virtual void DecreaseMaxFood(int amount)
    {
        // Two steps: first the maximum shrinks, then the food is cut to fit. With 80 of 100 and an
        // amount of 30, the bar goes to 80 of 70 and then to 70 of 70. Listeners hear both and
        // must bear the moment in between.
        Set(_currentFood, _maxFood - amount);
        Set(Math.Min(_currentFood, _maxFood), _maxFood);
    }

    public virtual IUnlockManager GetUnlockManager() => _unlockManager;

    protected override void InitializeSelf()
    {
        _parkSimulator = ServiceLocator.Get<ParkSimulator>();
        _parkSimulator.RegisterSimulationListener(this);
        AddSubscribtionForCleanup(_bus.Subscribe<ParkMessage>(OnPark));
        ServiceLocator.Get<IRewardManager>().AddRewardHandler(RewardType.RefillFood, _ => Refill());
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf()
    {
        _parkSimulator?.DeregisterSimulationListener(this);
        _park = null;
        _userFood.Clear();
        _templates.Clear();
    }

    private void Set(float current, float max)
    {
        // An unchanged bar sends no message, so listeners aren't woken for nothing.
        if (current == _currentFood && max == _maxFood)
            return;
        (_currentFood, _maxFood) = (current, max);
        // The park's record is read again when the player comes home from a visit.
        _park?.CurrentFood = (int)current;
        // The record holds whole numbers. A level of 37.9 is stored as 37, while the bar itself
        // keeps the fraction.
        _park?.MaxFood = (int)max;
        _bus.Publish(new FoodChangedMessage(this, current, max));
    }

    private void OnPark(ParkMessage message)
    {
        // On a visit the message belongs to someone else's park, so the bar and the own record
        // stay as they are.
        if (!_instanceManager.IsOwn)
            return;
        // Detached while the values are read. Otherwise the first Set would write the old maximum
        // into a record, and if that were the new one, its own maximum would be lost before the
        // second Set reads it.
        _park = null;
        Set(message.Park.CurrentFood, _maxFood);
        Set(_currentFood, message.Park.MaxFood);
        _park = message.Park;
    }

    private void Refill()
    {
        // The bar is filled before the message goes out, because NeedsWidget ends its refill
        // effect when the bar isn't full.
        Set(_maxFood, _maxFood);
        _bus.Publish(new RefillFoodMessage(this));
    }

    private CountingTask CreateTask(Dictionary<string, string> taskParams, float startCount, bool active)
    {
        // The amount is parsed independently of the player's language, so a decimal point is read
        // the same everywhere. Without an amount entry the lookup throws.
        var task = new CountingTask(float.Parse(taskParams["amount"], CultureInfo.InvariantCulture), startCount, active, new FillFoodProgress(this))
        {
            IconProvider = new TaskIconImageProvider("icon_food_needed"),
        };
        task.AddTrigger(new FillFoodTrigger(_bus));
        return task;
    }
}
