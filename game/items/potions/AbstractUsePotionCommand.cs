using Tuppets.App;
using Tuppets.Core;
using Tuppets.Rules;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>One potion is poured over a running job.</summary>
/// <param name="instanceId">Of the supplier or the building; the server finds the slot itself.</param>
public abstract class AbstractUsePotionCommand(IUserProduct product, IPotionEffect potionEffect, string instanceId, string targetType) : AbstractCommand
{
    public override string CommandName => "convertPotion";

    protected IPotionEffect Effect => potionEffect;

    public void PlayPotionParticleEffect(GameEntity entity) => MessageBus.Publish(new EffectMessage(this, PotionBubbles.Over(entity, "PotionsEffect")));

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("product_id", product.ProductId);
        data.Add("instance_id", instanceId);
        data.Add("target_type", targetType);
    }

    /// <summary>The job remembers the potion, and the stock loses it.</summary>
    protected void Pour(List<string> potionIds, GameEntity entity)
    {
        potionIds.Add(product.ProductId);
        ServiceLocator.Get<IProductManager>().RemoveProduct(product.ProductTemplate, 1);
        PlayPotionParticleEffect(entity);
    }

    /// <summary>Lets the time run down before the player's eyes.</summary>
    /// <returns>False when there is nothing to hasten.</returns>
    protected bool SkipTime<TPanel>(EpochTime? completion, GameEntity entity)
        where TPanel : IngameInfo
    {
        if (Effect.Type != PotionEffectType.TimeSkip || completion?.GetRemainingSeconds() is not (> 0 and var left))
            return false;
        var skipped = Magic.Hasten(left, Effect.Amount, Effect.Mode != PotionMode.Absolute);
        completion.TweenTo(new EpochTime(completion.ToLong() - skipped, false));
        if (completion.GetRemainingSeconds() > 0 && IngameInfoManager.Instance?.IsIngameInfoVisible(typeof(TPanel), entity) != true)
            MessageBus.Publish(new ShowIngameInfoMessage(this, typeof(TPanel), entity, true, null));
        return true;
    }
}
