/*
 * Lets a Campaign play the quests from a new game with gifts and checks how long the levels took.
 * The short run to level 3 also checks that no mana was lost; the long one goes on to level 10.
 * Neither may leave anything in Astray.
 */
namespace Tuppets.Tests.Play;

public sealed class CampaignTests
{
    [Fact]
    public void A_new_player_follows_the_quests_to_level_3_by_real_input_and_without_a_crystal()
    {
        using var game = PlayedGame.Start(new PlaySettings { HasGifts = true });
        var campaign = new Campaign(game);
        campaign.Play(until: 3);
        // The range is a third either way: 7.3 to 14.7 minutes around 11, and 16 to 32 around 24
        // for the next level.
        Assert.InRange(campaign.Levels[2].TotalMinutes, 11 * 2 / 3.0, 11 * 4 / 3.0);
        Assert.InRange(campaign.Levels[3].TotalMinutes, 24 * 2 / 3.0, 24 * 4 / 3.0);
        Assert.Equal(0, campaign.LostMana);
        Assert.Empty(campaign.Astray);
    }

    [Fact]
    public void Three_visits_a_day_lead_to_level_10_at_about_the_pace_that_is_meant()
    {
        using var game = PlayedGame.Start(new PlaySettings { HasGifts = true });
        var campaign = new Campaign(game);
        campaign.Play(until: 10);
        Assert.InRange(campaign.Levels[5].TotalMinutes, 40, 80);

        // Luck with animals and babies is worth a day or two.
        Assert.InRange(campaign.Levels[9].TotalDays, 4.5, 10.5);
        Assert.Empty(campaign.Astray);
    }
}
