/*
 * Turns a boxed painting part into its recycling reward. The box is taken first, which refuses
 * when none holds the part, so nothing is granted without one.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Cave;

public sealed class RecyclePaintingPart : Command
{
    public required string part_id;

    public override object? Run()
    {
        Paintings.TakeBox(Player, part_id);
        Reward.Grant(Player, Paintings.TemplateOf(Call, part_id)["parts"]!.First(part => (string?)part["part_id"] == part_id)["recycle_rewards"]);
        return null;
    }
}
