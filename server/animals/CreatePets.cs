/*
 * Puts a pet into the park, paid for by a reward of the kind "Pets" that names its pets_id. The
 * new record gets its first loot at once, and the answer tells the game about it.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Park;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Animals;

/// <summary>Pets only come as rewards.</summary>
public class CreatePets : CreateObject
{
    protected override string List => "pets";
    protected override string Templates => "pets";
    protected override string TemplateKey => "pets_id";

    protected override void Earn() => EarnReward("Pets", "pets_id");

    protected override object? Equip(JObject record)
    {
        record["times_used"] = 0;
        Loot.Renew(Player, record, Template);
        return Loot.Answer(record);
    }
}
