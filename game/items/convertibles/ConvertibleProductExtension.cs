using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>So many of this product make so many of another.</summary>
public class ConvertibleProductExtension : IProductTemplateExtension
{
    public IProductTemplate ProductTemplate { get; set; } = null!;

    public int RequiredAmount { get; set; }

    /// <summary>The other product's id.</summary>
    public string Result { get; set; } = "";

    public int ResultAmount { get; set; }

    /// <summary>What goes in and what comes out when as many whole batches are made as the stock allows.</summary>
    public (int Input, int Output) Convert(int stock) => (stock / RequiredAmount * RequiredAmount, stock / RequiredAmount * ResultAmount);

    /// <summary>None, and a warning, when the catalogue doesn't know it.</summary>
    public IProductTemplate? GetResult() => ServiceLocator.Get<IProductManager>().GetTemplate(Result);
}
