using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Animals;

public interface IAnimalFoodTemplate : IProductTemplateExtension
{
    List<string> FoodTypes { get; }
}

public class VOAnimalFoodTemplate : IAnimalFoodTemplate
{
    [JsonProperty("product_id")]
    public MongoId Id { get; set; } = null!;

    public List<string> FoodTypes { get; set; } = [];

    [JsonIgnore]
    public IProductTemplate ProductTemplate { get; set; } = null!;
}
