/*
 * Adds the altar's limit to the counting popup: a step up must leave the bowl no fuller than
 * sacrifice_space, and the total is redrawn after each step. The product's own count is still
 * checked by the base class, through UpdateUserCount.
 */
using Engine;
using Tuppets.Park;

namespace Tuppets.Items;

public class SelectSacrificeProductCountNotificationData : SelectProductCountNotificationData
{
    /// <summary>The altar.</summary>
    public VOBuilding BuildingData { get; set; } = null!;
}

/// <summary>How many for the altar: no more than fit into its bowl.</summary>
public class SelectSacrificeProductCountNotification : ProductCountNotification<SelectSacrificeProductCountNotificationData>
{
    private VOBuilding _buildingData = null!;
    private int _sacrificeValue;

    public Label TxtAmounts { get; set; } = null!;

    public Label TxtSacrificeValue { get; set; } = null!;

    public Button BtnIncrease { get; set; } = null!;

    /// <summary>
    /// With 70 of 100 filled and a value of 10, a choice of 2 may grow to 3 (100), but 3 may not
    /// grow to 4 (110).
    /// </summary>
    public bool IncreasePossible() => _buildingData.sacrifice_space >= Filled(Choice + 1);

    protected override void Step(int by)
    {
        // Checked here too, as a held button steps by timer and doesn't ask whether BtnIncrease is
        // interactable.
        if (by < 0 || IncreasePossible())
            base.Step(by);
        UpdateCounter();
    }

    protected override void ProcessData(SelectSacrificeProductCountNotificationData data)
    {
        // Comes first: UpdateCounter below reads Choice, which needs the count that the base sets.
        base.ProcessData(data);
        _buildingData = data.BuildingData;
        _sacrificeValue = data.ProductCount.Product.SacrificeValue;
        TxtSacrificeValue.Text = $"{_sacrificeValue}";
        UpdateCounter();
    }

    private int Filled(int count) => _buildingData.sacrifice_current + (_sacrificeValue * count);

    private void UpdateCounter()
    {
        TxtAmounts.Text = $"{Filled(Choice)}/{_buildingData.sacrifice_space}";
        BtnIncrease.Interactable = IncreasePossible();
    }
}
