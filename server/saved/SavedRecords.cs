using Tuppets.Server.Buildings;
using Tuppets.Server.Cave;
using Tuppets.Server.Storage;
using Tuppets.Server.StoryTasks;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Saved;

/// <summary>
/// Brings a player's records up to date before a session reads them. They may have been written by an older game with other tables;
/// what a new version asks of them is done here, and nowhere else.
/// </summary>
public static class SavedRecords
{
    public static void Update(Player player)
    {
        if (player.Documents.Find("park", "") is null)
            return;
        GoneThings.PassOver(player);
        NewFields.FillIn(player);
        StoryRecords.Update(player);
        LateUnlocks.Grant(player);
        RetiredJobs.Drop(player);
        foreach (var building in Building.All(player))
        {
            building.ApplyTables(player);
            building.GiveStorage(player);
        }
        PaintingBoxes.HandOutUnopened(player);
        Fire.ReplaceLost(player);
        HairLikeSkin.Dye(player);
        PromisedVillagers.HandOut(player);
        player.Documents.Save();
    }
}
