/*
 * Shows one reward with the number of equal ones waiting, which the column raises and lowers
 * through ChangeCount.
 */
using System.Globalization;
using Engine;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Ui;

/// <summary>Presents of one kind that wait for their place.</summary>
public class PendingRewardButton : DataButton<VOReward>
{
    public Picture ImgIcon = null!;
    public Label Count = null!;

    public override int Priority => 0;

    public int CurrentCount { get; private set; } = 1;

    public override void SetData(VOReward data, IMessageBus messageBus)
    {
        base.SetData(data, messageBus);
        ImgIcon.Sprite = data.IconSprite;
        // Leaves the count as it is but writes the label, and hides it while the count is 1.
        ChangeCount(0);
    }

    /// <summary>
    /// The parameters must match in order too.
    /// </summary>
    public bool StandsFor(VOReward reward) => Data.Type == reward.Type && Data.Params.SequenceEqual(reward.Params);

    public void ChangeCount(int by)
    {
        CurrentCount += by;
        Count.Text = "x" + CurrentCount.ToString(CultureInfo.InvariantCulture);
        Count.Object.SetActive(CurrentCount > 1);
    }
}
