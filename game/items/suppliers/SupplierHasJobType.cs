/*
 * Adds two reasons for which a supplier's HasJob turns a worker away.
 */
using Tuppets.Villagers;

namespace Tuppets.Items;

public class SupplierHasJobType : HasJobResultType
{
    public static HasJobResultType NoMaterialLeft { get; } = Add();

    public static HasJobResultType WorkIsInProgress { get; } = Add();
}
