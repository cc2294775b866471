/*
 * Builds icons for skills, boosts, building stages, epochs, payments, gifts and cave chambers, and
 * gives further names to icons that exist already. Small factories, Skill, Boost and Stage, wrap a
 * picture in a common frame; the other entries use a model or an inline composition directly.
 * Pictures are models that take a sample point and a ref Clay, so they can be nested: Put places
 * one inside another at a given position, size and turn. Many are borrowed from other icon
 * classes, so changes there show up here. No state is kept between calls.
 */
using System.Numerics;
using static Tuppets.Content.Art.Kit;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>Skills, lasting gains, ages, presents, loads of crystals and the rooms of the cave.</summary>
public sealed class Rewards : IIcons
{
    /// <summary>
    /// The tools take colours that a model has no room for, so these lambdas fix them and leave
    /// only the point and the Clay.
    /// </summary>
    private static readonly Model
        Axe = (p, ref c) => Tools.Axe(p, ref c, Stone, StoneLight, Straw),
        Hammer = (p, ref c) => Tools.Hammer(p, ref c, Stone, StoneLight, Straw),
        Spear = (p, ref c) => Tools.Spear(p, ref c, Stone, StoneLight, Red);

    /// <summary>
    /// Names carry their folder. The nine skill names are also the targets in Aliases, so renaming
    /// one here means renaming it there.
    /// </summary>
    public IEnumerable<Icon> All =>
    [
        Skill("skill_gatherer", Crops.Berries, Tone.Red),
        Skill("skill_digger", Pick, Tone.Gray),
        Skill("skill_crafter", Hammer, Tone.Yellow),
        Skill("skill_builder", Hut, Tone.Green),
        Skill("skill_thinker", Thought, Tone.Blue),
        Skill("skill_dreamer", Marks.Moon, Tone.Violet),
        Skill("skill_farmer", Crops.Carrot, Tone.Green),
        Skill("skill_herder", Heads.Dodo, Tone.Blue),
        Skill("skill_hunter", Spear, Tone.Red),
        Boost("animal_collect", Heads.Dodo), Boost("animal_loot", Meals.Roast), Boost("animal_tame", Marks.Heart), Boost("construction", Hut), Boost("field", Crops.Carrot),
        Boost("material_supplier", Axe), Boost("pray", Marks.Moon), Boost("production_slot", Hammer), Boost("repair_slot", Marks.Gear), Boost("research_slot", Thought), Boost("upgrade_building", Marks.Star),
        Stage(0), Stage(1), Stage(2), Stage(3), Stage(4),
        new("epochs/epoch_1", Campfire, 0.3f, 0.35f, Size: Icon.Large),
        new("epochs/epoch_2", Heads.Dodo, 0.5f, 0.1f, Size: Icon.Large),
        new("epochs/epoch_3", Rainbow, 0.15f, 0.1f, Size: Icon.Large),
        new("epochs/epoch_4", Dolmen, 0.4f, 0.25f, Size: Icon.Large),
        new("epochs/epoch_5", Smelter, 0.35f, 0.3f, Size: Icon.Large),
        new("epochs/epoch_6", Stars, 0.15f, 0.05f, Size: Icon.Large),
        new("payment/pouch", (p, ref c) => { Sack(p - V(0, 0.1f), ref c, Mix(Rust, Tan, 0.4f), Yellow); Crystals(p - V(0.16f, -0.7f, 0.7f), ref c, 2); }, 0.2f, 0.25f, Size: Icon.Large),
        new("payment/basket", (p, ref c) => { Materials.Basket(p, ref c); Crystals(p - V(0, 0.16f, 0.12f), ref c, 4); }, 0.3f, 0.35f, Size: Icon.Large),
        new("payment/chest", Chest, 0.45f, 0.35f, Size: Icon.Large),
        new("payment/sled", Sled, 0.6f, 0.35f, Size: Icon.Large),
        new("payment/mammoth_load", (p, ref c) => { c.Put(p, Heads.Mammoth, V(0, -0.18f), 0.84f); c.Add(Turned(p - V(0, 0.72f, -0.3f), [new(0.4f, -0.22f), new(0.62f, 0), new(0.5f, 0)], 0.05f), Mix(Straw, Paint.Wood, 0.4f), 0, 0.1f); Crystals(p - V(0, 0.84f, -0.3f), ref c, 4); }, 0.3f, 0.15f, Size: Icon.Large),
        new("gifts/daily/gift_seven", (p, ref c) => { c.Put(p, Magic.Gem, V(-0.42f, 0.28f, -0.2f), 0.44f, 0.15f); c.Put(p, Magic.Gem, V(-0.52f, -0.46f, 0.1f), 0.42f, -0.1f); c.Put(p, Magic.Spark, V(0.36f, -0.08f, 0.2f), 0.72f, -0.08f); }, 0.2f, 0.2f, Size: Icon.Large),
        new("gifts/daily/gift_thunder", (p, ref c) => { c.Put(p, Magic.Spark, V(-0.42f, 0.14f, -0.3f), 0.68f, 0.12f); c.Put(p, Magic.Spark, V(0.36f, -0.14f, 0.2f), 0.74f, -0.08f); }, 0.15f, 0.2f, Size: Icon.Large),
        new("gifts/daily/gift_fourteen", (p, ref c) => { Chest(p - V(0, 0.16f), ref c); c.Put(p, Magic.Spark, V(-0.5f, -0.42f, 0.8f), 0.5f, 0.1f); c.Put(p, Magic.Spark, V(0.5f, -0.42f, 0.8f), 0.5f, -0.1f); }, 0.2f, 0.3f, Size: Icon.Large),
        new("containers/icon_chamber_storage_preview", (p, ref c) => Chamber(p, ref c, Chest, 0.44f), 0.15f, 0.2f, Size: Icon.Large),
        new("containers/icon_chamber_paintings_preview", (p, ref c) => Chamber(p, ref c, Marks.Hand, 0.5f), 0.15f, 0.2f, Size: Icon.Large),
        new("containers/icon_chamber_highscores_preview", (p, ref c) => Chamber(p, ref c, Marks.Trophy, 0.46f), 0.15f, 0.2f, Size: Icon.Large),
        new("containers/icon_chamber_events_preview", (p, ref c) => Chamber(p, ref c, Marks.Drum, 0.44f), 0.15f, 0.2f, Size: Icon.Large),
    ];

    /// <summary>
    /// Pairs an extra name with the icon it stands for, so that nothing is drawn twice. The gifts
    /// seven, thunder and fourteen are missing here because All draws them.
    /// </summary>
    public IEnumerable<(string Name, string Of)> Aliases
    {
        get
        {
            // One entry holds the alias and the skill with a single space between: "harvest_food
            // gatherer" becomes skills/harvest_food for skills/skill_gatherer. An entry without a
            // space would throw at pair[1].
            string[] skills = ["harvest_food gatherer", "harvest_material digger", "produce crafter", "construct builder", "wisdom_science thinker", "wisdom_religion dreamer", "farming_crops farmer", "farming_stocks herder", "hunting_weapons hunter"];
            foreach (var pair in skills.Select(s => s.Split(' '))) yield return ($"skills/{pair[0]}", $"skills/skill_{pair[1]}");
            yield return ("icon_farming_animals", "skills/skill_herder");
            (string, string)[] gifts =
            [
                ("berries", "berries"), ("sticks", "wood"), ("crystal", "currency_premium"), ("stones", "stone"), ("nuts", "hazelnut"), ("peas", "seed_peas"), ("shards", "premium_shard"),
                ("mushrooms", "mushroom"), ("spark", "potion_spark"), ("rope", "rope"), ("honey", "honey"),
            ];
            // The left word names the gift, the right one the product: gift_sticks shows
            // icon_product_wood.
            foreach (var (gift, product) in gifts) yield return ("gifts/daily/gift_" + gift, "products/icon_product_" + product);
        }
    }

    private static Icon Skill(string name, Model picture, Tone tone) => new("skills/" + name, (p, ref c) =>
    {
        var r = new Vector2(p.X, p.Y).Length();
        // A round plate with a rim. The mix weight goes from 0 at radius 0.78 to 1 at 0.83, which
        // gives a narrow edge to the rim. Inside 0.78 the colour is shaded by height, from a
        // factor of 0.59 at y -0.7 to 1.01 at 0.7.
        c.Add(Slab(r - 0.96f, p.Z + 0.2f, 0.14f, 0.1f), Mix(tone.Mid, tone.Low, (r - 0.78f) * 20) * (r < 0.78f ? 0.8f + 0.3f * p.Y : 1), 0, 0.2f);
        // The plate's face is at z -0.06, so the picture is set forward to stand out of it.
        c.Put(p, picture, V(0, 0, 0.24f), 0.7f);
    }, 0.1f, 0.08f);

    private static Icon Boost(string name, Model picture) => new("boosts/" + name, (p, ref c) =>
    {
        c.Put(p, picture, V(-0.14f, 0.1f), 0.86f);
        // The arrow sits low at the right and well forward, so that the picture doesn't cover it.
        // The lambda is there to fix its colours.
        c.Put(p, (q, ref k) => Marks.Arrow(q, ref k, Lime, Paint.Leaf), V(0.56f, -0.44f, 0.66f), 0.48f);
    });

    /// <summary>A building and as many stars as it has stages.</summary>
    private static Icon Stage(int stage) => new($"upgrades/upgrade_building_{stage}", (p, ref c) =>
    {
        c.Put(p, Hut, V(0, 0.2f, -0.1f), 0.82f);
        // Counts to stage inclusive, so stage 0 has one star and stage 4 has five.
        for (var i = 0; i <= stage; i++)
        {
            // Centres the row on x 0: stage 3 gives -0.54, -0.18, 0.18 and 0.54. From stage 3 on,
            // spacing and stars shrink to fit.
            var x = (i - stage * 0.5f) * (stage > 2 ? 0.36f : 0.46f);
            // The square of x lifts the outer stars and sets them back, in an arc round the hut;
            // at x 0.72 that is 0.07 up and 0.1 back.
            c.Put(p, Marks.Star, V(x, -0.66f + 0.14f * x * x, 0.7f - 0.2f * x * x), stage > 2 ? 0.25f : 0.31f, -x * 0.3f);
        }
    }, 0.1f, 0.15f);

    private static void Pick(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.62f);
        Handle(q, ref c, -0.98f, 0.7f, 0.14f, 0.12f);
        // The left tip of the head, close to what the curve below gives at x -0.82, so the first
        // piece joins on smoothly.
        var last = V(-0.82f, 0.24f);
        for (var i = 1; i <= 8; i++)
        {
            var x = -0.82f + i * 0.205f;
            // A parabola, highest at the handle: y is 0.6 at x 0 and 0.25 at the tips, reached
            // after eight steps of 0.205.
            var next = V(x, 0.6f - 0.52f * x * x);
            var thick = 0.19f - 0.17f * Math.Abs(x);
            // A piece starts with the thickness its neighbour ended with, so the head tapers
            // without steps, from 0.19 in the middle to 0.05 at the tips. This needs last to be
            // moved on only after the piece is added.
            c.Add(Stick(q, last, next, Math.Max(0.03f, 0.19f - 0.17f * Math.Abs(last.X)), Math.Max(0.03f, thick)), Paint.Bone, 0.02f, 0.4f);
            last = next;
        }
        Lashing(q, ref c, V(0, 0.56f), 0.2f, 0.14f, Red);
    }

    /// <summary>
    /// Serves as a skill picture, a boost picture and the building in the five stages, so its
    /// proportions affect all of them.
    /// </summary>
    public static void Hut(Vector3 p, ref Clay c)
    {
        c.Add(Solid.Log(p, V(0, -0.8f), V(0, -0.1f), 0.62f, 0.08f), Mix(Paint.Wood, WoodLight, MathF.Abs(MathF.Sin(MathF.Atan2(p.Z, p.X) * 9))), 0, 0.08f);
        // Ridges of straw run round the roof, 34 of them; a whole number closes the pattern where
        // the angle wraps. steps is a sawtooth over height that repeats every 0.31 and makes the
        // layers of thatch; adding 9 keeps the remainder positive down to y -2.8.
        float a = MathF.Atan2(p.Z, p.X), straw = MathF.Sin(a * 34), steps = 0.05f * MathF.Abs((p.Y * 3.2f + 9) % 1 - 0.2f);
        // Both reliefs are subtracted from the cone after scaling, so they add at most about 0.05
        // of thickness.
        c.Add(Cone(p, V(0, -0.2f), 1.06f, 0.98f, 0.1f, 0.05f) * 0.85f - straw * 0.01f - steps, Mix(Straw, Orange, 0.15f + straw * 0.12f), 0.02f, 0.05f);
        c.Add(Stick(p, V(0, 0.78f), V(0.12f, 1.02f), 0.05f, 0.04f), Paint.Wood, 0.02f);
        c.Add(Stick(p, V(0, 0.78f), V(-0.12f, 1.02f), 0.05f, 0.04f), Paint.Wood, 0.02f);
        var d = TurnY(p, -0.2f);
        c.Add(Egg(d, V(0, -0.62f, 0.58f), V(0.24f, 0.4f, 0.1f)), Ink);
    }

    private static void Thought(Vector3 p, ref Clay c)
    {
        // A cloud with a spiral in it, and the small ones that lead there.
        var d = Ball(p, V(0, 0.2f), 0.46f);
        // Steps of 0.785, an eighth of a circle, set eight balls round the middle one. Math.Min
        // joins them, so the cloud is added as one body of one colour.
        for (var i = 0; i < 8; i++) d = Math.Min(d, Ball(p, V(MathF.Cos(i * 0.785f) * 0.52f, 0.2f + MathF.Sin(i * 0.785f) * 0.36f), 0.32f));
        c.Add(d, Mix(Ice, White, 0.7f), 0, 0.15f);
        c.Add(Ball(p, V(-0.44f, -0.6f, 0.1f), 0.17f), White, 0, 0.15f);
        c.Add(Ball(p, V(-0.66f, -0.88f, 0.1f), 0.1f), White, 0, 0.15f);
        // turn grows by 1 for every 0.19 of radius and falls by 1 over a full circle, which makes
        // a spiral. Where the angle jumps from pi to -pi, turn changes by exactly 1, and the
        // rounding below hides it. At angle 0 the line crosses radius 0.095, 0.285 and 0.475.
        float a = MathF.Atan2(p.Y - 0.2f, p.X), r = new Vector2(p.X, p.Y - 0.2f).Length(), turn = r / 0.19f - (a + MathF.PI) / MathF.Tau;
        // Paints within 0.27 of a whole turn, a line about 0.1 wide, and only on the front half,
        // inside radius 0.5.
        if (p.Z > 0 && r < 0.5f) c.Paint((Math.Abs(turn - MathF.Round(turn)) - 0.27f) * 0.19f, Sky * 0.8f, 0.02f);
    }

    private static void Campfire(Vector3 p, ref Clay c)
    {
        for (var i = 0; i < 9; i++)
        {
            var (s, o) = MathF.SinCos(i * MathF.Tau / 9);
            // % and * rank equally and run left to right, so the mix weights are 0, 0.4 and 0.8 in
            // turn.
            c.Add(Egg(p, V(s * 0.8f, -0.68f, o * 0.8f), V(0.26f, 0.2f, 0.24f)), Mix(Stone, StoneLight, i % 3 * 0.4f), 0, 0.1f);
        }
        for (var i = 0; i < 3; i++)
        {
            // 2.1 radians is about a third of a circle. The upper ends pass the middle by 0.1, so
            // the three logs cross and lean on one another.
            var (s, o) = MathF.SinCos(i * 2.1f + 0.4f);
            Log(p, ref c, V(s * 0.62f, -0.66f, o * 0.62f), V(-s * 0.1f, -0.2f, -o * 0.1f), 0.12f, Paint.Wood, Hide);
        }
        c.Put(p, Flame, V(0, 0.02f), 0.92f);
    }

    private static void Rainbow(Vector3 p, ref Clay c)
    {
        // The bows are centred on y -0.5, where the test below also cuts them off, leaving upper
        // halves.
        var r = new Vector2(p.X, p.Y + 0.5f).Length();
        Vector3[] bands = [Violet, Sky, Paint.Leaf, Yellow, Orange, Red];
        if (p.Y > -0.5f)
            for (var i = 0; i < 6; i++)
            {
                // Radii run from 0.45 to 0.975, violet innermost. The tubes are 0.15 thick but
                // only 0.105 apart, so the bands overlap without gaps.
                var q = r - 0.45f - i * 0.105f;
                c.Add(MathF.Sqrt(q * q + p.Z * p.Z) - 0.075f, bands[i], 0, 0.4f);
            }
        // Clouds at both feet, spread from x 0.46 to 0.97 to cover the cut ends of all six bands.
        foreach (var s in new[] { -1f, 1f })
            for (var i = 0; i < 4; i++) c.Add(Ball(p, V(s * (0.46f + i * 0.17f), -0.56f + 0.12f * (i & 1), 0.1f), 0.24f), White, 0.02f, 0.1f);
    }

    private static void Dolmen(Vector3 p, ref Clay c)
    {
        // The ref Clay is passed in since a local function can't capture it. Noise and colour use
        // p rather than the turned point, so they run on from stone to stone.
        void Block(ref Clay c, Vector3 at, Vector3 half, float turn) =>
            c.Add(Box(TurnZ(p - at, turn), Vector3.Zero, half, 0.13f) * 0.9f - 0.05f * Noise(p * 3.4f), Mix(Stone, StoneLight, p.Y * 0.5f + 0.5f), 0, 0.08f);
        Block(ref c, V(-0.5f, -0.26f), V(0.23f, 0.66f, 0.26f), 0.05f);
        Block(ref c, V(0.5f, -0.26f), V(0.23f, 0.66f, 0.26f), -0.04f);
        // The uprights reach y 0.4 and this stone begins at 0.36, so it rests on them with no gap.
        Block(ref c, V(0, 0.56f), V(0.92f, 0.2f, 0.34f), 0.05f);
        c.Add(Egg(p, V(0, -0.92f), V(1.06f, 0.12f, 0.7f)), Paint.Leaf, 0.04f, 0.05f);
        c.Put(p, Marks.Star, V(0, -0.16f, 0.02f), 0.34f);
    }

    private static void Stars(Vector3 p, ref Clay c)
    {
        c.Add(Slab(new Vector2(p.X, p.Y).Length() - 0.94f, p.Z + 0.2f, 0.12f, 0.1f), Mix(Navy * 0.7f, Mix(Navy, Violet, 0.4f), p.Y * 0.5f + 0.5f), 0, 0.2f);
        Vector3[] at = [V(-0.56f, 0.28f), V(-0.16f, 0.46f), V(0.12f, 0.1f), V(0.56f, 0.16f), V(0.36f, -0.46f), V(-0.14f, -0.3f)];
        for (var i = 0; i < at.Length; i++)
        {
            // Links a star to the one before it, so the order of the positions draws the
            // constellation; the first has nothing to link to.
            if (i > 0) c.Add(Stick(p, at[i - 1], at[i], 0.025f, 0.025f), Ice, 0, 0.2f, 0.5f);
            c.Put(p, Marks.Star, at[i] + V(0, 0, 0.04f), i is 1 or 3 ? 0.24f : 0.17f);
        }
    }

    private static void Smelter(Vector3 p, ref Clay c)
    {
        // Brickwork: rows are 0.2 high, and row * 0.5 shifts each by half a brick. gap is small
        // near an upright joint, or 0 within 0.06 of a row's edge, measured in rows.
        float row = MathF.Floor((p.Y + 2) * 5), a = MathF.Atan2(p.Z, p.X) * 2.6f + row * 0.5f, gap = Math.Min(Math.Abs(a - MathF.Round(a)) * 0.3f, Math.Abs((p.Y + 2) * 5 - row - 0.5f) > 0.44f ? 0 : 1);
        // Adding 0.02 where gap is below 0.03 sinks the joints into the wall, and the same test
        // gives them their dark colour.
        c.Add(Turned(p, [new(0.74f, -0.86f), new(0.7f, -0.3f), new(0.36f, 0.36f), new(0.36f, 0.66f), new(0.22f, 0.66f)], 0.06f) + (gap < 0.03f ? 0.02f : 0), gap < 0.03f ? Paint.Bark : Mix(Rust, Coral, 0.3f), 0, 0.06f);
        c.Add(Egg(p, V(0, -0.56f, 0.66f), V(0.3f, 0.3f, 0.1f)), Mix(Orange, Pale, 0.5f - (p.Y + 0.56f)), 0.01f, 0, 0.9f);
        // Starts at the glowing mouth and runs down and forward, widening, as the melt pours out.
        c.Add(Stick(p, V(0, -0.72f, 0.7f), V(0.3f, -0.84f, 0.98f), 0.1f, 0.13f), Mix(Orange, Yellow, 0.4f), 0.03f, 0, 0.8f);
        c.Put(p, Flame, V(0, 0.86f), 0.36f);
    }

    private static void Crystals(Vector3 p, ref Clay c, int count)
    {
        // Centres the row on x 0: four gems stand at ±0.135 and ±0.405, while two are larger and
        // stand at ±0.25. Odd ones are 0.13 higher. Callers shift p to place the heap; a count of
        // 0 adds nothing.
        for (var i = 0; i < count; i++) c.Put(p, Magic.Gem, V((i - (count - 1) * 0.5f) * (count > 2 ? 0.27f : 0.5f), 0.1f + 0.13f * (i & 1), 0.16f * MathF.Cos(i * 2.6f)), count > 2 ? 0.32f : 0.36f, (i - 1.5f) * 0.2f);
    }

    private static void Chest(Vector3 p, ref Clay c)
    {
        var grain = Noise(V(p.X * 3, p.Y * 14, p.Z * 3));
        c.Add(Box(p, V(0, -0.42f), V(0.8f, 0.38f, 0.54f), 0.06f) - grain * 0.015f, Mix(WoodLight, Paint.Wood, grain), 0, 0.1f);
        // A dark block just above the body's top edge, which reads as the open inside.
        c.Add(Box(p, V(0, -0.02f, 0), V(0.7f, 0.08f, 0.46f), 0.04f), Paint.Bark);
        // The shift puts the origin at the back edge before turning, so the lid swings there as on
        // a hinge.
        var lid = TurnX(p - V(0, 0.06f, -0.52f), 0.72f);
        // A whole log along X, of which -lid.Y keeps the upper half: a rounded lid with a flat
        // underside.
        c.Add(Math.Max(Solid.Log(lid, V(-0.82f, 0.02f, 0.5f), V(0.82f, 0.02f, 0.5f), 0.52f, 0.05f), -lid.Y) * 0.9f, Mix(WoodLight, Paint.Wood, Noise(V(lid.X * 3, lid.Y * 12, lid.Z * 12))), 0, 0.1f);
        // Straps are cut from a box slightly larger than the body, so they stand out from it.
        foreach (var x in new[] { -0.5f, 0.5f }) c.Add(Math.Max(Math.Abs(p.X - x) - 0.07f, Box(p, V(0, -0.42f), V(0.85f, 0.41f, 0.58f), 0.06f)), Mix(Orange, Yellow, 0.4f), 0.01f, 0.7f);
        c.Add(Box(p, V(0, -0.22f, 0.56f), V(0.13f, 0.15f, 0.06f), 0.04f), Mix(Orange, Yellow, 0.5f), 0.01f, 0.7f);
        Crystals(p - V(0, 0.1f, 0.1f), ref c, 4);
    }

    private static void Sled(Vector3 p, ref Clay c)
    {
        foreach (var z in new[] { -0.42f, 0.42f })
        {
            c.Add(Stick(p, V(-0.9f, -0.76f, z), V(0.62f, -0.76f, z), 0.075f, 0.075f), WoodLight, 0, 0.1f);
            c.Add(Stick(p, V(0.62f, -0.76f, z), V(0.94f, -0.44f, z), 0.075f, 0.07f), WoodLight, 0.03f, 0.1f);
            foreach (var x in new[] { -0.6f, 0.4f }) c.Add(Stick(p, V(x, -0.76f, z), V(x, -0.44f, z), 0.06f, 0.06f), Paint.Wood, 0.01f);
        }
        // Its underside is at -0.47, below the tops of the posts at -0.44, so the two join.
        c.Add(Box(p, V(-0.08f, -0.4f), V(0.84f, 0.07f, 0.56f), 0.04f), Mix(WoodLight, Paint.Wood, MathF.Abs(MathF.Sin(p.Z * 9))), 0.01f, 0.1f);
        // A heap in layers: five gems on the deck, two above them and one on top.
        Vector3[] at = [V(-0.5f, -0.1f, 0.18f), V(0.02f, -0.1f, 0.26f), V(0.46f, -0.12f, 0.1f), V(-0.3f, -0.1f, -0.26f), V(0.24f, -0.1f, -0.26f), V(-0.22f, 0.26f, 0.04f), V(0.26f, 0.24f, 0.04f), V(0.02f, 0.58f, 0)];
        // Turns go -0.25, 0, 0.25 and repeat, so neighbours don't look alike.
        for (var i = 0; i < at.Length; i++) c.Put(p, Magic.Gem, at[i], 0.36f, (i % 3 - 1) * 0.25f);
    }

    /// <summary>A niche in the rock with something in it.</summary>
    private static void Chamber(Vector3 p, ref Clay c, Model inside, float size)
    {
        var bump = Noise(p * 2.8f);
        c.Add(Box(p, V(0, 0, -0.1f), V(0.94f, 0.88f, 0.4f), 0.3f) * 0.9f - 0.08f * bump, Mix(Stone * 0.85f, StoneLight, p.Y * 0.4f + 0.5f + bump * 0.3f), 0, 0.08f);
        // Hollows an egg out of the rock but stops at y -0.6, where the egg would go on to -0.8,
        // to leave a flat floor. It must come before the content, or it would carve that as well.
        c.Cut(Math.Max(Egg(p, V(0, -0.1f, 0.42f), V(0.68f, 0.7f, 0.5f)), -p.Y - 0.6f), Mix(Paint.Bark, Rust, 0.5f + p.Y * 0.5f), 0.06f);
        c.Put(p, inside, V(0, -0.12f, 0.24f), size);
        // A torch at the right edge: the flame below is centred 0.16 above the top of this stick.
        c.Add(Stick(p, V(0.76f, -0.3f, 0.36f), V(0.76f, 0.06f, 0.44f), 0.06f, 0.08f), Paint.Wood, 0.01f);
        c.Put(p, Flame, V(0.76f, 0.22f, 0.44f), 0.22f);
    }
}
