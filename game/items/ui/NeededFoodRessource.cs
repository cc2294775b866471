using Engine;
using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>The food that a piece of work eats: red when the food bar can't hold that much.</summary>
public class NeededFoodRessource : Component
{
    private static readonly Color _tooMuch = new(230, 51, 51);

    public Picture? Image;
    public Label Count = null!;
    public int neededFoodAmount;

    public bool IsTooMuch => neededFoodAmount > ServiceLocator.Get<IFoodManager>().MaxFood;

    public void Show(int amount)
    {
        neededFoodAmount = amount;
        Refresh();
    }

    public void Refresh()
    {
        Count.Text = $"-{neededFoodAmount}";
        Count.OwnColor = IsTooMuch ? _tooMuch : Color.White;
    }
}
