using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>A figure that stands far above the park with a camera of its own, for a view in a window. It goes with its disposal.</summary>
public sealed class FigurePreview : IDisposable
{
    private const string CameraTemplate = "Prefabs/UI/Cameras/UIGameEntityViewCamera";
    private const float Height = 100;
    private const float Spacing = 10;
    private const float FaceHeight = 0.66f;

    // Each takes the first place where no other figure stands, or they would film each other.
    [ThreadStatic]
    private static HashSet<int>? _taken;

    private readonly UIGameEntityView _view;
    private readonly SceneObject _figure;
    private readonly Camera _camera;
    private readonly int _place;

    private FigurePreview(UIGameEntityView view, SceneObject figure, int place)
    {
        (_view, _figure, _place) = (view, figure, place);
        _figure.Position = PositionOf(place);
        // Signs that are meant for the park, such as the ring of the selected one. A copy that was kept is still hidden.
        foreach (var sign in figure.AllBelow<Particles>(inactiveToo: true))
            sign.Object.SetActive(false);
        _camera = figure.World.Assets.Load<Template>(CameraTemplate)!.Build().Get<Camera>()!;
        _camera.Enabled = false;
        var pixels = view.Object.Rect!.Size * figure.World.System<Interface>().Scale;
        _camera.Target = new RenderPicture(Math.Max(1, (int)MathF.Round(pixels.X)), Math.Max(1, (int)MathF.Round(pixels.Y)));
        view.Camera = _camera;
        view.PreviewObject = figure;
        view.StartRoutine(EntityCloner.EnableCameraDelayed(_camera));
    }

    private static HashSet<int> Taken => _taken ??= [];

    public SceneObject Figure => _figure;

    /// <param name="turn">Degrees by which it looks past the camera.</param>
    /// <returns>None while the park doesn't show the entity.</returns>
    public static FigurePreview? Of(UIGameEntityView view, GameEntity? entity, float turn = 0)
    {
        var place = TakePlace();
        if (EntityCloner.Clone("preview", entity, PositionOf(place), Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(180 + turn))) is { } figure)
            return new FigurePreview(view, figure, place);
        Taken.Remove(place);
        return null;
    }

    /// <summary>Children are seen as large as their parents.</summary>
    public static FigurePreview? OfFace(UIGameEntityView view, GameEntity? entity)
    {
        var preview = Of(view, entity);
        if (preview?.Figure.GetBelow<Figure>() is { } shown)
        {
            view.OffsetLookAt = new Vector3(0, shown.Bounds.Size.Y * FaceHeight, 0);
            view.UpdateCamera();
        }
        return preview;
    }

    /// <summary>Takes over a copy that was made before.</summary>
    public static FigurePreview Of(UIGameEntityView view, SceneObject copy) => new(view, copy, TakePlace());

    public void Dispose()
    {
        Taken.Remove(_place);
        if (_view.Alive() is { } view && view.PreviewObject == _figure)
        {
            view.Get<TexturePicture>()?.Texture = null;
            (view.Camera, view.PreviewObject) = (null, null);
        }
        _camera.Target?.Release();
        _camera.Alive()?.Object.Destroy();
        _figure.Alive()?.Destroy();
    }

    private static Vector3 PositionOf(int place) => new(place * Spacing, Height, 0);

    private static int TakePlace()
    {
        var place = Enumerable.Range(0, int.MaxValue).First(place => !Taken.Contains(place));
        Taken.Add(place);
        return place;
    }
}
