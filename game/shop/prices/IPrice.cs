namespace Tuppets.Shop;

/// <summary>An amount of a currency.</summary>
public interface IPrice : IBasePrice
{
    Currency Currency { get; set; }
}
