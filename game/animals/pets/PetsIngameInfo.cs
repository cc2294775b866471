/*
 * Shows the name, icon and possible rewards of a pet, with the charging state read from its record
 * through the base panel.
 */
using Tuppets.App;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Animals;

/// <summary>The panel over a pet that has no present yet.</summary>
public class PetsIngameInfo : ChargingRewardIngameInfo
{
    private PetsDataProvider _pet = null!;

    protected override IChargingReward Reward => _pet.Data;

    protected override IEnumerable<VOReward> PossibleRewards => _pet.Template.PossibleRewards;

    protected override string ChargedText => "";

    public override void Init()
    {
        // Has to come before base.Init, since Reward and PossibleRewards read _pet, which is null
        // until then.
        _pet = Entity.GetModule<PetsDataProvider>()!;
        base.Init();
    }

    public override void Refresh()
    {
        base.Refresh();
        Name.Text = Loca.Get(_pet.Data.TemplateId + "_name");
        Icon.Sprite = IconUtils.GetIcon("pets/" + _pet.Data.TemplateId);
    }
}
