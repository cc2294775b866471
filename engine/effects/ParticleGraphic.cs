/*
 * Turns the living particles of the emitter on the same object into the quads of an interface
 * mesh. Awake looks up the emitter, LateUpdate asks for a rebuild after the emitters have had
 * their turn to move, and Build writes four corners per particle.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows the particles of its object on the interface.</summary>
public sealed class ParticleGraphic : MeshGraphic
{
    private Particles? _particles;

    public override Texture? Texture => _particles?.Recipe?.Picture ?? World.System<ParticleForms>().Texture;

    protected override void Awake()
    {
        CatchesPointer = false;
        _particles = Get<Particles>();
    }

    protected override void LateUpdate() => Rebuild();

    protected override void Build(List<MeshVertex> vertices)
    {
        // Without an emitter, without a recipe or while hidden, no corners are added.
        if (_particles is not { IsShown: true, Recipe: { } recipe })
            return;
        // A picture of its own is used whole, a form only by its part of the shared texture.
        var area = recipe.Picture is null ? ParticleForms.AreaOf(recipe.Form) : new Area(0, 0, 1, 1);
        foreach (var particle in _particles.Living)
        {
            // With Turn 90, across becomes (0, -width / 2) and up (height / 2, 0).
            var (sin, cos) = MathF.SinCos(particle.Turn * Angles.ToRadians);
            var middle = new Vector2(particle.Position.X, particle.Position.Y);
            Vector2 across = new Vector2(cos, -sin) * particle.Size.X / 2, up = new Vector2(sin, cos) * particle.Size.Y / 2;
            vertices.Add(new MeshVertex(middle - across - up, new Vector2(area.X, area.Y), particle.Color));
            vertices.Add(new MeshVertex(middle - across + up, new Vector2(area.X, area.Top), particle.Color));
            vertices.Add(new MeshVertex(middle + across + up, new Vector2(area.Right, area.Top), particle.Color));
            vertices.Add(new MeshVertex(middle + across - up, new Vector2(area.Right, area.Y), particle.Color));
        }
    }
}
