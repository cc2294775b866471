/*
 * Counts down the respawn time of each supplier template in the park's data and refills empty
 * suppliers when a respawn is due. Run gets the number of due respawns from Renewal.Respawn, and
 * Refill picks the suppliers at random within the template's limit. The result goes to the server
 * with the simulation step.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;

namespace Tuppets.Park;

/// <summary>Refills empty material suppliers of the own park as time passes.</summary>
internal static class SupplierRespawn
{
    /// <returns>The refilled suppliers' ids by the id of their template.</returns>
    public static Dictionary<string, List<MongoId>> Run(Instance park, int seconds)
    {
        var respawns = new Dictionary<string, List<MongoId>>();
        var infos = ServiceLocator.Get<IExtensionManager>().GetMaterialSupplierRespawnInfosForUser().ToList();
        foreach (var (templateId, countdown) in park.ParkManager.ParkData?.MaterialSupplierRespawnRemainings ?? [])
        {
            // A template without respawn info is given a charge time of 0. The countdown is stored
            // back even if nothing gets refilled.
            var info = infos.Find(found => found.MaterialSupplierId == templateId);
            (countdown.Remaining, var times) = Renewal.Respawn(countdown.Remaining, seconds, info?.ChargeTime ?? 0);
            if (times > 0 && Refill(park, templateId, times, info!.Limit) is { Count: > 0 } refilled)
                respawns.Add(templateId, refilled);
        }
        return respawns;
    }

    private static List<MongoId> Refill(Instance park, string templateId, int due, int limit)
    {
        var suppliers = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.MATERIAL_SUPPLIER)
            .Select(entity => entity.GetModule<IMaterialSupplierDataProvider>())
            .OfType<IMaterialSupplierDataProvider>()
            .Where(supplier => supplier.Template.id == templateId)
            .ToList();
        var empty = suppliers.FindAll(supplier => supplier.QuarriesLeft <= 0);
        var refilled = new List<MongoId>();
        // The limit counts suppliers that still hold something. With 5 suppliers, 2 of them empty,
        // a limit of 4 and 3 due, min(3, 4 - 3) refills one. A limit already exceeded gives a
        // negative count and no refill.
        for (var count = Math.Min(due, limit - (suppliers.Count - empty.Count)); count > 0 && empty.Count > 0; count--)
        {
            // Hidden suppliers get their turn only when no visible one is empty.
            var visible = empty.FindAll(supplier => !supplier.IsHidden);
            var candidates = visible.Count > 0 ? visible : empty;
            var chosen = candidates[World.Current.Random.Next(candidates.Count)];
            chosen.QuarriesLeft = chosen.Template.QuarryAmount;
            refilled.Add(chosen.Id);
            // Keeps the same supplier from being drawn twice in one run.
            empty.Remove(chosen);
        }
        return refilled;
    }
}
