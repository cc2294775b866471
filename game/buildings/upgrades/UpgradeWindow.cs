using Engine;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Buildings;

public class UpgradeWindowAction(BuildingDataProvider buildingData, bool showOnlyOne) : BaseWindowAction
{
    public BuildingDataProvider BuildingData { get; set; } = buildingData;

    /// <summary>The next stage alone; else all of them.</summary>
    public bool ShowOnlyOne { get; set; } = showOnlyOne;
}

/// <summary>The stages of a building that has no window of its own: a home, a festival building.</summary>
public class UpgradeWindow : BaseWindow<UpgradeWindowAction>
{
    public Label Title = null!;
    public Picture BuildingImage = null!;
    public UpgradeView UpgradeView = null!;

    /// <summary>The card for all but homes.</summary>
    public SceneObject StandartUpgradeItemRenderer = null!;

    // The window is kept, and opened for both kinds.
    private SceneObject? _homeCard;

    protected override void Init()
    {
        if (_windowAction?.BuildingData is not { } building)
            return;
        var isHome = building.BuildingType == BuildingType.POPULATION;
        _homeCard ??= UpgradeView.SwipeListConfig.Prefab;
        UpgradeView.SwipeListConfig.Prefab = isHome ? _homeCard : StandartUpgradeItemRenderer;
        Title.Text = Loca.Get(isHome ? "upgrade_window_title" : $"building_{building.Template.id}_name");
        BuildingImage.Object.SetActive(!isHome);
        BuildingImage.Sprite = IconUtils.GetIcon("buildings/" + building.Template.id);
    }

    protected override void LateInit()
    {
        if (_windowAction is { } action)
        {
            UpgradeView.SetShowOnlyOne(action.ShowOnlyOne);
            UpgradeView.Show(action.BuildingData, UpgradeView.LockedReason.None);
        }
        base.LateInit();
    }
}
