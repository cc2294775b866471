using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>A part of a villager, such as the hair, with all its shapes.</summary>
public class BodyPartDefinition(IGraphSerializer definition, string gender)
{
    public string Type { get; set; } = definition.GetAttribute("type", "");

    public Gender Gender { get; set; } = Enum.Parse<Gender>(gender, true);

    public List<BodyPartVariant> Variants { get; set; } = [];

    public void AddVariant(BodyPartVariant variant) => Variants.Add(variant);

    /// <summary>A shape for that phase of life which hardly anybody has.</summary>
    /// <param name="usage">How many have each shape.</param>
    /// <returns>Empty when there is none for that phase.</returns>
    public string ChooseLeastUsed(uint lifePhase, IReadOnlyDictionary<string, int> usage)
    {
        var fitting = Variants.Where(variant => variant.Category == ClothingType.None && variant.MinPhase <= lifePhase && lifePhase <= variant.MaxPhase);
        return Rarest.Choose(fitting, variant => usage.GetValueOrDefault(variant.Id))?.Id ?? "";
    }

    /// <summary>Chooses the shapes of a villager anew, one for each part of its sex.</summary>
    public static List<string> ChooseParts(IEnumerable<BodyPartDefinition> definitions, Gender gender, uint lifePhase, IEnumerable<IEmployee> others)
    {
        var usage = others.Where(other => other.Gender == gender).SelectMany(other => other.Parts).GroupBy(part => part).ToDictionary(part => part.Key, part => part.Count());
        return [.. definitions.Where(definition => definition.Gender == gender).Select(definition => definition.ChooseLeastUsed(lifePhase, usage))];
    }
}
