/*
 * Shows one view several times with different data and checks that nothing of the earlier filling
 * is left. The cases are ordered so that a full one is followed by one with less to show. The
 * first test goes through the popup manager and closes the popup between rounds; the second fills
 * a single reward tile directly.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

/// <summary>Views that are filled again and again keep nothing of what they showed before.</summary>
public sealed class ReusedViewTests
{
    [Fact]
    public void The_question_for_crystals_has_a_line_for_each_price()
    {
        using var game = PlayedGame.Start();
        // The empty price stands in the middle on purpose: the second line must vanish after 3 and
        // come back with 7, not with the old number.
        foreach (var second in (uint?[])[3, null, 7])
        {
            var data = new MultiplePremiumNotificationData { FirstPrice = new VOPrice(20, Currency.Premium), FirstTextLabel = "work" };
            if (second is { } price)
                (data.SecondPrice, data.SecondTextLabel) = (new VOPrice(price, Currency.Premium), "missing");
            game.Get<IMessageBus>().Publish(new ShowPopupMessage(this, typeof(MultiplePremiumNotification), [], data));
            game.UntilPopup();
            // Leaves out empty labels and those that start with a brace, which are templates
            // nobody has filled.
            var words = game.UntilShown<MultiplePremiumNotification>().Object.AllBelow<Label>().Select(label => label.Text).Where(text => text is [not '{', ..]);
            Assert.Equal(second is null ? ["work", "20"] : ["work", "20", "missing", $"{second}"], words);
            game.ClosePopups();
        }
    }

    [Fact]
    public void A_reward_tile_shows_what_its_type_has_to_tell()
    {
        using var game = PlayedGame.Start();
        // Built asleep, so the tile is active below only because setting a reward wakes it.
        var tile = game.World.Assets.Load<Template>("Prefabs/UI/Kit/RewardTile")!.BuildAsleep(game.Controls("UI - HUD")[0]).Get<RewardViewModel>()!;
        (RewardType Type, string? Amount, string Label, bool HasTip, bool HasMark)[] cases =
            [(RewardType.Premium, "5", "x5", true, true), (RewardType.PaintingBox, null, "", true, false), (RewardType.Energy, "2", "x2", false, false)];
        foreach (var (type, amount, label, hasTip, hasMark) in cases)
        {
            // The painting box has no amount but an id, which must give an empty label and not
            // "x".
            tile.Reward = new VOReward { Type = type, Params = amount is null ? new() { ["painting_box_id"] = "product_painting_box_art" } : new() { ["amount"] = amount } };
            Assert.Equal(
                (true, Color.White, label, hasTip, hasMark),
                (tile.Object.ActiveSelf, tile.Icon.Color, tile.AmountLabel!.Text, tile.ToolTip!.Enabled, tile.ImgInfo!.Object.ActiveSelf));
            // Marked twice because the colour must not be darkened twice: 0.36 of 0.36 would be
            // about 0.13. The next case expects white again, so a new reward has to undo the mark.
            tile.MarkDisabled();
            tile.MarkDisabled();
            Assert.Equal(0.36, tile.Icon.Color.R / 255.0, 0.01);
        }
        // Without a reward the tile hides itself.
        tile.Reward = null;
        Assert.False(tile.Object.ActiveSelf);
    }
}
