/*
 * Carries the colour that DyeManager reads from a dye's catalogue data.
 */
using Tuppets.Rules;

namespace Tuppets.Items;

public interface IDyeTemplate : IProductTemplateExtension
{
    DyeColor Color { get; }
}

public class VODyeTemplate : IDyeTemplate
{
    public virtual DyeColor Color { get; init; }

    public virtual IProductTemplate ProductTemplate { get; set; } = null!;
}
