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
            var isEnergy = reward.Type == RewardType.Energy;
            if (!isEnergy && reward.Type is not (RewardType.Product or RewardType.PremiumShard or RewardType.PaintingBox))
                continue;
            var target = isEnergy ? EnergyWidget.ENERGY_WIDGET_TRANSFORM?.Position : GetDropPosition(reward.ProductId!);
            if (target is not { } to || reward.IconSprite is not { } icon)
                continue;
            var from = entity == null ? _middle : new Vector3(WorldGUIUtils.Cell2UIPosition(entity.Spatial.Cell, WorldGUIUtils.PinCanvas), 0);
            var flight = new CollectEffect(icon, from, to, reward.Number("amount")) { ShowImmediately = showEffectImmediately };
            _bus.Publish(new EffectMessage(this, flight));
        }
    }

    private static Vector3? GetDropPosition(string productId) =>
        ServiceLocator.Get<IProductManager>()?.GetTemplate(productId) is { } product ? WarehouseWidget.GET_DROP_POSITION(product) : null;
}
