using System.IO;

namespace Tuppets.Tools;

/// <summary>Start, memory and frame of a park that somebody has played, on a copy of its folder. It may be as large as the full one.</summary>
public sealed class KeptParkMeasure(string kept) : IMeasure
{
    public string Name => "speed: " + kept;

    public IEnumerable<Measured> Run()
    {
        var folder = Directory.CreateTempSubdirectory("measure").FullName;
        try
        {
            foreach (var file in Directory.GetFiles(kept, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(folder, Path.GetRelativePath(kept, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            var settings = new PlaySettings { Folder = folder, IsStrict = false };
            foreach (var row in ProgramMeasure.Visit("park", settings, 4, 580))
                yield return row;
            using var game = PlayedGame.Start(settings with { IsShown = true });
            yield return FullParkMeasure.FrameWithWindow("park", game);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
