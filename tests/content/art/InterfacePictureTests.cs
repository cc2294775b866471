/*
 * Checks the finished atlas files in the real resources folder, not a made-up workplace, so the
 * atlas must have been built before. One test compares the names the game asks for with each of
 * the three sets, the other looks at the font data in the first set.
 */
using System.IO;
using System.Text.Json;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests;

public class InterfacePictureTests
{
    /// <summary>
    /// The root element stays usable after this returns because its document is not disposed here.
    /// </summary>
    static JsonElement Read(string file) => JsonDocument.Parse(File.ReadAllText(Path.Combine(ContentFolders.Find().Resources, "Atlas", file))).RootElement;

    /// <summary>Names that stand in no table: the game itself asks for them.</summary>
    const string AskedFor = """
        icon_sprite_missing icon_finish icon_finish_2 icon_finish_3 icon_finish_upgrade error hint blitz_i opfern berateradon icon_unoccupied_dudes icon_disconnected icon_employee
        icon_currency_premium icon_currency_default icon_diamond icon_money icon_experience icon_spell_love_i icon_trash icon_arrow icon_pray icon_fillbar icon_hunting icon_farming_animals
        build_icon research_icon kristall_verbindung missing_worker_icon upgrade_missing_worker_icon icon_missing_materials icon_missing_production icon_needs_partner needs_living_place
        speech_bubble_tool_missing icon_wrong_life_phase icon_wrong_life_phase_too_old icon_food_needed mann frau employee_selected construction_grass_hut
        icon_working_option_1 icon_working_option_2 icon_working_option_3 icon_working_option_4 family/lifephase1 family/lifephase2 family/lifephase3 family/lifephase4
        features/food features/working_options ui/bar_full_blue bundles/products pin_cave pin_cave_paintings
        buildings/building_leather_hut buildings/building_wooden_hut buildings/building_clay_hut upgrades/upgrade_building_0 upgrades/upgrade_building_4 upgrades/upgrade_building_star_watch_3
        containers/icon_chamber_storage_preview containers/icon_chamber_paintings_preview containers/icon_chamber_highscores_preview containers/icon_chamber_events_preview
        pin_info_base pin_notification_base pin_bubble_base pin_speech_base pin_text_base pin_notification_unassigned pin_notification_assigned
        """;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_set_has_what_the_game_asks_for(int set)
    {
        // A name counts as known if the set has it as a sprite or the shared Cards/names.json has
        // it as a key. Only the sprites differ from set to set, so a name missing from one set
        // fails for that number alone.
        var known = Read($"ui{set}.json").GetProperty("sprites").EnumerateObject().Concat(Read("Cards/names.json").EnumerateObject()).Select(p => p.Name).ToHashSet();
        // A null separator splits at any white space, and empty entries are dropped, so the line
        // breaks and spacing of the list don't matter.
        Assert.DoesNotContain(AskedFor.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries), name => !known.Contains(name));
    }

    [Fact]
    public void Letters_that_belong_together_stand_closer()
    {
        var index = Read("ui1.json");
        // Pairs are keyed by their two letters, and a negative value moves them together. A pair
        // that needs no change has no entry at all, which is why "nn" must be absent rather than
        // zero.
        var pairs = index.GetProperty("kerning");
        Assert.True(pairs.GetProperty("To").GetSingle() < -0.02f);
        Assert.True(pairs.GetProperty("AV").GetSingle() < -0.02f);
        Assert.False(pairs.TryGetProperty("nn", out _));
        Assert.DoesNotContain(pairs.EnumerateObject(), pair => pair.Name.Contains(' '));
        Assert.Equal(9, index.GetProperty("glyphs").GetProperty("65").GetArrayLength());
    }
}
