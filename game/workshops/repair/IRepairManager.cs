using Tuppets.Items;

namespace Tuppets.Workshops;

public interface IRepairManager
{
    /// <summary>An error for a product that can't be mended.</summary>
    IRepairing GetRepairing(IProductTemplate template);
}
