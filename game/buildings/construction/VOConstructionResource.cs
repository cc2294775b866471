namespace Tuppets.Buildings;

public class VOConstructionResource
{
    public string product_id { get; set; }

    public int needed { get; set; }

    public int count { get; set; }

    /// <summary>Delivered units that the running work includes.</summary>
    public int processed { get; set; }
}
