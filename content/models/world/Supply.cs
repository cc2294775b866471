namespace Tuppets.Content.Scenery;

/// <summary>Something to harvest: what always stays, and three helpings of which the last is taken first.</summary>
/// <param name="Leftover">Seen only when everything has been taken.</param>
public sealed record Supply(Sculpt Ground, Sculpt Level1, Sculpt Level2, Sculpt Level3, Sculpt? Leftover = null)
{
    public static readonly string[] Sources = ["models/world/Supply.cs", Layers.Source, Trimmings.Source];

    /// <summary>Each as it is harvested, and as "NAME-empty".</summary>
    public static IEnumerable<(string Name, Func<Sculpt> Make)> ModelsOf(params (string Name, Func<Supply> Make)[] supplies) =>
        supplies.SelectMany(supply => new (string, Func<Sculpt>)[] { (supply.Name, () => supply.Make().Full()), (supply.Name + "-empty", () => supply.Make().Empty()) });

    private Sculpt Full() => Ground.Copy().AddPart("level1", Level1).AddPart("level2", Level2).AddPart("level3", Level3);

    private Sculpt Empty() => Ground.Copy().Add(Leftover ?? new Sculpt());
}
