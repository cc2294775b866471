using System.IO;

namespace Engine.Tests;

/// <summary>A world with a resource folder of its own, a small figure in it, and a list of what the log says.</summary>
public abstract class FigureWorld : IDisposable
{
    protected const float Frame = 0.1f;

    private readonly string _folder = Directory.CreateTempSubdirectory("figures").FullName;

    protected FigureWorld()
    {
        SmallFigure.Write(Path.Combine(_folder, "boy.glb"));
        World = new World(new WorldSettings { Resources = [_folder], Assemblies = [typeof(FigureWorld).Assembly], Seed = 1 });
        World.Log.Written += (text, _, _) => Lines.Add(text);
    }

    protected World World { get; }

    protected List<string> Lines { get; } = [];

    public void Dispose()
    {
        World.Dispose();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    protected void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            World.Step(Frame);
    }

    protected void WriteFile(string path, string text)
    {
        var full = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    protected Animator MakeAnimator(string machine, string? figure = null)
    {
        WriteFile("test.machine.xml", machine);
        var place = new SceneObject("actor");
        if (figure != null)
            place.Add<Figure>().Model = World.Assets.Load<FigureModel>(figure);
        var animator = place.Add<Animator>();
        place.Add<Listener>();
        animator.Machine = World.Assets.Load<AnimatorMachine>("test");
        return animator;
    }

    public sealed class Listener : Component
    {
        public List<string> Heard { get; } = [];

        public void SetAnimationEvent(string text) => Heard.Add(text);

        public void OnClosed() => Heard.Add("closed");
    }
}
