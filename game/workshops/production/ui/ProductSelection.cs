namespace Tuppets.Workshops;

/// <summary>A recipe on offer.</summary>
public record ProductSelection : IProduction
{
    public IProductConversion? ProductConversion { get; set; }

    /// <summary>Stays 0: the card knows how many are chosen.</summary>
    public int Quantity { get; set; }

    public bool MayProduce => Unlocked;

    public bool HasAllResources => this.IsInStock();

    public bool Unlocked { get; init; }

    public string? LockInfoText { get; set; }
}
