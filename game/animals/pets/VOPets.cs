/*
 * Stores a pet's charging state and next rewards, with pets_id doubling as the template id that
 * names its texts and icon.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Animals;

public class VOPets : VOParkObject, IChargingReward
{
    public string pets_id { get; set; }

    public EpochTime? next_charge_time { get; set; }

    public List<VOReward>? next_rewards { get; set; }

    public int times_used { get; set; }

    [JsonIgnore]
    public override string TemplateId => pets_id;
}
