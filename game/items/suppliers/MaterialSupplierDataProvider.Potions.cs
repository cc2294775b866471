/*
 * Applies potions to the harvest of a worker: the ids lie in the supplier's record, time skips and
 * output boosts each run a command of their own, and the output effects are read back by
 * GetWorkerYield.
 */
namespace Tuppets.Items;

// Potions on a worker's harvest.
public partial class MaterialSupplierDataProvider : IPotionHandler
{
    private readonly PotionBubbles _bubbles = new();

    public virtual string PotionTargetType => "material_supplier";

    public List<string>? PotionIds
    {
        get => Data.PotionIds;
        set => Data.PotionIds = value;
    }

    /// <summary>
    /// Worked out from the ids at each enumeration, so a changed list counts at once; null ids give
    /// no effects.
    /// </summary>
    private IEnumerable<IPotionEffect> OutputEffects => (PotionIds ?? []).SelectMany(PotionRules.EffectsOf).Where(effect => effect.Type == PotionEffectType.Output);

    public virtual bool CanHandlePotion(IPotionEffect effect) => effect.CanBeUsedOn(PotionTargetType, Template.id, CompletionTime, PotionIds);

    public virtual void HandlePotion(IUserProduct product, IPotionEffect effect)
    {
        if (effect.Type == PotionEffectType.TimeSkip)
            new UseMaterialSupplierTimeSkipPotionCommand(product, effect, this, PotionTargetType).Execute();
        else if (effect.Type == PotionEffectType.Output)
            new UseMaterialSupplierOutputBoostPotionCommand(product, effect, this, PotionTargetType).Execute();
    }

    public virtual void CheckPotionParticleEffect() => _bubbles.Follow(Owner, PotionIds);
}
