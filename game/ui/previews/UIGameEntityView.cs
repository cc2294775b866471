using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Shows an object of the scene alive, seen by a camera of its own. Both belong to whoever puts them here.</summary>
public class UIGameEntityView : Component
{
    private const float LookAtHeight = 0.7f;

    private SceneObject? _previewObject;
    private GameEntity? _gameEntity;

    /// <summary>From the object to the point that the camera looks at.</summary>
    public Vector3 OffsetLookAt { get; set; }

    /// <summary>From that point to the camera.</summary>
    public Vector3 OffsetCamera { get; set; } = new(0, 0.6f, -1.8f);

    [NotCopied]
    public Camera? Camera
    {
        get => field.Alive();
        set;
    }

    [NotCopied]
    public SceneObject? PreviewObject
    {
        get => _previewObject.Alive();
        set
        {
            if (value != _previewObject)
            {
                _previewObject = value;
                UpdateCamAndTexture();
            }
        }
    }

    /// <summary>Shows what the park shows of it now.</summary>
    [NotCopied]
    public GameEntity? GameEntity
    {
        get => _gameEntity;
        set
        {
            if (value == _gameEntity)
                return;
            _gameEntity = value;
            if (value?.Renderer is IHasPrefabInstance shown)
                PreviewObject = shown.PrefabInstance;
        }
    }

    public void UpdateCamAndTexture()
    {
        UpdateTexture();
        UpdateCamera();
    }

    public void UpdateTexture()
    {
        if (Camera is { } camera && Get<TexturePicture>() is { } picture)
            picture.Texture = camera.Target;
    }

    public void UpdateCamera()
    {
        if (PreviewObject is not { } shown || Camera is not { } camera)
            return;
        shown.SetActive(true);
        var point = shown.Position + OffsetLookAt;
        if (shown.Get<BoxCollider>() is { } box)
            point += shown.Up * (LookAtHeight * box.Bounds.Size.Y);
        if (camera.Object.Position == point + OffsetCamera)
            return;
        camera.Object.Position = point + OffsetCamera;
        camera.Object.LookAt(point);
    }
}
