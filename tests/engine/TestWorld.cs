/*
 * Gives engine tests a world that moves only when Step is called and reads its resources from a
 * fresh temporary folder. A test writes files, steps the world and looks at its systems or at the
 * collected log lines. Disposing ends the world and removes the folder.
 */
using System.IO;

namespace Engine.Tests;

/// <summary>A world without window and real clock, with a resource folder of its own that a test fills.</summary>
public class TestWorld : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("world").FullName;

    public TestWorld(int width = 1280, int height = 720)
    {
        World = new World(new WorldSettings { Resources = [_folder], Assemblies = [typeof(TestWorld).Assembly], Seed = 1, ScreenWidth = width, ScreenHeight = height });
        // Lines begin with their kind, as in "Error: ...", which tests search for. What the World
        // constructor itself logs comes before this and isn't caught.
        World.Log.Written += (text, _, kind) => Lines.Add($"{kind}: {text}");
    }

    public World World { get; }

    public List<string> Lines { get; } = [];

    public void Write(string path, string text) => File.WriteAllText(PathOf(path), text);

    public void Write(string path, byte[] bytes) => File.WriteAllBytes(PathOf(path), bytes);

    /// <summary>
    /// The seconds are for each frame: Step(1, 0.3f) is one long frame, Step(9) nine short ones,
    /// both 0.3 s.
    /// </summary>
    public void Step(int frames = 1, float seconds = 1 / 30f)
    {
        for (var i = 0; i < frames; i++)
            World.Step(seconds);
    }

    public void Dispose()
    {
        // The world ends first, so it no longer works with the folder when that goes.
        World.Dispose();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    protected string PathOf(string path)
    {
        // The path has to be relative, since Path.Combine drops the folder in front of a rooted
        // one.
        var full = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        return full;
    }
}
