/*
 * Lists one bake for the card names and one for each name in the scene. A picture's bake gathers
 * the parts of its scene in a MeshOven, puts the ground below them and draws once. That single
 * exposure gives both the card's PNG and the input of CloseUp.
 */
using System.IO;
using System.Text.Json;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>Pictures of all that stands in the park, drawn from the models that stand there, so that card and object match.</summary>
public sealed class ParkCards : IBaker
{
    private static readonly JsonSerializerOptions Lines = new() { WriteIndented = true };

    /// <summary>
    /// Width and Height are canvas points; with Density 2 a card has 232 by 200 pixels. Density
    /// must divide Exposure.Fine.
    /// </summary>
    private const int Width = 116, Height = 100, Density = 2;

    public string Folder => "art/cards";

    public string Target => "resources/Atlas/Cards";

    public IEnumerable<Bake> Bakes
    {
        get
        {
            var scene = new CardScene(ContentFolders.Find());
            yield return new("names", ["art/cards/objects", "art/cards/CardNames.cs", CardNames.Researches, Looks.BuildingPlan.Table], output =>
                File.WriteAllText(output.File("names.json"), JsonSerializer.Serialize(CardNames.All(output.Folders, scene.Names), Lines)));
            foreach (var name in scene.Names)
                yield return new(name, ["art/cards/MeshOven.cs", "art/clay", CloseUp.Source, .. scene.Sources(name)], output =>
                {
                    // Each picture needs its own oven, because an oven keeps every vertex added to
                    // it.
                    var oven = new MeshOven();
                    foreach (var part in scene.Parts(name)) oven.Add(output.Folders.Full(part.File), part);
                    oven.Stand(scene.Ground(name));
                    var exposure = oven.Bake(Width, Height);
                    using var picture = exposure.Print(Density);
                    Png.WriteRaw(picture, output.File(CardNames.FileOf(name) + ".png"));
                    CloseUp.Write(output, CardNames.FileOf(name), exposure);
                });
        }
    }
}
