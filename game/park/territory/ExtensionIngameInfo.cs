/*
 * Fills the price panel from the extension of the building that it belongs to. Init finds the
 * building's module, Refresh turns the costs into rows and picks the buttons, and
 * FinishConstruction passes the building on to the extension manager, which asks and buys.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Tutorial;

namespace Tuppets.Park;

/// <summary>The panel over a charged building: what the new ground costs, and the button that buys it.</summary>
public class ExtensionIngameInfo : ResourceIngameInfo
{
    [NotCopied]
    public ExtensionBuildingDataProvider? ExtensionData
    {
        get;
        set
        {
            field = value;
            Refresh(false);
        }
    }

    public override void Init()
    {
        base.Init();
        ExtensionData = Entity.GetModule<ExtensionBuildingDataProvider>();
        // Setting ExtensionData has refreshed already, but without force; this call fills the
        // panel even while it is inactive and products are lacking.
        Refresh(true);
    }

    public void FinishConstruction()
    {
        if (ExtensionData is { } building)
            ServiceLocator.Get<IExtensionManager>().ExtendPark(building);
    }

    public override void Refresh(bool forceRefresh)
    {
        if (ExtensionData?.Extension is not { } extension)
            return;

        var rows = extension.Cost.Where(cost => cost.Product != null).Select(cost => Row(cost.Product!, cost.Quantity)).ToList();
        var needed = rows.Sum(row => row.Count);
        // Each row is capped at its need, so a surplus cannot cover another product. Needs of 10
        // and 5 against stocks of 20 and 2 give 12 of 15.
        var held = rows.Sum(row => Math.Min(row.UserCount, row.Count));
        ForceShow = held == needed;
        if (!ForceShow && !forceRefresh && !Object.ActiveInHierarchy)
            return;

        SetData(rows);
        TimeLabel?.Text = FormattableString.Invariant($"{held}/{needed}");

        // What nobody sells has to be there before the rest can be bought.
        BuyButton?.SetActive(rows.TrueForAll(row => row.Product.Price != 0 || row.UserCount >= row.Count));
        FinishButton?.SetActive(held == needed);
        StartButton?.SetActive(false);
        ProductParent?.SetActive(true);
    }
}
