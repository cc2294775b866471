namespace Tuppets.Items;

/// <summary>A material supplier in the park, as those see it who only count and refill.</summary>
public interface IMaterialSupplierDataProvider
{
    string Id { get; }

    VOMaterialSupplierTemplate Template { get; }

    /// <summary>Something stands over it.</summary>
    bool IsHidden { get; }

    int QuarriesLeft { get; set; }
}
