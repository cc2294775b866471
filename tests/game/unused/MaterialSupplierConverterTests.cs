/*
 * Reads two supplier records from one JSON array through MaterialSupplierConverter and checks
 * which fields arrive.
 */
using Newtonsoft.Json;

namespace Tuppets.Items.Tests;

public class MaterialSupplierConverterTests
{
    [Fact]
    public void The_compact_reader_takes_what_is_seen_and_stops_at_the_end_of_each_record()
    {
        var read = JsonConvert.DeserializeObject<VOMaterialSupplier[]>(
            """[{"_id":"a","move_price":3,"next_rewards":[{"cell_x":9}],"quarries_left":5,"working_option":2,"flipped":true},{"cell_x":7,"work_bonus":1.5}]""",
            new MaterialSupplierConverter())!;
        // The 9 inside next_rewards must not reach cell_x; next_rewards and working_option are
        // both passed over, so they stay null.
        Assert.Equal((5, 3, 0, true, null, null), (read[0].quarries_left, read[0].move_price, read[0].cell_x, read[0].flipped, read[0].WorkingOption, read[0].next_rewards));
        Assert.Equal((7, 1.5f), (read[1].cell_x, read[1].WorkBonus));
    }
}
