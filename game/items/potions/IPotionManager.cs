using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>Drinks potions, and pours them over jobs.</summary>
public interface IPotionManager
{
    /// <summary>Drinks one that gives energy.</summary>
    /// <param name="effect">Its flight to the counter; may be none.</param>
    void UsePotion(IUserProduct product, MoveSpriteVisualEffect? effect);

    /// <summary>Uses it on every job of the entity that takes it, or tells the player that none does.</summary>
    void CheckAndApplyPotionHandlers(IPotionEffects? potionEffects, GameEntity entity, IUserProduct product);

    List<GameEntity> GetValidPotionTargets(IPotionEffects effects);
}
