using Engine;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Park;

/// <summary>One product that an extension costs: red as long as there is too little of it.</summary>
public class ExtensionResourceViewModel : Component, IViewModel
{
    private static readonly Color _enough = new(122, 190, 74);
    private static readonly Color _tooLittle = new(214, 74, 58);

    public Picture? Icon { get; set; }

    public Label? TextLabel { get; set; }

    public Picture? Background { get; set; }

    [NotCopied]
    public IProductCostEntry? Resource
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void Refresh()
    {
        Object.SetActive(Resource != null);
        if (Resource is not { } resource)
            return;
        var count = ServiceLocator.Get<IProductManager>().GetProductCount(resource.ProductId);
        if (Icon != null)
            Icon.Sprite = ProductUtils.GetProductImageSprite(resource.ProductId);
        if (Background != null)
            Background.Color = count < resource.Quantity ? _tooLittle : _enough;
        if (TextLabel != null)
            TextLabel.Text = FormattableString.Invariant($"{count}/{resource.Quantity}");
    }
}
