/*
 * Builds the places for worship, stargazing and feasts, each in several stages of growth. Models
 * lets Staged expand each builder into its stages, and a builder starts with what every stage
 * shares, then adds or swaps parts by comparing the stage number. Tests with >= add something that
 * stays, while == and if-else pairs show something that a later stage replaces. Besides shapes,
 * the builders leave named anchors for fire, light and smoke, and spots where villagers sit, pray
 * or dance.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Daubs;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Plans;
using static Tuppets.Content.Scenery.Props;
using static Tuppets.Content.Scenery.Roofs;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Where people think, pray, look at the stars and feast.</summary>
public sealed class Sanctuaries : IModelFamily
{
    public IEnumerable<string> Sources => [Folder];

    /// <summary>
    /// The counts go with the highest stage each builder tests for: CultPlace tells stages 0 to 5
    /// apart, the other three 0 to 3. Raise a count only together with a branch for it.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
        [.. Staged("cult-place", 5, CultPlace), .. Staged("altar", 3, Altar), .. Staged("star-watch", 3, StarWatch), .. Staged("festival-ground", 3, FestivalGround)];

    /// <summary>
    /// A bowl of flames on three stones. The anchors are worked out from the size, so for radius
    /// 0.46 and height 0.4 the fire sits at 0.86 and the light slightly above it.
    /// </summary>
    private static Sculpt FireBowl(float radius, float height) => Many(3, i => Cobble(radius * 0.8f, i).MoveTo(Round(i * Tau / 3 + 1, radius * 0.5f, 0)))
        .Add(Bowl(radius, height, Brick, Palette.Ochre, 9).Add(Flames(radius * 1.9f), V(0, height * 0.85f, 0)), V(0, radius * 0.3f, 0)).Anchor("fire", V(0, height + radius, 0)).Anchor("light", V(0, height + radius * 1.1f, 0.1f));

    /// <summary>The Elders' circle: old stones that put their heads together. It gets sitting stones, story posts, a star wall, a moon pool and a thinking tree.</summary>
    private static Sculpt CultPlace(int stage)
    {
        // The fire bowl itself becomes the place, so its anchors carry over to every stage.
        var place = FireBowl(0.46f, 0.4f).Add(Many(10, i => Flagstone(0.25f, i, 0.06f, i % 2 == 0 ? Brick : Plaster).MoveTo(Round(i * Tau / 10, 0.85f, 0))));
        (float Angle, float Wide, float Tall)[] stones = [(1, 0.8f, 0.95f), (1.62f, 1, 1.55f), (2.36f, 1.15f, 2.05f)];
        foreach (var side in new[] { -1, 1 })
            foreach (var (angle, wide, tall) in stones)
            {
                // The seed works out as 3, 4 and 7 for one side and 5, 6 and 9 for the other, so
                // no two of the six stones are alike in seed.
                var stone = Menhir(wide, tall, (int)(angle * 3) + side + 1).Daub(Hand(wide * 0.66f, Palette.Ochre).Lean(0, side * 0.2f), V(0, tall * 0.55f, 0));
                place.Add(stone.Lean(-0.14f, side * 0.13f), Round(side * angle, 2.02f, 0), -side * 0.3f);
            }
        // From stage 3 the star wall takes the place of the painted stone.
        if (stage < 3)
            place.Put(Menhir(1.35f, 2.5f, 3).Daub(Spiral(0.36f, Palette.Ochre).Add(Pair(s => Hand(0.48f, s < 0 ? Palette.White : Palette.Ochre).Lean(0, -s * 0.25f).Move(s * 0.24f, -0.78f, 0))), V(0, 1.6f, 0)).Lean(-0.04f, 0.04f), 0, -1.9f);
        else
            place.Put(StarWall(), 0, -1.85f);
        // The owl moves up from the painted stone to the higher star wall and is gone at stage 5,
        // when the thinking tree spreads there.
        if (stage < 5)
            place.Add(Owl(0.55f), V(stage < 3 ? -0.1f : 0, stage < 3 ? 2.45f : 2.65f, -1.95f));
        foreach (var (angle, cushion) in new[] { (1.85f, 2), (2.7f, 1), (-2.7f, 4), (-1.85f, 3) })
        {
            // The spot is at distance 1 and its seat at 1.28, so the sitter is placed on the
            // fire's side of the seat.
            var feet = Round(angle, 1, 0);
            place.Add(stage == 0 ? Stump(0.24f, 0.24f) : Flagstone(0.42f, 1, 0.16f, Palette.White).Add(Blob(0.36f, 0.12f, 0.36f, Gay[cushion]), V(0, 0.19f, 0)), Round(angle, 1.28f, 0)).Spot("sitting", feet.X, feet.Z, 0, 0);
        }
        // Pair passes s as -1 and 1, so 1 + (int)s picks the colours 0 and 2.
        if (stage >= 1)
            place.Add(Pair(s => Bench(0.8f, 0.5f, 0.32f, Palette.White).Add(Blob(0.34f, 0.11f, 0.24f, Gay[1 + (int)s]), V(0, 0.37f, 0)).Turn(s * 0.4f).Move(s * 1.3f, 0, 1.85f)));
        foreach (var (x, z) in new[] { (-0.95f, 0.65f), (0.95f, 0.65f), (-0.42f, 1.15f), (0.42f, 1.15f) })
            place.Spot("praying", x, z, 0, 0, "pray");
        if (stage >= 2)
            place.Add(Pair(s => StoryPost(3, 1 + (int)s).Move(s * 2.12f, 0, 2.1f)));
        // The moon pool replaces the stepping stones and flowers. Water and rim are scaled alike,
        // which keeps them fitted to each other, and the moon is turned flat onto the surface.
        if (stage >= 4)
            place.Put(Lathe([(0.52f, 0.1f), (0, 0.1f)], 9, Palette.Sky).Daub(Shining(Moon(0.2f, Palette.Bone)), V(0.05f, 0, 0), 0, Tau / 4).Scale(1.6f, 1, 0.8f).Add(Ring(9, 0.55f, 0.24f, Palette.White).Scale(1.6f, 1, 0.8f)), 0, 1.95f);
        else
            place.Add(Many(2, i => Flagstone(0.3f, i).Move(0.2f - i * 0.35f, 0, 1.65f + i * 0.5f))).Put(Flowers(0), -2, -1.9f).Put(Flowers(3), 2, -1.9f);
        return stage < 5 ? place : place.Put(ThinkingTree(), 0, -1.75f);
    }

    /// <summary>
    /// The stone is flattened before the sky is painted on, so moon and stars keep their shape. The
    /// offsets put the outer stars at 0.25, the next two at -0.37 and the middle one at -0.15.
    /// </summary>
    private static Sculpt StarWall() => Menhir(2, 2.7f, 3, Night).Scale(1, 1, 0.5f).Daub(
        Shining(Moon(0.26f, Palette.Bone).Move(0.1f, 0.55f, 0).Add(Many(5, i => Star(0.13f + i % 2 * 0.05f, Palette.Glow).Move((i - 2) * 0.3f, -0.15f - i % 2 * 0.42f + MathF.Abs(i - 2) * 0.2f, 0)))), V(0, 1.4f, 0));

    /// <summary>
    /// The trunk stands to one side and curves over to the middle at 3.7, which carries the crown
    /// above the star wall. Three clumps spread in a row and the fourth tops them; a glowing
    /// lantern hangs on each side with its own light anchor.
    /// </summary>
    private static Sculpt ThinkingTree() => Tube([V(0.8f, 0, -0.4f), V(0.95f, 1.6f, -0.45f), V(0.5f, 2.9f, -0.3f), V(0, 3.7f, 0)], [0.32f, 0.24f, 0.22f, 0.14f], 6, Beam)
        .Add(Many(4, i => Clump(1.75f - i % 2 * 0.3f, 1.15f, i, Mix(Palette.Pink, Palette.Bone, 0.1f + 0.1f * i), 26).MoveTo(i == 3 ? V(0, 4.35f, 0) : V((i - 1) * 1.05f, 3.6f + i % 2 * 0.15f, 0.05f + i % 2 * 0.3f))))
        .Add(Pair(s => Rope(V(s * 1.3f, 3.3f, 0.6f), V(s * 1.3f, 2.8f, 0.6f)).Add(Bead(0.26f, 0.32f, Palette.Glow, Finish.Glow), V(s * 1.3f, 2.7f, 0.6f)).Anchor("light", V(s * 1.3f, 2.7f, 0.7f))));

    /// <summary>A skull between standing stones. The bowl before it grows wider, gets a second flame, and then a chimney to the sky.</summary>
    private static Sculpt Altar(int stage)
    {
        var altar = Flagstone(1.55f, 1, 0.2f).Scale(1.1f, 1, 0.78f).Add(Flagstone(1.05f, 4, 0.42f, Brick).Scale(1.1f, 1, 0.7f)).Put(Menhir(1, 1.25f, 2), 0, -0.1f).Add(Trophy(1.05f), V(0, 1.55f, 0.15f));
        // The outer Move pushes everything built so far back by 0.65 to make room for the bowls.
        // It works in place, as its result is dropped, and whatever is added below keeps its own
        // coordinates.
        altar.Add(Pair(s => Menhir(0.85f, 2.3f, 3 + (int)s).Daub(Many(3, i => Bow(0.42f, -0.14f, 0.1f, Gay[i]).Move(0, -i * 0.24f, 0)), V(0, 1.35f, 0)).Lean(0, -s * 0.06f).Move(s * 1.35f, 0, -0.35f))).Move(0, 0, -0.65f);
        altar.Put(Hamper(0.26f, Palette.Ochre), -1.55f, 1.55f).Put(Flowers(0), 1.5f, 1.5f);
        // Stage 0 has only embers, stage 1 one wide bowl, and later stages two bowls side by side.
        if (stage == 0)
            altar.Put(Bowl(0.42f, 0.36f, Palette.Stone, Soot).Add(Shining(Litter(7, 0.24f, Palette.Flame)), V(0, 0.35f, 0)).Anchor("fire", V(0, 0.3f, 0)), 0, 1);
        else if (stage == 1)
            altar.Put(FireBowl(0.7f, 0.3f).Scale(1.15f, 0.75f, 1), 0, 1.1f);
        else
            altar.Add(Pair(s => FireBowl(0.55f, 0.4f).Move(s * 0.66f, 0, 1.1f)));
        if (stage == 3)
            altar.Put(Brickwork(0.55f, 0.34f, 3.3f, 8, Palette.Sky).Add(Chimney(3.2f, 3.9f, 0.34f, Palette.White)).Add(Blob(0.42f, 0.42f, 0.12f, Palette.Glow).Add(Star(0.62f, Palette.Flame, 8, 0.6f)), V(0, 2.95f, 0.5f)).Bend(0.012f), 0, -1.4f);
        return altar;
    }

    /// <summary>A piece of night sky in a ring of stones. It grows a ladder, a ring for the moon and a gate for the sun.</summary>
    private static Sculpt StarWatch(int stage)
    {
        // Row 2, the innermost ring, becomes the night sky. As i % 2 is 0 or 1, the outer stones
        // take one pure colour or the other, never a blend.
        var place = Panels([(2.1f, 0), (2.05f, 0.2f), (1.6f, 0.22f), (0, 0.22f)], 14, (i, row) => row == 2 ? Night : Mix(Boulder, Plaster, i % 2), 20);
        // The stars follow a spiral of 2.4 radians a step. The ninth lies 1.31 from the middle,
        // still inside the sky's radius of 1.6.
        place.Daub(Shining(Many(9, i => Star(0.14f + i % 3 * 0.05f, Palette.Glow).Move(MathF.Sin(i * 2.4f) * (0.35f + i * 0.12f), MathF.Cos(i * 2.4f) * (0.35f + i * 0.12f), 0))), default, 0, Tau / 4);
        // Eight stones on a circle divided by ten leave an opening around angle 0. The sine makes
        // them rise from about 0.84 at the ends to 1.39 in the middle.
        place.Add(Many(8, i => Menhir(0.52f, 0.7f + 0.7f * MathF.Sin((i + 0.5f) * MathF.PI / 8), i).MoveTo(Round((i + 1.5f) * Tau / 10, 1.9f, 0.15f))));
        if (stage >= 1)
            place.Add(Pair(x => Pair(z => Pole(V(x * 0.7f, 0.2f, z * 0.5f), V(x * 0.45f, 2.6f, z * 0.3f), 0.11f, Beam))).Add(Flagstone(0.85f, 1, 0.16f, Palette.WoodCut), V(0, 2.55f, 0)).Add(Ladder(V(0, 0.2f, 1.3f), V(0, 2.7f, 0.75f), 0.5f, 7)), V(0, 0, -0.95f));
        // The telescope shows at stage 1 only, since the moon's ring takes its place on the
        // platform.
        if (stage == 1)
            place.Add(Tube([V(-0.4f, 3.2f, -0.8f), V(0.6f, 3.85f, -1.1f)], [0.1f, 0.22f], 7, Palette.Bone, Night)).Add(Post(0.75f, 0.08f), V(0, 2.7f, -0.92f));
        // Fifteen points over fourteen steps bring the last one back onto the first and close the
        // ring. It needs one radius for each point, and using 1 - cos makes it rest on the
        // platform instead of being centred there.
        if (stage >= 2)
            place.Add(Tube([.. Enumerable.Range(0, 15).Select(i => V(MathF.Sin(i * Tau / 14), 1 - MathF.Cos(i * Tau / 14), 0) * 0.85f)], [.. Enumerable.Repeat(0.11f, 15)], 5, Palette.Bone)
                .Add(Shining(Moon(0.42f, Palette.Glow)), V(0.1f, 0.85f, 0)).Add(Rope(V(0.2f, 1.2f, 0), V(0.2f, 1.65f, 0))).Lean(-0.3f, 0), V(0, 2.75f, -0.9f));
        if (stage == 3)
            place.Add(Pair(s => Menhir(0.5f, 1.7f, 2, Plaster).Move(s * 0.72f, 0, 0)).Add(Block(2.1f, 0.3f, 0.42f, 0.09f, Brick), V(0, 1.7f, 0)).Add(Shining(Sun(0.5f, Palette.Flame, Palette.Glow)).Lean(-0.3f, 0), V(0, 1.85f, 0.3f)), V(0, 0, 2.1f));
        return place.Spot("praying", -1.75f, 2.05f, 0, 0).Spot("praying", 1.75f, 2.05f, 0, 0).Spot("praying", -2.2f, 1.3f, 0, 0);
    }

    /// <summary>A trampled round place under bunting; it gets drums, a floor and a fire to jump over.</summary>
    private static Sculpt FestivalGround(int stage)
    {
        // Six post tops at distance 2.7, spread so that a gap of 2.1 radians stays open around
        // angle 0. The two posts beside the gap are 2 high, the others 2.6.
        static Vector3 Top(int i) => Round(1.05f + i * (Tau - 2.1f) / 5, 2.7f, i is 0 or 5 ? 2 : 2.6f);
        // Five strings for six posts leave the entrance free. Posts are built upwards from zero,
        // so Y is cleared before they are moved into place. Gay needs at least six colours here.
        var place = Many(6, i => Post(Top(i).Y, 0.1f).Add(Blob(0.16f, 0.18f, 0.16f, Gay[i]), V(0, Top(i).Y + 0.1f, 0)).MoveTo(Top(i) with { Y = 0 })).Add(Many(5, i => Bunting(Top(i), Top(i + 1), 6)));
        place.Add(Pair(s => Flag(3, Gay[1 + (int)s], 0.75f).Move(s * 2.45f - 0.25f, 0, -2.6f).Add(Bench(1.2f, 0.42f, 0.42f), V(s * 2.2f, 0, 2.3f), s * 0.7f))).Add(Many(5, i => Litter(5, 0.6f + i * 0.35f, Gay[i], 0.08f).Turn(i * 1.3f)));
        if (stage >= 1)
            place.Add(Bench(2.3f, 0.85f, 0.36f).Add(Many(3, i => Bowl(i == 1 ? 0.46f : 0.34f, i == 1 ? 0.85f : 0.6f, Gay[i * 2 % 3], Palette.Bone).Move((i - 1) * 0.8f, 0.36f, 0))), V(0, 0, -2.25f));
        // Row 1 is the coloured border, and the rows beside it alternate between two woods.
        if (stage >= 2)
            place.Add(Panels([(1.95f, 0), (1.9f, 0.08f), (1.6f, 0.08f), (0, 0.08f)], 16, (i, row) => row == 1 ? Gay[i % 4] : i % 2 == 0 ? Palette.WoodCut : Timber, 10));
        // The big fire replaces the small ring of stones and is raised by 0.06 towards the floor
        // laid at stage 2.
        if (stage == 3)
            place.Add(Hearth(0.7f, 2.1f).Add(Many(5, i => Pole(Round(i * Tau / 5, 0.6f, 0.1f), Round(i * Tau / 5, 0.25f, 0.8f), 0.1f, Palette.Bark))), V(0, 0.06f, 0)).Anchor("smoke", V(0, 2.1f, 0)).Add(Pair(s => Brand(1.4f).Move(s * 1.1f, 0, 2.65f)));
        else
            place.Add(Ring(6, 0.42f, 0.3f).Add(Firewood(2, 0.45f, 0.1f)), V(0, 0.05f, 0));
        return place.Spot("dancing", -1.35f, -0.3f, 0, 0).Spot("dancing", 1.35f, -0.3f, 0, 0).Spot("dancing", 0.5f, 1.35f, 0, 0);
    }
}
