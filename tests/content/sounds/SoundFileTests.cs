using System.IO;
using Tuppets.Content.Builder;
using Tuppets.Content.Sounds;

namespace Tuppets.Content.Tests.Sounds;

/// <summary>What every finished sound keeps to, heard after decoding.</summary>
public class SoundFileTests
{
    static readonly string Folder = ContentFolders.Find().Full("sounds/baked");

    static double[][] Play(string file) => [.. Qoa.Decode(File.ReadAllBytes(file), out _).Select(c => c.Select(x => x / 32768.0).ToArray())];

    [Fact]
    public void No_sound_clips_clicks_or_pulls_to_one_side()
    {
        var loops = Recipes().Where(r => r.Loop).SelectMany(r => r.Files).ToHashSet();
        var faults = new List<string>();
        foreach (string file in Directory.GetFiles(Folder, "*.qoa"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            var channels = Play(file);
            void Check(bool isFine, string what)
            {
                if (!isFine)
                    faults.Add($"{name} {what}");
            }
            Check(Loudness.TruePeak(channels) < Math.Pow(10, -0.9 / 20), "is too loud at its peak");
            Check(channels.Max(c => Math.Abs(c.Average())) < .0015, "has an offset");
            Check(loops.Contains(name) || channels.All(c => Math.Abs(c[0]) < .002 && Math.Abs(c[^1]) < .004), "doesn't begin and end in silence");
        }
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData("theme-dance")]
    [InlineData("fire")]
    [InlineData("day")]
    public void Loops_have_no_seam(string name)
    {
        var loop = Play($"{Folder}/{name}.qoa")[0];
        var joined = loop[^4800..].Concat(loop[..4800]).ToArray();
        double Bend(int i) => Math.Abs(joined[i + 1] - 3 * joined[i] + 3 * joined[i - 1] - joined[i - 2]);
        double usual = Enumerable.Range(2, joined.Length - 4).Select(Bend).Order().ElementAt((int)(joined.Length * .995));
        Assert.True(Enumerable.Range(4797, 6).Max(Bend) <= usual * 1.2, "The wave bends sharply at the join.");
    }

    static IEnumerable<Recipe> Recipes() => [.. InterfaceSounds.All, .. WorldSounds.All, .. CreatureSounds.All, .. Music.All, .. Ambience.All];
}
