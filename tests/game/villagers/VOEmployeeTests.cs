/*
 * Checks the villager's data object: what survives reading and writing as JSON, which tools and
 * clothes count, the lower bound of the work bonus and when a partner is wanted. The constructor
 * sets up a session with a faked employee manager and one constant, because the villager asks for
 * them while he is read or questioned. The test framework makes a new instance for each case, so
 * each has its own session, which Dispose ends.
 */
using Tuppets.App;
using Tuppets.App.Tests;
using Tuppets.Items;
using Tuppets.Tests;

namespace Tuppets.Villagers.Tests;

public sealed class VOEmployeeTests : IDisposable
{
    /// <summary>
    /// Holds the cases that are easily lost on the way: an Id that competes with _id, an empty
    /// part, a null home, a locked slot without equipment and a skill that the manager does not
    /// know.
    /// </summary>
    private const string Ooma = """
        {"_id":"v1","Id":"ignored","gender":1,"employee_name_id":"name_ooma","working_place_id":"s1","working_place_type":"field","assigned_time":1600000000,
        "living_place_id":null,"worker_type":2,"parents":["m","f"],
        "colors":{"hair":[0.1,0.2,0.3],"skin":[0.5,0.5,0.5],"cloth":[1,0,0],"shoe":[0,1,0],"accessory":[0,0,1]},"parts":["face_a","","cloth_hide"],
        "experience":{"current":5,"max":100,"points":2,"points_total":3,"bonus_factor":1.5},"age":144000,"life_phase":3,"life_span":3542400,
        "inventory":{"slots":[{"_id":"p1","locked":false,"categories":[],"dye_color":2,"equipment":{"equipment_id":"axe","durability":7.5}},
          {"_id":"p2","locked":true,"categories":[8],"dye_color":0,"equipment":null}]},
        "skills":[{"skill_id":"skill_digger","level":4,"skill_type":"harvest_material"},{"skill_id":"new_one","level":1,"skill_type":"construct"}]}
        """;

    private readonly Session _session = new();
    private readonly GameJsonConverter _json = new();

    public VOEmployeeTests()
    {
        var digger = new VOSkillTemplate { _id = "skill_digger", skill_type = SkillType.HARVEST_MATERIAL, bonus_per_level = 0.05f, MaxLevel = 10 };
        // Only skill_digger has a template. For any other id the answer is null, and the skill has
        // to be made from its skill_type alone.
        _session.Services.RegisterInstance(null, Fake.Of<IEmployeeManager>(("GetSkillTemplate", id => id[0] as string == "skill_digger" ? digger : null)));
        _session.Constants["employee_needs_partner_start_age"] = 100;
    }

    public void Dispose() => _session.Dispose();

    [Fact]
    public void Nothing_that_the_server_sends_is_lost()
    {
        // The checks look at the second object, read from what the first one wrote, so a value
        // dropped by either the reading or the writing is noticed.
        var sent = _json.DeserializeObject<VOEmployee>(Ooma)!;
        var ooma = _json.DeserializeObject<VOEmployee>(_json.SerializeObject(sent))!;
        // The id is v1 from _id; the text in Id must not override it.
        Assert.Equal(("v1", Gender.Female, "name_ooma", "s1", WorkerType.Born), (ooma.Id, ooma.Gender, ooma.EmployeeNameId, ooma.WorkingPlaceId, ooma.WorkerType));
        Assert.True(ooma.workingPlaceType == WorkingPlaceType.FIELD && ooma.IsWorking);
        Assert.Equal((1_600_000_000, "m f"), (ooma.AssignedTime!.ToLong(), string.Join(' ', ooma.Parents)));
        Assert.Equal([0.1f, 0.2f, 0.3f, 0, 0, 1], ooma.Colors.HairRGB.Concat(ooma.Colors.AccessoryRGB));
        Assert.Equal(["face_a", "", "cloth_hide"], ooma.Parts);
        Assert.Equal((5ul, 100ul, 2ul, 3ul, 1.5f), (ooma.Experience.Current, ooma.Experience.Max, ooma.Experience.Points, ooma.Experience.PointsTotal, ooma.Experience.BonusFactor));
        Assert.Equal((144_000ul, 3u, 3_542_400ul), (ooma.Age, ooma.LifePhase, ooma.LifeSpan));
        // The digger's bonus is level 4 * 0.05 = 0.2. The unknown skill keeps its id, type and
        // level but has no bonus per level, so it gives 0.
        Assert.Equal(["4 skill_digger harvest_material 0.2", "1 new_one construct 0"],
            ooma.Skills.Select(skill => $"{skill.Level} {skill.Template.Id} {skill.Template.skill_type} {skill.GetBonus():0.##}"));
        IEmployeeInventory pockets = ooma.Inventory!;
        // The inventory's JSON does not name its owner, so the link has to be made while the
        // villager is read.
        Assert.Same(ooma, pockets.Employee);
        // The second slot has no equipment: its last two values are empty, and the line ends in
        // two blanks.
        Assert.Equal(["p1 False 0 Green axe 7.5", "p2 True 1 None  "], pockets.Slots.Select(slot =>
            $"{slot.Id} {slot.Locked} {slot.Categories.Count()} {slot.DyeColor} {slot.Equipment?.EquipmentId} {slot.Equipment?.Durability}"));
    }

    /// <summary>
    /// The fake manager has no template for this id, and no skill can be made from the type
    /// hunting_traps. The whole reading fails instead of leaving the skill out.
    /// </summary>
    [Fact]
    public void A_skill_that_nobody_can_have_is_an_error() =>
        Assert.Throws<ArgumentException>(() => _json.DeserializeObject<VOEmployee>("""{"skills":[{"skill_id":"traps","level":1,"skill_type":"hunting_traps"}]}"""));

    [Fact]
    public void Worn_out_tools_are_of_no_use_and_clothes_replace_parts()
    {
        var villager = new VOEmployee { Parts = ["face_a", "cloth_hide", "shoe_bare"], Inventory = VOEmployeeInventory.CreateStandard() };
        Assert.Equal(["face_a", "cloth_hide", "shoe_bare"], villager.GetBodyParts());
        // In order: a sound tool, a worn-out garment that could dig, a sound garment that comes
        // too late, and one whose kind the villager does not wear.
        var things = new[] { Thing(5, null, "chop", "carve"), Thing(0, "cloth_royal", "dig"), Thing(1, "cloth_other", "chop"), Thing(1, "bag_a") };
        for (var i = 0; i < things.Length; i++)
            villager.Inventory.Slots[i].Equipment = things[i];
        // Digging is missing because its tool has durability 0, and chopping is listed once
        // although two things offer it.
        Assert.Equal(["chop", "carve"], villager.GetActivityTypes().Select(type => type.TypeString));
        // Wear does not matter for the looks: cloth_royal replaces cloth_hide with durability 0.
        // The later cloth_other does not push it out, and bag_a finds no part to replace and is
        // not added.
        Assert.Equal(["face_a", "cloth_royal", "shoe_bare"], villager.GetBodyParts());
    }

    [Fact]
    public void A_bonus_never_falls_below_nothing()
    {
        var villager = new VOEmployee();
        villager.AddSkillBonus(0.25f);
        Assert.Equal(1.25f, villager.GetWorkBonus());
        // 0.25 - 3 would be below zero; the added bonus stops at 0, so the basic 1 remains.
        villager.RemoveSkillBonus(3);
        Assert.Equal(1, villager.GetWorkBonus());
    }

    /// <summary>
    /// The constructor sets the age to 100, so 100 is just enough and 99 is not. Without a home the
    /// age does not help.
    /// </summary>
    [Theory]
    [InlineData(100, "hut", true)]
    [InlineData(99, "hut", false)]
    [InlineData(100, null, false)]
    public void Who_wants_a_partner_has_the_age_and_a_home(int age, string? home, bool wants) =>
        Assert.Equal(wants, new VOEmployee { Age = (ulong)age, LivingPlaceId = home }.NeedsPartnerAgeReached);

    /// <summary>
    /// Without a variant the template has no clothing data, so the thing counts as a mere tool.
    /// </summary>
    private static VOEquipment Thing(float durability, string? variant, params string[] activities)
    {
        var clothing = variant == null ? null : Fake.Of<IClothingTemplate>(("VariantId", _ => variant));
        return new VOEquipment
        {
            Durability = durability,
            Template = Fake.Of<IEquipmentTemplate>(("ActivityTypes", _ => activities.Select(text => new ActivityType(text)).ToList()), ("GetExtensionData", _ => clothing)),
        };
    }
}
