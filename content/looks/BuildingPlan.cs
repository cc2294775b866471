using System.IO;
using System.Text.Json.Nodes;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Looks;

/// <summary>What the tables say about a building: its last stage, its type, how many build at it and how many work in it.</summary>
public sealed record BuildingPlan(int LastStage, string Type, int Builders, int Slots)
{
    public const string Table = "tables/prototypes.json";

    public static Dictionary<string, BuildingPlan> All(ContentFolders folders) => !File.Exists(folders.Full(Table)) ? [] :
        JsonNode.Parse(File.ReadAllText(folders.Full(Table)))!["buildings"]!.AsArray().ToDictionary(building => (string)building!["_id"]!, building =>
        {
            var stages = building!["upgrades"]?.AsArray() ?? [];
            return new BuildingPlan(stages.Count, (string)building["building_type"]!, stages.Select(stage => (int)stage!["max_workers"]!).DefaultIfEmpty().Max(), building["production_slots"]?.AsArray().Count ?? 0);
        });

    /// <summary>Villagers take only the spots of the present stage; elsewhere those of earlier stages too.</summary>
    public bool HasSpotsForEachStage => Type == "research";

    /// <summary>"kitchen", "kitchen-1", ...</summary>
    public static string ModelOf(string first, int stage) => stage == 0 ? first : $"{first}-{stage}";
}
