using Engine;
using Tuppets.Ui;

namespace Tuppets.Items;

/// <summary>A product's icon and name.</summary>
public class ProductViewModel : ViewModelBehavior
{
    public ProductImage? ProductImage { get; set; }

    /// <summary>Keeps the place without a product; where there is none, the whole view is hidden.</summary>
    public Graphic? Placeholder { get; set; }

    public new Label? Name { get; set; }

    [NotCopied]
    public IProductTemplate? Template
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public virtual void Refresh()
    {
        if (Placeholder != null)
            Placeholder.Object.SetActive(Template == null);
        else
            Object.SetActive(Template != null);
        Name?.Text = Template?.Translation ?? "";
        if (Template != null)
            ProductImage?.Object.SetActive(true);
        ProductImage?.Product = Template;
    }
}
