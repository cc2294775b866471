using System.Globalization;
using Engine;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>One way to do a job: how long it takes, how much more it brings, and whether it costs crystals.</summary>
public class WorkingOptionButton : ContextMenuButton
{
    public Label? FactorLabel;
    public Toggle Toggle = null!;
    public SceneObject? PremiumMark;

    /// <summary>"option_1" for the first of its menu.</summary>
    public new string Id = "";

    public WorkingOptionButtonConfig? WorkingConfig => (WorkingOptionButtonConfig?)Config;

    public override void Refresh()
    {
        base.Refresh();
        FactorLabel?.Text = WorkingConfig is { ResultFactor: > 1 and var factor } ? "x" + factor.ToString(CultureInfo.CurrentCulture) : "";
        PremiumMark?.SetActive(WorkingConfig?.IsPremium == true);
    }

    public void ToggleChanged()
    {
        if (Toggle.IsOn)
            Clicked();
    }

    protected override void Awake() => Toggle.Changed += _ => ToggleChanged();
}
