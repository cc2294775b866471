namespace Tuppets.Items;

/// <summary>A module whose running job a potion can hasten or enrich.</summary>
public interface IPotionHandler
{
    /// <summary>"production" or "material_supplier".</summary>
    string PotionTargetType { get; }

    /// <summary>Whether it takes the effect now; see <see cref="PotionRules.CanBeUsedOn"/>.</summary>
    bool CanHandlePotion(IPotionEffect effect);

    void HandlePotion(IUserProduct product, IPotionEffect effect);

    /// <summary>Shows or removes the lasting sign of a potion.</summary>
    void CheckPotionParticleEffect();
}
