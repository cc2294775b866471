using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Tools;

/// <summary>The food bar.</summary>
public sealed class FoodAspect : IAspect
{
    public void Compare(Sides sides)
    {
        var (food, park) = (ServiceLocator.Instance.GetService<IFoodManager>(), sides.Game.Parks.Own.ParkManager.ParkData!);
        sides.Same("food.current", food?.CurrentFood ?? park.CurrentFood, sides.Park["current_food"]);
        sides.Same("food.max", food?.MaxFood ?? park.MaxFood, sides.Park["max_food"]);
    }
}
