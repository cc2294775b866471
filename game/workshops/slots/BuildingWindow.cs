using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Workshops;

/// <summary>The window of a building with two views: what is done there, and its stages. The template builds on "Windows/BuildingFrame".</summary>
public abstract class BuildingWindow<TAction> : BaseWindow<TAction>
    where TAction : BuildingWindowAction
{
    public Label? Title;
    public Picture? BuildingImage;

    /// <summary>Switches between the views.</summary>
    public SceneObject? UpgradeButton;

    public UpgradeView? UpgradeView;

    protected BuildingDataProvider Building => _windowAction!.BuildingData;

    protected bool HasUpgradeView => UpgradeView != null && Building.HasStages;

    /// <summary>Holds the cards of the work.</summary>
    protected abstract SceneObject WorkView { get; }

    /// <summary>The window was asked to open at the stages, and may.</summary>
    protected abstract bool OpensAtUpgrade { get; }

    /// <summary>What keeps the building from being improved now.</summary>
    protected abstract UpgradeView.LockedReason LockedReason { get; }

    // One that is open already turns to the other building.
    public override void SetWindowAction(BaseWindowAction? action)
    {
        base.SetWindowAction(action);
        if (!Object.ActiveInHierarchy)
            return;
        ShowBuilding();
        ShowFirstView();
    }

    public virtual void OnToggleUpgradeWindow()
    {
        if (HasUpgradeView && !UpgradeView!.Object.ActiveSelf)
            ShowUpgrade();
        else
            ShowWork();
    }

    protected override void Init()
    {
        base.Init();

        // Until the cards are filled, they are those of the last time.
        WorkView.SetActive(false);
        UpgradeView?.Object.SetActive(false);
        ShowBuilding();
    }

    protected override void LateInit()
    {
        ShowFirstView();
        base.LateInit();
        if (ServiceLocator.Get<ITutorialManager>().InTutorial)
            _bus.Publish(new RefreshTutorialProviderMessage(this, "initRefresh"));
    }

    /// <summary>Something was ordered, and goes on over the building.</summary>
    protected void CloseTowardsBuilding()
    {
        OnCloseClicked();
        ViewLead.To(Building.Owner, this);
    }

    /// <summary>Fills the cards of the work.</summary>
    protected abstract void RefreshWork();

    /// <summary>Turns to the card that the player came for.</summary>
    protected virtual void FocusWork()
    {
    }

    protected virtual void ShowUpgrade()
    {
        WorkView.SetActive(false);
        UpgradeView!.Object.SetActive(true);
        UpgradeView.Show(Building, LockedReason);
    }

    protected virtual void ShowWork()
    {
        UpgradeView?.Object.SetActive(false);
        WorkView.SetActive(true);
        RefreshWork();
    }

    private void ShowBuilding()
    {
        Title?.Text = Loca.Get("building_" + Building.Template.id + "_name");
        BuildingImage?.Sprite = IconUtils.GetIcon("buildings/" + Building.Template.id);
    }

    private void ShowFirstView()
    {
        UpgradeButton?.SetActive(HasUpgradeView && !Building.IsUpgrading);
        if (HasUpgradeView && (Building.IsUpgrading || OpensAtUpgrade))
        {
            ShowUpgrade();
            return;
        }

        ShowWork();
        FocusWork();
    }
}
