using static Tuppets.Content.Sounds.Dsp;

namespace Tuppets.Content.Sounds;

/// <summary>One sound of the game: how it is drawn and how it is played.</summary>
public sealed record Recipe(string Name, double Seconds, Action<Stage, Random> Draw)
{
    /// <summary>Files name-1, name-2, ... that differ by chance, so that repeated work does not sound like a machine.</summary>
    public int Variants { get; init; } = 1;
    /// <summary>By how many semitones its pitch wanders from one time to the next.</summary>
    public double Vary { get; init; }
    public bool Stereo { get; init; }
    public bool Loop { get; init; }
    public Space Space { get; init; } = Space.Clearing;
    public double Loudness { get; init; } = -18;
    /// <summary>A given gain instead of a given loudness, for parts that must fit together.</summary>
    public double? Gain { get; init; }

    public IEnumerable<string> Files => Variants == 1 ? [Name] : Enumerable.Range(1, Variants).Select(i => $"{Name}-{i}");

    /// <summary>The finished recording as whole numbers, one row a channel.</summary>
    public short[][] Numbers(string file) => [.. Record(file).Select(c => c.Select(x => (short)Math.Clamp(Math.Round(x * 32767), -32768, 32767)).ToArray())];

    public double[][] Record(string file)
    {
        var seed = 2166136261;
        foreach (var c in file)
            seed = (seed ^ c) * 16777619;
        var random = new Random((int)(seed >> 1));
        var stage = new Stage(Seconds, Space, Loop);
        Draw(stage, random);
        var channels = stage.Record(Stereo ? 2 : 1);
        for (var c = 0; c < channels.Length; c++)
            channels[c] = Loop ? channels[c].AsLoop(s => s.HighPass(28)) : channels[c].HighPass(28);
        if (!Loop)
            Trim(channels);
        for (var pass = 0; pass < 3; pass++)
        {
            var overall = Loop || Seconds > 3 ? Sounds.Loudness.Overall(channels) : Sounds.Loudness.Loudest(channels);
            var gain = pass == 0 && Gain is double given ? given : Gain is null ? Db(Loudness - overall) : 1;
            foreach (var channel in channels)
                channel.Times(gain);
            Stage.Limit(channels, Db(-1.6), Seconds > 3 ? 0.06 : 0.01, Loop);
        }
        return channels;
    }

    /// <summary>
    /// Cuts the silence at the end and fades both edges, slowly where the sound had to be cut short.
    /// A silent slice in front keeps coding noise out of the first samples.
    /// </summary>
    private static void Trim(double[][] channels)
    {
        var quiet = channels.Max(Dsp.Peak) * Db(-50);
        var length = Math.Min(channels[0].Length, channels.Max(c => Array.FindLastIndex(c, x => Math.Abs(x) > quiet)) + Samples(0.02));
        int rise = Samples(0.0006), fall = Math.Min(length / 4, Samples(length == channels[0].Length ? 0.3 : 0.04));
        for (var c = 0; c < channels.Length; c++)
        {
            var signal = channels[c][..length];
            for (var i = 0; i < rise; i++)
                signal[i] *= (double)i / rise;
            for (var i = 0; i < fall; i++)
                signal[^(i + 1)] *= 0.5 - 0.5 * Math.Cos(Math.PI * i / fall);
            channels[c] = [.. new double[Qoa.SliceLength], .. signal];
        }
    }
}
