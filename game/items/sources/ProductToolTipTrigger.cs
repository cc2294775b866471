using Tuppets.Tutorial;

namespace Tuppets.Items;

public sealed record ProductToolTipConfig(IProductTemplate Product, BaseToolTipTrigger Trigger) : IToolTipConfig
{
    public string PrefabName => nameof(ProductToolTip);
}

/// <summary>Tells about the product that is set, or else about the one that the picture shows.</summary>
public class ProductToolTipTrigger : BaseToolTipTrigger
{
    public ProductImage? ProductImage { get; set; }

    [Engine.NotCopied]
    public IProductTemplate? Product { get; set; }

    public override IToolTipConfig? CreateToolTipConfig() => Explain(this, Product ?? ProductImage?.Product);

    internal static ProductToolTipConfig? Explain(BaseToolTipTrigger trigger, IProductTemplate? product)
    {
        if (product == null)
            return null;
        // The mouse has to leave the trigger to reach the button that leads to the workshop.
        trigger.HideOnMouseExit = !TRIGGER_ON_TAP || ProductOrigin.Recipe(product) == null;
        return new ProductToolTipConfig(product, trigger);
    }
}

public class MissingEquipmentToolTipTrigger : BaseToolTipTrigger
{
    public MissingEquipmentViewModel? MissingEquipment { get; set; }

    public override IToolTipConfig? CreateToolTipConfig() => ProductToolTipTrigger.Explain(this, MissingEquipment?.Equipment?.ProductTemplate);
}
