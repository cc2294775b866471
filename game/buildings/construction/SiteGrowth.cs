/*
 * Watches the growth of a site and animates the parts that it adds. Show takes the current growth
 * as already seen, so steps that exist by then don't spring up; Update handles each later change
 * once.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>Lets each new step of a site spring up out of a cloud of dust.</summary>
public class SiteGrowth : Component, IEntityPicture
{
    private const float Seconds = 0.45f;

    private static readonly Vector3 _flat = new(1, 0.5f, 1);

    private ConstructionDataProvider? _site;
    private int _shown;

    public void Show(GameEntity entity)
    {
        _site = entity.GetModule<ConstructionDataProvider>();
        _shown = _site?.Growth ?? 0;
    }

    protected override void Update()
    {
        if (_site is not { IsGone: false, Growth: var growth } site || growth == _shown)
            return;
        site.PlayEffect(ConstructionDataProvider.DustEffect);
        // Growth from 1 to 3 animates level2 and level3. If growth falls, the loop doesn't run,
        // but _shown still follows.
        for (var step = _shown + 1; step <= growth; step++)
        {
            if (Object.FindBelow($"level{step}") is not { } part)
                continue;
            part.LocalScale = _flat;
            part.ScaleTo(Vector3.One, Seconds, Ease.OutBack);
        }
        _shown = growth;
        site.ShowPins();
    }
}
