using System.IO;

namespace Engine.Tests;

/// <summary>A world without window and real clock, with a resource folder of its own that a test fills.</summary>
public sealed class TestWorld : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("world").FullName;

    public TestWorld()
    {
        World = new World(new WorldSettings { Resources = [_folder], Assemblies = [typeof(TestWorld).Assembly], Seed = 1 });
        World.Log.Written += (text, _, kind) => Lines.Add($"{kind}: {text}");
    }

    public World World { get; }

    public List<string> Lines { get; } = [];

    public void Write(string path, string text)
    {
        var full = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            World.Step(1 / 30f);
    }

    public void Dispose()
    {
        World.Dispose();
        Directory.Delete(_folder, true);
    }
}
