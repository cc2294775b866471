/*
 * Shows a reward as a tile and fills lists with copies of a template tile. Setting Reward runs
 * Refresh, which sets colour, visibility, picture, amount, tooltip and info mark anew.
 * MarkDisabled, OverrideAmount and ToggleInfoI must therefore come after it, or their effect is
 * lost.
 */
using System.Globalization;
using Engine;
using Tuppets.App;

namespace Tuppets.Progress;

/// <summary>One reward in a list: its picture, its amount and a tip. It stands on "Kit/RewardTile".</summary>
public class RewardViewModel : Component
{
    private const float Dimmed = 0.6f;

    public Picture Icon = null!;
    public Label? AmountLabel;
    public RewardTooltipTrigger? ToolTip;
    public Picture? ImgInfo;
    public Picture? Background;

    private IReward? _reward;

    /// <summary>Without one the tile is hidden.</summary>
    [NotCopied]
    public IReward? Reward
    {
        get => _reward;
        set
        {
            _reward = value;
            Refresh();
        }
    }

    /// <summary>Replaces what a list holds by a tile for each reward.</summary>
    public static List<RewardViewModel> Fill(SceneObject list, RewardViewModel template, IEnumerable<IReward>? rewards)
    {
        // The list is emptied even when rewards is null; the result then has no tiles.
        list.DestroyChildren();
        return [.. (rewards ?? []).Select(reward =>
        {
            var tile = Things.Copy(template, list);
            tile.Reward = reward;
            return tile;
        })];
    }

    public void Refresh()
    {
        Icon.Color = Color.White;
        // Without a reward the tile is just hidden. The old picture and text stay until the next
        // reward replaces them.
        Object.SetActive(_reward != null);
        if (_reward is not { } reward)
            return;
        Icon.Sprite = reward.IconSprite;
        // Without a picture the label names the object by its object_id. With one, an amount of 25
        // reads "x25", and a missing amount leaves the label empty.
        AmountLabel?.Text = Icon.Sprite is null ? reward.Params.GetValueOrDefault("object_id", "") : reward.Params.TryGetValue("amount", out var amount) ? "x" + amount : "";
        // These types get both the tooltip and the info mark. A PaintingBox gets the tooltip
        // without the mark.
        var tellsMore = reward.Type is RewardType.Product or RewardType.Premium or RewardType.Bundle or RewardType.Pets;
        ToolTip?.Reward = reward;
        ToolTip?.Enabled = tellsMore || reward.Type == RewardType.PaintingBox;
        ImgInfo?.Object.SetActive(tellsMore);
    }

    /// <summary>Greys the picture out until the next reward is set.</summary>
    public void MarkDisabled() => Icon.Color = Icon.Color.Times(Color.Of(Dimmed, Dimmed, Dimmed)).WithAlpha(0.5f);

    public void SetBackgroundActive(bool active) => Background?.Color = Background.Color.WithAlpha(active ? 1 : 0);

    public void ShowAmount(bool active) => AmountLabel?.Object.SetActive(active);

    public void ToggleInfoI(bool active) => ImgInfo?.Object.SetActive(active);

    public void OverrideAmount(int newAmount) => AmountLabel?.Text = "x" + newAmount.ToString(CultureInfo.InvariantCulture);
}
