/*
 * Checks that a skill gives its bonus only once and later takes off exactly what it gave. The
 * theory turns a skill on twice and off twice, changing its level in between, and reads the bonus
 * of the villager and of the animal. The fact pairs a skill with a place it cannot serve. Both get
 * their skill from one helper, with 0.05 per level.
 */
using Tuppets.Animals;
using Tuppets.Tests;

namespace Tuppets.Villagers.Tests;

public sealed class SkillTests
{
    [Theory]
    [InlineData("construct", 1.2f, 1f)]
    [InlineData("hunting_weapons", 1.2f, 1.2f)]
    public void A_skill_takes_off_what_it_has_added_whatever_was_learnt_meanwhile(string type, float work, float drop)
    {
        var (villager, data) = (new VOEmployee(), new VOAnimal());
        var place = new LootProvider(new AnimalDataProvider(null!, new VOAnimalTemplate(), data, Fake.Of<Core.IMessageBus>(("Subscribe", _ => null))), new VOLootInfo());
        var skill = Skill(type);
        (skill.Level, skill.LevelBuff) = (3, 1);
        // Level 3 and buff 1 count together: 4 * 0.05 = 0.2, hence 1.2. The second call must not
        // add another 0.2.
        skill.ActivateSkill(place, villager);
        skill.ActivateSkill(place, villager);
        Assert.Equal((work, drop), (villager.GetWorkBonus(), data.DropBonus));

        skill.Level = 9;
        villager.AddSkillBonus(1);
        // The work bonus is now 2.2. Taking off the 0.2 that was given leaves 2, whereas working
        // it out anew from level 9 and buff 1 would take off 0.5.
        skill.DeactivateSkill(place, villager);
        skill.DeactivateSkill(place, villager);
        Assert.Equal(2, villager.GetWorkBonus(), 0.0001f);
        Assert.Equal(1, data.DropBonus, 0.0001f);
    }

    [Fact]
    public void A_skill_for_another_kind_of_place_is_a_fault() =>
        Assert.Contains("does not fit skillType: harvest_food", Assert.Throws<ArgumentException>(() => Skill("harvest_food").ActivateSkill(Fake.Of<IWorkingPlace>(), new VOEmployee())).Message);

    private static ISkill Skill(string type) => SkillType.CreateSkillBySkillType(type, new VOSkillTemplate { skill_type = type, bonus_per_level = 0.05f })!;
}
