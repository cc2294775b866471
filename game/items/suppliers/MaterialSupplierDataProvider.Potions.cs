using System.Numerics;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Items;

// Potions on a worker's harvest.
public partial class MaterialSupplierDataProvider : IPotionHandler
{
    private static readonly Vector3 _bubblesOffset = new(0, -0.5f, -0.5f);
    private static readonly Vector3 _bubblesSize = new(5, 1, 5);

    private ParticleVisualEffect? _potionEffect;

    public virtual string PotionTargetType => "material_supplier";

    public List<string>? PotionIds
    {
        get => Data.PotionIds;
        set => Data.PotionIds = value;
    }

    private IEnumerable<IPotionEffect> OutputEffects => (PotionIds ?? []).SelectMany(PotionRules.EffectsOf).Where(effect => effect.Type == PotionEffectType.Output);

    public virtual bool CanHandlePotion(IPotionEffect effect) => effect.CanBeUsedOn(PotionTargetType, Template.id, CompletionTime, PotionIds);

    public virtual void HandlePotion(IUserProduct product, IPotionEffect effect)
    {
        if (effect.Type == PotionEffectType.TimeSkip)
            Features.Create<AbstractCommand>("UseMaterialSupplierTimeSkipPotionCommand", product, effect, this, PotionTargetType)?.Execute();
        else if (effect.Type == PotionEffectType.Output)
            Features.Create<AbstractCommand>("UseMaterialSupplierOutputBoostPotionCommand", product, effect, this, PotionTargetType)?.Execute();
    }

    public virtual void CheckPotionParticleEffect()
    {
        if (PotionIds is not { Count: > 0 })
        {
            _potionEffect?.Remove();
            _potionEffect = null;
        }
        else if (_potionEffect == null && OutputEffects.Any())
        {
            _potionEffect = new ParticleVisualEffect(Owner.Spatial.OccupiedCells.MiddleAt(0) + _bubblesOffset, _bubblesSize, "PotionsEffectLooping", null);
            _bus.Publish(new EffectMessage(this, _potionEffect));
        }
    }
}
