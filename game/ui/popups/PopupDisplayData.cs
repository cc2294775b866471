namespace Tuppets.Ui;

/// <summary>A row with a value and what it means.</summary>
public class PopupDisplayData
{
    public enum ValueTypes
    {
        Money,
        Premium,
        Xp,
        BreedingChance,
        Custom,
    }

    public ValueTypes ValueType { get; set; }

    public string Value { get; set; } = "";

    public string Description { get; set; } = "";
}
