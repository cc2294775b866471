using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Progress;

/// <summary>Tells that an entity has a present ready. Its module shows it with every game tick and hides it on collecting.</summary>
/// <param name="effect">Another template of "Prefabs/Effects", for other news.</param>
public sealed class RewardSparkle(GameEntity entity, string effect = "SparkleEffect") : IDisposable
{
    private const string Folder = "Prefabs/Effects/";

    // In cells: sparks around a torch are no smaller than this, those around a hall no larger.
    private const float Smallest = 0.8f;
    private const float Largest = 1.8f;

    private SceneObject? _sparkle;

    /// <summary>Nothing is collected before it has sparkled.</summary>
    public bool Exists => _sparkle.Alive() != null;

    /// <summary>Does nothing while the entity has no picture.</summary>
    public void Show()
    {
        if ((entity.Renderer as MeshRenderModule)?.PrefabInstance is not { } picture)
            return;
        if (_sparkle.Alive() is { } old && old.Parent == picture)
        {
            old.SetActive(true);
        }
        else
        {
            Dispose();
            _sparkle = Build(picture);
        }
        foreach (var particles in _sparkle!.AllBelow<Particles>().Where(particles => !particles.IsPlaying))
            particles.Play();
    }

    public void ShowWhile(bool isOn)
    {
        if (isOn)
            Show();
        else
            Hide();
    }

    public void Hide() => _sparkle.Alive()?.SetActive(false);

    public void Dispose()
    {
        _sparkle.Alive()?.Destroy();
        _sparkle = null;
    }

    private SceneObject Build(SceneObject picture)
    {
        var shape = picture.AllBelow<MeshDrawable>().Where(part => part.Enabled).Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds));
        var sparkle = World.Current.Assets.Load<Template>(Folder + effect)!.Build(picture);
        sparkle.Name = effect;
        if (!shape.IsEmpty)
        {
            var size = shape.Max - shape.Min;
            sparkle.Position = shape.Min + (size * new Vector3(0.5f, 0.65f, 0.5f));
            sparkle.LocalScale = new Vector3(Math.Clamp(MathF.Max(size.X, size.Y) / 2, Smallest, Largest));
        }
        if (picture.GetBelow<SparkleSpotComponent>() is { } spot)
            sparkle.Position = spot.Object.Position;
        return sparkle;
    }
}

/// <summary>Marks the place of a picture at which it sparkles, if that is not its middle.</summary>
public class SparkleSpotComponent : Component;
