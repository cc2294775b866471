using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Buildings;

/// <summary>The card of a home shows what it becomes, and calls that by its name.</summary>
public class LivingPlaceUpgradeViewModel : UpgradeViewModel
{
    public override void Refresh()
    {
        base.Refresh();
        if (UpgradeInfo is not { } info)
            return;
        UpgradeImage?.Sprite = IconUtils.GetLivingPlaceUpgradeIcon(info.BuildingId, info.CurrentStage) ?? IconUtils.GetIcon("upgrades/" + info.Template.Id);
        Name?.Text = Loca.Get(info.Template.Id + "_name");
    }
}
