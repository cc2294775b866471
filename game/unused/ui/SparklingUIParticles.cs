using System.Numerics;
using Engine;

namespace Tuppets.Ui;

/// <summary>Draws a particle system on the interface with one picture for all. It goes on while the game stands still.</summary>
public class SparklingUIParticles : MeshGraphic
{
    public Particles? particleSys { get; set; }

    public Texture? particleTexture { get; set; }

    /// <summary>Lower left and upper right corner of the part of the picture that is used.</summary>
    public Vector4 particleUV { get; set; } = new(0, 0, 1, 1);

    public override Texture? Texture => particleTexture;

    protected override void OnEnable() => particleSys?.UsesRealTime = true;

    protected override void LateUpdate() => Rebuild();

    protected override void Build(List<MeshVertex> vertices)
    {
        foreach (var particle in particleSys?.Living ?? [])
        {
            var (place, half) = (new Vector2(particle.Position.X, particle.Position.Y), particle.Size / 2);
            vertices.Add(new MeshVertex(place - half, new Vector2(particleUV.X, particleUV.Y), particle.Color));
            vertices.Add(new MeshVertex(place + (half * new Vector2(-1, 1)), new Vector2(particleUV.X, particleUV.W), particle.Color));
            vertices.Add(new MeshVertex(place + half, new Vector2(particleUV.Z, particleUV.W), particle.Color));
            vertices.Add(new MeshVertex(place + (half * new Vector2(1, -1)), new Vector2(particleUV.Z, particleUV.Y), particle.Color));
        }
    }
}

/// <summary>Plays a particle system when a control or an animation says so.</summary>
public class PointerParticleSystemPlayer : Component
{
    public Particles? ParticleSystemToPlay { get; set; }

    public List<SceneObject> ObscuringObjects { get; set; } = [];

    public void PlayParticleSystem() => ParticleSystemToPlay?.Play();
}
