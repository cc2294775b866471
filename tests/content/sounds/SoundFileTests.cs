/*
 * Decodes the baked sounds and measures the samples themselves, so errors from encoding are heard
 * too. The first two tests go through every .qoa file in the folder, the last looks at three loops
 * by name. Play gives one array per channel.
 */
using System.IO;
using Tuppets.Content.Builder;
using Tuppets.Content.Sounds;

namespace Tuppets.Content.Tests.Sounds;

/// <summary>What every finished sound keeps to, heard after decoding.</summary>
public class SoundFileTests
{
    static readonly string Folder = ContentFolders.Find().Full("sounds/baked");

    /// <summary>
    /// Dividing the 16-bit samples by 32768 brings them into the range from -1 to just below 1.
    /// </summary>
    static double[][] Play(string file) => [.. Qoa.Decode(File.ReadAllBytes(file), out _).Select(c => c.Select(x => x / 32768.0).ToArray())];

    [Fact]
    public void No_sound_clips_clicks_or_pulls_to_one_side()
    {
        var loops = SoundBaker.Recipes.Where(known => known.Recipe.Loop).SelectMany(known => known.Recipe.Files).ToHashSet();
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
            // A peak of -0.9 dB is about 0.90 of full scale.
            Check(Loudness.TruePeak(channels) < Math.Pow(10, -0.9 / 20), "is too loud at its peak");
            Check(channels.Max(c => Math.Abs(c.Average())) < .0015, "has an offset");
            // Loops run on into their own beginning, so only the other sounds must start and stop
            // close to zero, where a jump would click.
            Check(loops.Contains(name) || channels.All(c => Math.Abs(c[0]) < .002 && Math.Abs(c[^1]) < .004), "doesn't begin and end in silence");
        }
        Assert.Empty(faults);
    }

    /// <summary>Those of a laptop play next to nothing below 350 Hz.</summary>
    [Fact]
    public void Every_sound_is_heard_on_small_loudspeakers()
    {
        var losses = Directory.GetFiles(Folder, "*.qoa").Select(file => (Path.GetFileNameWithoutExtension(file), Loss: Loss(Play(file))));
        Assert.DoesNotContain(losses, sound => sound.Loss > 8);

        // The loss is how much the loudest part drops once the lows are gone; filtering twice cuts
        // them off more steeply.
        static double Loss(double[][] sound) => Loudness.Loudest(sound) - Loudness.Loudest([.. sound.Select(channel => channel.HighPass(350).HighPass(350))]);
    }

    [Theory]
    [InlineData("theme-dance")]
    [InlineData("fire")]
    [InlineData("day")]
    public void Loops_have_no_seam(string name)
    {
        var loop = Play($"{Folder}/{name}.qoa")[0];
        // The end is laid before the beginning as in playback, so the join lies between samples
        // 4799 and 4800.
        var joined = loop[^4800..].Concat(loop[..4800]).ToArray();
        // This third difference is zero for a steady ramp such as 0, 1, 2, 3, but 2 for a jump
        // such as 0, 0, 1, 1.
        double Bend(int i) => Math.Abs(joined[i + 1] - 3 * joined[i] + 3 * joined[i - 1] - joined[i - 2]);
        double usual = Enumerable.Range(2, joined.Length - 4).Select(Bend).Order().ElementAt((int)(joined.Length * .995));
        // Points 4799 to 4801 are those whose four samples span the join. They may bend little
        // more than the sharpest half percent of the surrounding wave, so a rough sound is allowed
        // a rougher join.
        Assert.True(Enumerable.Range(4797, 6).Max(Bend) <= usual * 1.2, "The wave bends sharply at the join.");
    }
}
