/*
 * Turns icon names into sprites from one asset folder of the current world. A name without a
 * sprite is logged and answered with a placeholder picture. The upgrade lookup instead picks the
 * name from a table by house and stage, and answers null where the table or the assets have
 * nothing.
 */
using Engine;

namespace Tuppets.Ui;

/// <summary>Icons by the names that data give.</summary>
public static class IconUtils
{
    private const string IconPath = "Sprites/Icons/";

    /// <summary>What a house becomes: its next form for each stage that it has reached.</summary>
    public static readonly IReadOnlyDictionary<string, string[]> LivingPlaceIconMap = new Dictionary<string, string[]>
    {
        ["building_grass_hut"] = ["building_leather_hut", "building_wooden_hut", "building_clay_hut"],
        ["building_leather_hut"] = ["building_wooden_hut", "building_clay_hut"],
        ["building_wooden_hut"] = ["building_clay_hut"],
    };

    public static Sprite? GetIcon(string name)
    {
        var assets = World.Current.Assets;
        if (assets.TryLoad<Sprite>(IconPath + name) is { } sprite)
            return sprite;
        World.Current.Log.Write("Sprite not found: " + name);
        return assets.Load<Sprite>(IconPath + "icon_sprite_missing");
    }

    /// <summary>
    /// The stage counts from zero into the row of the house: building_leather_hut at stage 1 gives
    /// building_clay_hut, and at stage 2 null, as that row has two entries.
    /// </summary>
    public static Sprite? GetLivingPlaceUpgradeIcon(string name, int stage) =>
        LivingPlaceIconMap.TryGetValue(name, out var icons) && stage >= 0 && stage < icons.Length
            ? World.Current.Assets.TryLoad<Sprite>(IconPath + "buildings/" + icons[stage]) : null;
}
