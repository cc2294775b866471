using System.Numerics;

namespace Engine;

/// <param name="Tone">Makes one tree lighter or darker than the next.</param>
/// <param name="IsTree">Nobody walks or builds where it stands.</param>
internal readonly record struct GrownThing(string Model, Matrix4x4 Place, float Tone, bool IsTree);

/// <summary>Finds what grows and lies on a page: woods, flowers, stones and single things of the land files. The same page always comes out the same.</summary>
internal sealed class Undergrowth(PageSource source, LandPage page)
{
    // Deeper in the mist they would only be white shapes before the land behind them.
    private const float MostMist = 0.87f;
    private const float MostMistForPlants = 0.6f;

    private readonly LandPlan _plan = source.Plan;

    public IEnumerable<GrownThing> Find() => _plan.Growths.SelectMany(Grow).Concat(_plan.Things.Where(IsHere).Select(Stand));

    private bool IsHere(LandThing thing) => LandPage.At(thing.At.X, thing.At.Y) == page && source.Fog.Thickness(thing.At.X, thing.At.Y) < MostMist;

    private GrownThing Stand(LandThing thing) =>
        new(thing.Model, Place(thing.At, thing.Turn, thing.Size, thing.Lift), 1, false);

    private Matrix4x4 Place(Vector2 at, float turn, float size, float lift) =>
        Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(Angles.Turned(turn)) *
        Matrix4x4.CreateTranslation(at.X, lift + _plan.Height(at.X, at.Y), -at.Y);

    private IEnumerable<GrownThing> Grow(Growth growth)
    {
        // What covers a whole land ends where its colours do. Trees stay: they close cells.
        var strays = growth is { IsWood: false, Shape.IsArea: true, Where: Habitat.Anywhere or Habitat.Low };
        if (growth.Shape.Distance(page.Middle, 14) > (strays ? 20 : 13))
            yield break;
        var ragged = growth.IsWood ? 1.6f : growth.Clumps * 2.4f;
        int left = (int)MathF.Floor(page.Low.X / growth.Gap), top = (int)MathF.Floor(page.Low.Y / growth.Gap);
        int right = (int)MathF.Ceiling(page.High.X / growth.Gap), bottom = (int)MathF.Ceiling(page.High.Y / growth.Gap);
        for (var y = top; y <= bottom; y++)
        {
            for (var x = left; x <= right; x++)
            {
                float Dice(int throwNumber) => Noise.Value(x, y, throwNumber, growth.Seed);
                var at = new Vector2(x + 0.5f + ((Dice(1) - 0.5f) * 0.75f), y + 0.5f + ((Dice(2) - 0.5f) * 0.75f)) * growth.Gap;
                if (LandPage.At(at.X, at.Y) != page || growth.Shape.Distance(strays ? at + LandPlan.Stray(at) : at) + ((Noise.Soft(at.X * 0.4f, at.Y * 0.4f, 3) - 0.5f) * ragged) > 0)
                    continue;
                var company = Math.Clamp((Noise.Layers(at.X * 0.19f, at.Y * 0.19f, 2, growth.Seed + 5) - 0.5f) * 7, -0.5f, 1.5f);
                if (Dice(3) > growth.Chance * (1 + (growth.Clumps * (company - 1))) || !IsAtHome(at, growth.Where) || !IsFree(at, growth))
                    continue;
                var tone = growth.IsWood ? 0.9f + (0.2f * Dice(4)) : 1;
                var size = growth.Size.X + ((growth.Size.Y - growth.Size.X) * Dice(5));
                // Neighbours are often of one kind.
                var kind = Math.Clamp((Noise.Layers(at.X * 0.09f, at.Y * 0.09f, 2, growth.Seed + 9) * 1.8f) - 0.4f + ((Dice(6) - 0.5f) * 0.8f), 0, 0.9999f);
                yield return new GrownThing(growth.Models[(int)(kind * growth.Models.Length)], Place(at, Dice(7) * 360, size, 0), tone, growth.IsWood);
            }
        }
    }

    private bool IsAtHome(Vector2 at, Habitat where) => where switch
    {
        Habitat.Low => _plan.Cliff(0, at.X, at.Y) < 0,
        Habitat.Top => _plan.Cliff(0, at.X, at.Y) > 0,
        Habitat.Foot => _plan.Cliff(0, at.X, at.Y) is > -1.35f and < -0.55f,
        Habitat.Shore => _plan.Dry(at.X, at.Y) is > -0.55f and < 0.35f,
        Habitat.Water => _plan.Dry(at.X, at.Y) < -0.95f,
        Habitat.Wayside => _plan.Path(at) < 0.9f,
        _ => true,
    };

    private bool IsFree(Vector2 at, Growth growth)
    {
        var room = growth.IsWood ? 1f : 0.25f;
        if (source.Fog.Thickness(at.X, at.Y) > (growth.IsWood ? MostMist : MostMistForPlants) || _plan.Path(at) < room || _plan.IsTaken(at) || _plan.IsFord(at, 0.7f))
            return false;
        if (growth.Where is not (Habitat.Shore or Habitat.Water) && _plan.Dry(at.X, at.Y) < (room * 0.4f) + 0.4f)
            return false;
        foreach (var spot in source.Spots)
        {
            // A tree closes its cells for good, so it must not vanish when somebody builds beside it.
            if (spot.Distance(at) < (growth.IsWood ? -0.7f : room))
                return false;
        }
        for (var i = 0; growth.Where != Habitat.Foot && i < LandPlan.Terraces.Count; i++)
        {
            if (_plan.Cliff(i, at.X, at.Y) is > -1.2f and < 0.45f)
                return false;
        }
        return true;
    }
}
