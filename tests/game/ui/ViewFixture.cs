/*
 * Gives view tests a session that reads its templates from a temporary folder of its own. Tests
 * put templates there with Write, collect messages with Hear and let time pass with Play. Dispose
 * ends the session first and then deletes the folder it reads from.
 */
using System.Numerics;
using Engine;
using Tuppets.App.Tests;

namespace Tuppets.Ui.Tests;

/// <summary>A session with templates of the test's own.</summary>
public sealed class ViewFixture : IDisposable
{
    private readonly string _folder = System.IO.Directory.CreateTempSubdirectory("views").FullName;

    public ViewFixture()
    {
        Session = new Session(new WorldSettings { Resources = [_folder], Assemblies = [typeof(ViewFixture).Assembly, typeof(BaseWindow).Assembly] });
        Session.World.Log.Written += (text, _, kind) =>
        {
            if (kind is not LogKind.Log)
                Lines.Add(text);
        };
    }

    public Session Session { get; }

    /// <summary>Warnings and faults of the engine.</summary>
    public List<string> Lines { get; } = [];

    /// <summary>
    /// Takes a path below the folder without its extension, creates the directories in between and
    /// replaces a template of the same path.
    /// </summary>
    public void Write(string path, string text)
    {
        var file = System.IO.Path.Combine(_folder, path + ".xml");
        System.IO.Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        System.IO.File.WriteAllText(file, text);
    }

    /// <summary>Hears of every message of that class.</summary>
    public List<T> Hear<T>()
        where T : class, Core.IMessage
    {
        var heard = new List<T>();
        _ = Session.Bus.Subscribe<T>(heard.Add);
        return heard;
    }

    /// <summary>
    /// Steps in whole frames of 1/30 second. The margin of 0.001 keeps rounding in the sum from
    /// adding a frame: 0.2 seconds are six frames, not seven.
    /// </summary>
    public void Play(float seconds)
    {
        for (var passed = 0f; passed < seconds - 0.001f; passed += 1 / 30f)
            Session.World.Step(1 / 30f);
    }

    public static SceneObject Box(string name, SceneObject? parent, float width, float height) =>
        new(name, parent) { Rect = new UiRect { SizeDelta = new Vector2(width, height) } };

    public void Dispose()
    {
        Session.Dispose();
        System.IO.Directory.Delete(_folder, true);
    }
}
