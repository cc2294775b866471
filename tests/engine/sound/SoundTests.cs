/*
 * Checks loading, playing and ending of sounds in a world that reads from a temporary folder. The
 * constructor fills the folder with short generated files before it creates the world, and
 * `_lines` collects what the world logs from then on. Length is what counts here: `Run` moves time
 * on by 0.1 s a frame, and the tests look shortly before and after a sound should be over.
 */
using System.IO;

namespace Engine.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("sounds").FullName;
    private readonly World _world;
    private readonly List<string> _lines = [];

    public SoundTests()
    {
        foreach (var name in new[] { "chop-1", "chop-2", "chop-3", "click" })
            File.WriteAllBytes(Path.Combine(_folder, name + ".wav"), Wav(0.5f));
        File.WriteAllBytes(Path.Combine(_folder, "broken.wav"), [1, 2, 3]);
        // There is nothing behind these few bytes that could be played, so the 2 seconds the tests
        // expect have to come from the header alone.
        File.WriteAllBytes(Path.Combine(_folder, "long.qoa"), [.. "qoaf"u8, 0, 0, 0xBB, 0x80, 1, 0, 0x5D, 0xC0, 0, 0, 0, 0]);
        // One row sets up `chop` for its three numbered files. `click` has no row and ends up with
        // one variant at full volume.
        File.WriteAllText(Path.Combine(_folder, "sounds.tsv"), "name\tvariants\ttape\tvolume\tvary\r\nchop\t3\t0\t0.4\t1\r\n");
        // The fixed seed makes the choice of variants the same in every run.
        _world = new World(new WorldSettings { Resources = [_folder], Seed = 1 });
        _world.Log.Written += (text, _, _) => _lines.Add(text);
    }

    public void Dispose()
    {
        // The world goes first, so that it no longer uses the files when the folder is deleted.
        _world.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Variants_and_settings_belong_to_the_name()
    {
        var chop = _world.Assets.Load<Sound>("chop")!;
        Assert.Equal((3, 0.4f, 1f, 0.5f), (chop.Variants.Count, chop.Volume, chop.Vary, chop.Seconds));
        Assert.Equal((1, 1f), (_world.Assets.Load<Sound>("chop-2")!.Variants.Count, _world.Assets.Load<Sound>("chop-2")!.Vary));
        // `ToArray` matters: the query would draw new variants each time it is read, and the
        // checks below read it more than once.
        var heard = Enumerable.Range(0, 30).Select(_ => chop.Next(_world.Random)).ToArray();
        Assert.Equal(3, heard.Distinct().Count());
        // Compares each draw with the one after it: the same variant never comes twice in a row.
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.NotSame(pair.First, pair.Second));
        Assert.Equal((1, 1f, 2f), (_world.Assets.Load<Sound>("click")!.Variants.Count, _world.Assets.Load<Sound>("click")!.Volume, _world.Assets.Load<Sound>("long")!.Seconds));
    }

    [Fact]
    public void A_source_is_busy_as_long_as_its_sound_lasts_also_where_nothing_is_heard()
    {
        var source = new SceneObject("source").Add<SoundSource>();
        source.Play(_world.Assets.Load<Sound>("click"));
        Assert.True(source.IsPlaying);
        // The click lasts 0.5 s, so it still runs after 0.4 and is over after 0.6.
        Run(4);
        Assert.True(source.IsPlaying);
        Run(2);
        Assert.False(source.IsPlaying);
        source.Loops = true;
        // Without an argument it plays the last sound again. Fifty frames are ten times its
        // length, so only the loop can keep it busy.
        source.Play();
        Run(50);
        Assert.True(source.IsPlaying);
        source.Object.SetActive(false);
        Assert.False(source.IsPlaying);
        source.Play();
        // On an inactive object `Play` does nothing, not even for a looping source.
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Nothing_in_the_world_is_heard_behind_a_cover()
    {
        var near = new SceneObject("near").Add<SoundSource>();
        near.Reach = 5;
        Assert.True(near.IsInEarshot);
        _world.System<Screen>().IsCovered = true;
        Assert.False(near.IsInEarshot);
        // A reach of 0 takes the source out of the world, so the cover no longer matters to it.
        near.Reach = 0;
        Assert.True(near.IsInEarshot);
    }

    [Fact]
    public void A_crowd_shares_the_loudness_of_a_few()
    {
        var (sounds, heard) = (_world.System<Sounds>(), new List<float>());
        for (var i = 0; i < 40; i++)
        {
            // Asked before this round's source plays, so it counts the earlier ones only. The
            // second share is still 1, because the source before it has no reach and doesn't
            // count.
            heard.Add(sounds.ShareInCrowd());
            var source = new SceneObject("one of many").Add<SoundSource>();
            source.Reach = i == 0 ? 0 : 5;
            source.Play(_world.Assets.Load<Sound>("click"));
        }
        // The first is no part of the world.
        Assert.Equal([1, 1], heard[..2]);
        // Squares of the shares add up like the power of separate sounds. At full share the 39
        // sources would give 39; the sum has to stay between 1.5 and 4.
        Assert.InRange(heard.Skip(1).Sum(share => share * share), 1.5f, 4);
        // After 0.6 s all the clicks have ended, and a newcomer gets the full share again.
        Run(6);
        Assert.Equal(1, sounds.ShareInCrowd());
    }

    [Fact]
    public void Music_that_is_played_once_ends_by_itself()
    {
        File.WriteAllBytes(Path.Combine(_folder, "song.wav"), Wav(12));
        var source = new SceneObject("source").Add<SoundSource>();
        source.Play(_world.Assets.Load<Sound>("song"));
        // 11.8 of 12 seconds, then 12.2. The file was written after the world was created and is
        // found all the same.
        Run(118);
        Assert.True(source.IsPlaying);
        Run(4);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Streams_end_after_their_parts_unless_they_loop()
    {
        var sounds = _world.System<Sounds>();
        Sound[] parts = [_world.Assets.Load<Sound>("click")!, _world.Assets.Load<Sound>("long")!];
        // Parts play one after another, so 0.5 and 2 seconds make 2.5, or 25 frames; the checks
        // stand at 24 and 26. Looping is the default.
        var (once, loop) = (sounds.Start(parts, loops: false), sounds.Start(parts));
        Run(24);
        Assert.False(once.IsFinished);
        Run(2);
        Assert.True(once.IsFinished);
        Assert.False(loop.IsFinished);
        // The stream gets 0.3 s to stop, which the five frames of 0.1 more than cover.
        loop.Stop(0.3f);
        Run(5);
        Assert.True(loop.IsFinished);
    }

    [Fact]
    public void Missing_and_broken_sounds_are_said_once_and_end_nothing()
    {
        for (var i = 0; i < 3; i++)
        {
            _world.System<Sounds>().Play("nothing");
            _world.System<Sounds>().Play("broken");
        }
        Run(1);
        Assert.Single(_lines, line => line.Contains("nothing", StringComparison.Ordinal));
        // Equal to its own distinct lines means that no line came twice, although each sound was
        // asked for three times.
        Assert.Equal(_lines.Distinct(), _lines);
    }

    /// <summary>
    /// Writes silence as a mono WAV file with 16 bits a sample. At 8000 samples of two bytes a
    /// second, 0.5 s make 8000 bytes of sound.
    /// </summary>
    private static byte[] Wav(float seconds)
    {
        const int rate = 8000;
        var size = (int)(seconds * rate * 2);
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        // The size of all that follows this number: 36 more bytes of header and the sound.
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        // The casts decide how many bytes are written. These fields are two bytes wide, and a
        // plain int would shift everything behind them.
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(size);
        writer.Write(new byte[size]);
        return file.ToArray();
    }

    private void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            _world.Step(0.1f);
    }
}
