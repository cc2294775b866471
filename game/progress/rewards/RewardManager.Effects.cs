using System.Numerics;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Progress;

// What was won flies to where it is counted.
public partial class RewardManager
{
    private static readonly Vector3 _middle = new(0.5f, 0, 0.5f);

    public virtual void ShowRewards(List<IReward> templateRewards, GameEntity? entity, bool showEffectImmediately) =>
        ShowRewards(templateRewards.OfType<VOReward>().ToList(), entity, showEffectImmediately);

    public virtual void ShowRewards(List<VOReward> templateRewards, GameEntity? entity, bool showEffectImmediately)
    {
        foreach (var reward in templateRewards)
        {
            var from = entity == null ? _middle : new Vector3(WorldGUIUtils.Cell2UIPosition(entity.Spatial.Cell, WorldGUIUtils.PinCanvas), 0);
            if (CreateFlight(reward, from, showEffectImmediately) is { } flight)
                _bus.Publish(new EffectMessage(this, flight));
        }
    }

    /// <returns>None for a reward that is counted nowhere on the screen.</returns>
    public static CollectEffect? CreateFlight(VOReward reward, Vector3 from, bool showImmediately)
    {
        var target = reward.Type switch
        {
            RewardType.Energy => EnergyWidget.ENERGY_WIDGET_TRANSFORM?.Position,
            RewardType.Product or RewardType.PremiumShard or RewardType.PaintingBox => GetDropPosition(reward.ProductId!),
            _ => null,
        };
        return target is { } to && reward.IconSprite is { } icon ? new CollectEffect(icon, from, to, reward.Number("amount")) { ShowImmediately = showImmediately } : null;
    }

    private static Vector3? GetDropPosition(string productId) =>
        ServiceLocator.Get<IProductManager>()?.GetTemplate(productId) is { } product ? WarehouseWidget.GET_DROP_POSITION(product) : null;
}
