/*
 * Works out a reward's picture, name and description from its type and parameters on every read,
 * so a changed parameter shows at once. Types that consist of a product go through ProductId to
 * the product's own image and texts; the others build an icon path or text key from their
 * parameters. What fits neither falls back to Icon for the picture and to NoText for the texts.
 * JsonIgnore keeps these derived values out of the JSON.
 */
using System.Globalization;
using Engine;
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Progress;

// How a reward looks and what it is called.
public partial class VOReward
{
    private const string NoText = "reward description missing";

    /// <summary>
    /// A decoration borrows the picture of its construction: "deco_oak" leads to
    /// "constructions/construction_oak". Premium, PremiumShard, Product and PaintingBox have no
    /// case here and get their product's image from the last one.
    /// </summary>
    [JsonIgnore]
    public Sprite? IconSprite => Type switch
    {
        RewardType.Employee or RewardType.ExtraEmployee => IconUtils.GetIcon("icon_employee"),
        RewardType.UnlockObject => GetUnlockIcon(Param("object_id")),
        RewardType.Energy => IconUtils.GetIcon("blitz_i"),
        RewardType.Decoration => IconUtils.GetIcon("constructions/" + Param("decoration_id").Replace("deco", "construction")),
        RewardType.Pets => IconUtils.GetIcon("pets/" + Param("pets_id")),
        RewardType.Building => IconUtils.GetIcon("buildings/" + Param("building_id")),
        RewardType.Bundle => IconUtils.GetIcon(Param("icon")),
        RewardType.Construction => IconUtils.GetIcon("constructions/" + Param("construction_id")),
        RewardType.Boost => IconUtils.GetIcon("boosts/" + Param("boost_type")),
        _ => ProductId is { } product ? ProductUtils.GetProductImageSprite(product) : IconUtils.GetIcon(Icon ?? ""),
    };

    /// <summary>The short name.</summary>
    [JsonIgnore]
    public string NameTranslation => Type switch
    {
        RewardType.Premium => Loca.Get("crystals"),
        RewardType.Energy => Loca.Get("alert_button_buy_energy"),
        RewardType.Decoration => Loca.Get("construction_plan_construction_" + Param("decoration_id") + "_name"),
        RewardType.Pets => Loca.Get("pets_" + Param("pets_id") + "_name"),
        RewardType.Building => Loca.Get("building_" + Param("building_id") + "_name"),
        RewardType.ExtraEmployee => Loca.Get("reward_extra_employee_description"),
        RewardType.Bundle => Loca.Get("description_" + Param("bundle_id")),
        RewardType.Construction => Loca.Get("construction_plan_" + Param("construction_id") + "_name"),
        _ => ProductId is null ? NoText : Product?.Translation ?? "",
    };

    /// <summary>
    /// Amounts go into the text as the server wrote them, and a missing one leaves its place empty.
    /// PremiumShard, Product and PaintingBox reach the last case through their ProductId; types
    /// without one that aren't listed get NoText.
    /// </summary>
    [JsonIgnore]
    public string DescriptionTranslation => Type switch
    {
        RewardType.Premium => Loca.Get("reward_premium_description", "amount", Param("amount")),
        RewardType.Employee => Loca.Get("reward_employee_description"),
        RewardType.UnlockObject => GetUnlockDescription(Param("object_id")),
        RewardType.Energy => Loca.Get("reward_energy_description", "amount", Param("amount")),
        RewardType.Decoration => Loca.Get("reward_description_" + Param("decoration_id")),
        RewardType.Pets => Loca.Get("reward_description_" + Param("pets_id")),
        RewardType.Building => Loca.Get("reward_description_" + Param("building_id")),
        RewardType.ExtraEmployee => Loca.Get("reward_extra_employee_description"),
        RewardType.Bundle => Loca.Get("description_" + Param("bundle_id")),
        RewardType.Construction => Loca.Get("construction_plan_" + Param("construction_id") + "_info_text"),
        RewardType.Boost => Loca.Get("reward_boost_" + Param("boost_type"), "factor", Percent),
        _ => ProductId is null ? NoText : GetProductDescription(),
    };

    /// <summary>The product that the reward consists of; none for other rewards.</summary>
    [JsonIgnore]
    internal string? ProductId => Type switch
    {
        RewardType.Product => Param("product_id"),
        RewardType.Premium => ProductManager.PRODUCT_CURRENCY_PREMIUM,
        RewardType.PremiumShard => ProductManager.PRODUCT_PREMIUM_SHARD,
        RewardType.PaintingBox => Param("painting_box_id"),
        _ => null,
    };

    /// <summary>
    /// Looked up anew on each read. A Product without a product_id has an empty id rather than
    /// null, so the manager is still asked for it.
    /// </summary>
    private IProductTemplate? Product => ProductId is { } id ? ServiceLocator.Get<IProductManager>().GetTemplate(id) : null;

    /// <summary>
    /// A factor of "0.25" gives "25" and "1.5" gives "150", without a percent sign; an unreadable
    /// one gives "0".
    /// </summary>
    private string Percent =>
        float.TryParse(Param("factor"), CultureInfo.InvariantCulture, out var factor) ? (factor * 100).ToString("G7", CultureInfo.InvariantCulture) : "0";

    /// <summary>
    /// Other types give 0, even those that have a ProductId, such as PaintingBox. So does a product
    /// without a template.
    /// </summary>
    public int GetEvolevel() => Type == RewardType.Product ? Product?.EvoLevel ?? 0 : 0;

    /// <summary>
    /// The start of the id decides the kind of unlock. An id that begins with "product" has an icon
    /// in GetUnlockIcon but gets NoText here.
    /// </summary>
    private static string GetUnlockDescription(string id)
    {
        if (id.StartsWith("construction", StringComparison.Ordinal))
            return Loca.Get("reward_unlock_construction_description", "construction", Loca.Get("construction_plan_" + id + "_name"));
        // The whole id goes into the key, prefix included: "research_fire" asks for
        // "research_research_fire_name".
        if (id.StartsWith("research", StringComparison.Ordinal))
            return Loca.Get("reward_unlock_research_description", "research", Loca.Get("research_" + id + "_name"));
        if (id.StartsWith("upgrade", StringComparison.Ordinal))
            return Loca.Get("reward_unlock_upgrade_description", "upgrade", Loca.Get("upgrade_" + id + "_name"));
        return id.StartsWith("feature", StringComparison.Ordinal) ? Loca.Get("reward_" + id + "_description") : NoText;
    }

    /// <summary>
    /// For an upgrade the number after the last underscore is the stage: "upgrade_hut_3" gives
    /// stage 3 and the icon "upgrades/upgrade_building_2". If no number stands there, the id falls
    /// through to the last line and uses Icon.
    /// </summary>
    private Sprite? GetUnlockIcon(string id)
    {
        if (id.StartsWith("construction", StringComparison.Ordinal))
            return IconUtils.GetIcon("constructions/" + id);
        if (id.StartsWith("research", StringComparison.Ordinal))
            return IconUtils.GetIcon("research/" + id);
        // The icons are numbered by the stage that is left.
        if (id.StartsWith("upgrade", StringComparison.Ordinal) && int.TryParse(id.AsSpan(id.LastIndexOf('_') + 1), CultureInfo.InvariantCulture, out var stage))
            return IconUtils.GetIcon(FormattableString.Invariant($"upgrades/upgrade_building_{stage - 1}"));
        // Just the first underscore splits the id, so "feature_big_shop" becomes
        // "features/big_shop". An id without an underscore is kept whole, as IndexOf then gives -1
        // and the cut starts at 0.
        if (id.StartsWith("feature", StringComparison.Ordinal))
            return IconUtils.GetIcon("features/" + id[(id.IndexOf('_') + 1)..]);
        return id.StartsWith("product", StringComparison.Ordinal) ? ProductUtils.GetProductImageSprite(id) : IconUtils.GetIcon(Icon ?? "");
    }

    /// <summary>
    /// The first line tells amount and name, the second is the product's own description. Without a
    /// template the text is empty.
    /// </summary>
    private string GetProductDescription() => Product is { } product
        ? Loca.Get("reward_product_description", "amount", Param("amount"), "product", product.Translation) + "\n" + product.DescriptionTranslation
        : "";
}
