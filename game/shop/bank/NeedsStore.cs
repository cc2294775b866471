using Engine;

namespace Tuppets.Shop;

/// <summary>Hides its object on a platform without a store.</summary>
public class NeedsStore : Component
{
    protected override void Awake()
    {
        if (!Bank.Exists)
            Object.SetActive(false);
    }
}
