using Tuppets.Content.Builder;

namespace Tuppets.Content.Scenery;

/// <summary>A family of models that are baked together. Its file bears the name of the class.</summary>
public interface IModelFamily
{
    IEnumerable<(string Name, Func<Sculpt> Make)> Models { get; }

    /// <summary>Files below content/ that they are made from, besides the class itself.</summary>
    IEnumerable<string> Sources => [];

    BakedSculpt Bake(Sculpt sculpt) => SculptMesher.Bake(sculpt);
}

/// <summary>Bakes all that stands in the park: buildings, decorations, plants, rocks.</summary>
public sealed class WorldModels : IBaker
{
    public string Folder => "models/world";

    public string Target => "resources/Models/World";

    public IEnumerable<Bake> Bakes => ContentBuild.Everything<IModelFamily>(typeof(WorldModels).Assembly).Select(family =>
        new Bake(family.GetType().Name, ["../engine/drawing/Palette.cs", $"{Folder}/tools", $"{Folder}/{family.GetType().Name}.cs", .. family.Sources], output =>
        {
            foreach (var (name, make) in family.Models)
                GlbWriter.Write(output.File(name + ".glb"), name, family.Bake(make()));
        }));
}
