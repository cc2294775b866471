using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.View;

namespace Tuppets.Tools;

/// <summary>
/// Builds templates inside a running game, whose services their components may need, in place of its own interface.
/// Views are left out, since they wait for somebody to tell them what to show: what is seen is what the template says.
/// </summary>
public sealed class ShownTemplates
{
    private static readonly Vector3 _stage = new(90, 0, -112);

    private readonly PlayedGame _game;
    private readonly SceneObject _canvas;

    public ShownTemplates(PlayedGame game)
    {
        _game = game;
        game.LookAt((int)_stage.X, (int)-_stage.Z);
        foreach (var canvas in game.World.Scenes.FindAll<Canvas>())
            canvas.Object.SetActive(false);
        _canvas = new SceneObject("canvas");
        _canvas.Add<Canvas>().Order = 10;
    }

    /// <summary>Interface stands on the screen, anything else on the meadow in the middle of it.</summary>
    public SceneObject Build(string path)
    {
        var template = _game.World.Assets.Load<Template>(path)!;
        var isInterface = template.Prototype.Rect != null && template.Prototype.Get<Canvas>() is null;
        var shown = template.BuildAsleep(isInterface ? _canvas : null);
        foreach (var view in shown.AllBelow<Component>(inactiveToo: true).Where(IsView))
            view.Remove();
        if (shown.Rect is null && shown.Get<Canvas>() is null)
            shown.Position = _stage;
        _game.Step();
        shown.SetActive(true);
        _game.Step();
        foreach (var animator in shown.AllBelow<Animator>().Where(animator => animator.Parameters.Any(parameter => parameter.Name == "IsOpen")))
            animator.SetBool("IsOpen", true);
        return shown;
    }

    /// <summary>A picture in place of the park.</summary>
    public static void PutBehind(string file)
    {
        var ground = new SceneObject("behind");
        ground.Add<Canvas>().Order = -100;
        var picture = new SceneObject("picture", ground) { Rect = new UiRect() };
        picture.Rect.Fill();
        picture.Add<TexturePicture>().Texture = Texture.FromFile(System.IO.File.ReadAllBytes(file));
    }

    // The game's other components only draw, lay out or translate.
    private static bool IsView(Component component) =>
        component.GetType().Assembly == typeof(Bootstrap).Assembly && component is not (Graphic or LayoutGroup or Selectable or Drawable or LocalizedLabel or Ui.Backdrop or PartMotion);
}
