/*
 * Turns an asset file into a Clip in one of two ways: a path ending in .glb goes to ModelFile,
 * which samples bone frames, and any other is parsed as a clip element with tracks and events.
 * Clips from XML carry null where those from models have bone frames.
 */
namespace Engine;

/// <summary>Clips are small text files for the interface and for parts of scenes, and model files with one animation for figures.</summary>
internal sealed class ClipReader : IAssetReader<Clip>
{
    public IReadOnlyList<string> Endings { get; } = [".clip.xml", ".glb"];

    public Clip Read(AssetFile file, World world) => file.Path.EndsWith(".glb", StringComparison.Ordinal)
        ? ModelFile.ReadClip(file.Bytes, file.Name)
        : DataElement.Read(file, "clip", element => Read(element, file.Name[..^".clip".Length]));

    public static Clip Read(DataElement element, string name)
    {
        var tracks = element.Children("track")
            .Select(track => new ClipTrack(track.Text("on", ""), track.Text("change"), track.Value("curve", new Curve((0, 0)), Curve.Parse))).ToArray();
        var events = element.Children("event")
            .Select(moment => new ClipEvent(moment.Number("at", 0), moment.Text("text", ""), moment.Text("call", ClipEvent.UsualOperation))).ToArray();
        // Without a length of its own the clip lasts as long as its longest curve: 0.5 and 1.2
        // seconds give 1.2. No tracks give 0, where Max alone would throw.
        var length = element.Number("length", tracks.Select(track => track.Curve.Length).DefaultIfEmpty(0).Max());
        return new Clip(name, length, element.Flag("loops"), events, null, tracks);
    }
}
