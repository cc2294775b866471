/*
 * Builds a ParticleRecipe from the values of a "particles" element, going through DataElement for
 * each one and using a default where a value is missing. Pictures are loaded through the world's
 * assets, while StandIn makes a fixed recipe that needs neither a file nor a picture.
 */
using System.Numerics;

namespace Engine;

/// <summary>Reads recipes from small files that are written by hand.</summary>
internal sealed class ParticleRecipeReader : IAssetReader<ParticleRecipe>
{
    public IReadOnlyList<string> Endings { get; } = [".particles.xml"];

    /// <summary>
    /// Each property is assigned, so the defaults given here win over the initial values in
    /// ParticleRecipe; a changed default, such as 200 for Most, has to be changed in both. Counts
    /// are cut to whole numbers, 2.7 to 2. Colours are split at spaces, so one colour can't contain
    /// any. An empty picture path leaves Picture null, and the form is drawn.
    /// </summary>
    public ParticleRecipe Read(AssetFile file, World world) => DataElement.Read(file, "particles", data => new ParticleRecipe
    {
        Duration = data.Number("duration", 1),
        Loops = data.Flag("loops"),
        Rate = data.Number("rate", 0),
        Bursts = [.. data.Children("burst").Select(burst => new ParticleBurst(burst.Number("at", 0), (int)burst.Number("count", 1)))],
        Most = (int)data.Number("most", 200),
        Follows = data.Flag("follows"),
        Shape = Choice<EmitterShape>(data, "shape"),
        Radius = data.Number("radius", 0),
        Offset = data.Value("offset", Vector3.Zero, Vector),
        Life = data.Value("life", new Spread(1, 1), Spread.Parse),
        Speed = data.Value("speed", default, Spread.Parse),
        Push = data.Value("push", Vector3.Zero, Vector),
        Gravity = data.Number("gravity", 0),
        Drag = data.Number("drag", 0),
        Sway = data.Number("sway", 0),
        Size = data.Value("size", new Spread(0.2f, 0.2f), Spread.Parse),
        Tallness = data.Number("tallness", 1),
        Growth = data.Value("growth", new Curve((0, 1)), Curve.Parse),
        Colours = data.Value<IReadOnlyList<Color>>("colours", [Color.White], text => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Color.Parse)]),
        Fade = data.Value("fade", new Gradient((0, Color.White)), Gradient.Parse),
        Turn = data.Value("turn", default, Spread.Parse),
        Spin = data.Value("spin", default, Spread.Parse),
        Tumble = data.Value("tumble", default, Spread.Parse),
        Stand = Choice<ParticleStand>(data, "stand"),
        Shine = data.Number("shine", 0),
        Form = Choice<ParticleForm>(data, "form"),
        Picture = data.Text("picture", "") is { Length: > 0 } path ? world.Assets.Load<Texture>(path) : null,
    });

    /// <summary>A few pink squares: something should be seen here.</summary>
    public ParticleRecipe StandIn(string path, World world) => new()
    {
        Name = path,
        Bursts = [new ParticleBurst(0, 5)],
        Shape = EmitterShape.Ball,
        Speed = new Spread(0.5f, 1),
        Colours = [new Color(240, 127, 155)],
        Form = ParticleForm.Paper,
    };

    /// <summary>
    /// A missing value gives the enum's zero member, such as Facing for the stand or Point for the
    /// shape. Case doesn't matter, so "flying" is read as Flying, but Enum.Parse throws on an
    /// unknown name.
    /// </summary>
    private static T Choice<T>(DataElement data, string name)
        where T : struct, Enum => data.Value(name, default(T), text => Enum.Parse<T>(text, true));

    /// <summary>
    /// Falls back to the zero vector if the list of numbers doesn't have exactly three entries.
    /// </summary>
    private static Vector3 Vector(string text) => TextValue.Numbers(text, 3) is [var x, var y, var z] ? new Vector3(x, y, z) : default;
}
