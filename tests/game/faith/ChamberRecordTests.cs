/*
 * Checks how chamber records are read from JSON, filled up from templates and priced. The "type"
 * field selects the class for both the player's chamber and its template, so the same text is read
 * through both interfaces.
 */
using Newtonsoft.Json;

namespace Tuppets.Faith.Tests;

public class ChamberRecordTests
{
    /// <summary>
    /// Types need not have classes of their own: Sauna uses the general records, Paintings only its
    /// own chamber class.
    /// </summary>
    [Theory]
    [InlineData("DecoStorage", typeof(VODecoStorageChamber), typeof(VODecoStorageChamberTemplate))]
    [InlineData("Paintings", typeof(VOPaintingsChamber), typeof(VOContainerChamberTemplate))]
    [InlineData("Sauna", typeof(VOContainerChamber), typeof(VOContainerChamberTemplate))]
    public void The_type_chooses_the_record(string type, Type chamber, Type template)
    {
        var json = $$"""{"chamber_id":"c","type":"{{type}}"}""";
        Assert.IsType(chamber, JsonConvert.DeserializeObject<IContainerChamber>(json));
        Assert.IsType(template, JsonConvert.DeserializeObject<IContainerChamberTemplate>(json));
    }

    [Fact]
    public void Paintings_are_completed_from_their_templates()
    {
        var chamber = (VOPaintingsChamber)JsonConvert.DeserializeObject<IContainerChamber>("""{"type":"Paintings","paintings":[{"painting_id":"b","parts_collected":["b2"]}]}""")!;
        // The record knows just b2 of painting b. Complete adds painting a and the missing part
        // b1, and takes positions from the templates; within b the collected part comes first.
        chamber.Complete(
        [
            new() { Id = "b", Parts = [new() { Id = "b1" }, new() { Id = "b2", XPos = 2, yPos = 1 }] },
            new() { Id = "a", Parts = [new() { Id = "a1" }] },
        ]);
        Assert.Equal(
            [("a1", false, 0, 0), ("b2", true, 2, 1), ("b1", false, 0, 0)],
            chamber.Paintings.SelectMany(painting => painting.PartsData).Select(part => (part.PartId, part.AlreadyAdded, part.X, part.Y)));
    }

    /// <summary>
    /// At the free number of slots the base price applies; two slots beyond it cost more than three
    /// times as much.
    /// </summary>
    [Theory]
    [InlineData(10, 4, 4, 10u)]
    [InlineData(10, 4, 6, 38u)]
    [InlineData(25, 6, 8, 94u)]
    public void Each_slot_costs_more(int price, int free, int slots, uint expected) =>
        Assert.Equal(expected, BuyContainerChamberSlotRequest.GetPrice(new VODecoStorageChamberTemplate { UnlockSlotPrice = price, InitialFreeSlots = free }, slots).Amount);

    [Fact]
    public void What_has_no_wait_shows_a_full_bar() => Assert.Equal(1, new ChamberObjectViewData { Rewards = [new VOChamberDeco()] }.Progress);
}
