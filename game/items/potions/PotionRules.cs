using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>What all targets of potions agree on.</summary>
public static class PotionRules
{
    /// <param name="templateId">Of the building or the supplier.</param>
    /// <param name="completionTime">Of the job there.</param>
    /// <param name="usedPotions">Ids of the products that were used on this job before.</param>
    public static bool CanBeUsedOn(this IPotionEffect effect, string targetType, string? templateId, EpochTime? completionTime, IEnumerable<string>? usedPotions) =>
        effect is { Type: PotionEffectType.TimeSkip or PotionEffectType.Output, Amount: > 0 }
        && completionTime != null && completionTime - EpochTime.NOW() >= 0
        && effect.ValidTargets?.Contains(targetType) == true
        && (effect.ExplicitTargets is not { Count: > 0 } only || only.Contains(templateId ?? ""))
        && (string.IsNullOrEmpty(effect.Group) || !(usedPotions ?? []).SelectMany(EffectsOf).Any(used => used.Group == effect.Group));

    /// <summary>The amounts of a potion's effects that give energy.</summary>
    public static List<float> EnergyOf(IProductTemplate product) =>
        [.. from effect in product.GetExtensionData<IPotionEffects>()?.PotionEffects ?? [] where effect.Type == PotionEffectType.Energy select effect.Amount];

    public static List<IPotionEffect> EffectsOf(string productId) =>
        ServiceLocator.Get<IProductManager>().GetTemplate(productId)?.GetExtensionData<IPotionEffects>()?.PotionEffects ?? [];
}
