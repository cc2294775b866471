/*
 * Grows ten kinds of crop, each as a bed with one part for every age. Models names a crop and
 * gives Bed the number of plants in a row and a method that sculpts one plant. Bed calls that
 * method for ages 1 to 3 and sets the plants out in two rows. The plant methods take the age and
 * the plant's number i, which they use to vary plants without chance, and they share small helpers
 * for sprouts, stakes and climbing leaves.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;
using static Tuppets.Content.Scenery.Trimmings;

namespace Tuppets.Content.Scenery;

/// <summary>What grows on one bed of a field, in two rows. Its three parts are its ages: sprouting, green and ripe.</summary>
public sealed class Crops : IModelFamily
{
    /// <summary>How far each row lies from the middle of its bed.</summary>
    public const float Row = 0.38f;

    /// <summary>
    /// The colour of sprouts and unripe parts, shared so that young crops look alike.
    /// </summary>
    private static readonly Vector3 Young = Mix(Palette.Oak, Palette.GrassSun, 0.55f);

    public IEnumerable<string> Sources => [Layers.Source, Trimmings.Source];

    /// <summary>
    /// The first number is plants in one row, so a bed holds twice as many: large crops such as
    /// pumpkin have four, emmer eight.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("crop-peas", () => Bed(3, Peas)),
        ("crop-carrot", () => Bed(3, Carrot)),
        ("crop-emmer", () => Bed(4, Emmer)),
        ("crop-flax", () => Bed(3, Flax)),
        ("crop-herbs", () => Bed(3, Herbs)),
        ("crop-woad", () => Bed(3, Woad)),
        ("crop-onion", () => Bed(3, Onion)),
        ("crop-sunflower", () => Bed(2, Sunflower)),
        ("crop-pumpkin", () => Bed(2, Pumpkin)),
        ("crop-grapes", () => Bed(2, Grapes)),
    ];

    public BakedSculpt Bake(Sculpt sculpt) => Layers.BakeApart(sculpt);

    /// <summary>
    /// The plant function is called with the age first and the plant's number second. Both are
    /// whole numbers, so swapping them would compile and go wrong quietly.
    /// </summary>
    private static Sculpt Bed(int inRow, Func<int, int, Sculpt> plant)
    {
        var bed = new Sculpt();
        // The ages become parts level1 to level3. These names are built here from the number, so
        // changing the list changes the names.
        foreach (var age in new[] { 1, 2, 3 })
        {
            // Plants are spread evenly over a width of 1.5: three in a row stand at -.5, 0 and .5.
            // The first inRow plants form the row at -Row and the rest the other. Turn and size
            // depend on i and not on age, so a plant keeps its stance as it grows.
            bed.AddPart("level" + age, Many(inRow * 2, i => new Sculpt()
                .Add(plant(age, i), V((((i % inRow) + 0.5f) * 1.5f / inRow) - 0.75f, 0.07f, i < inRow ? -Row : Row), 0.5f * (Noise.Value(i, 3) - 0.5f), 0.92f + (0.16f * Noise.Value(i, 7)))));
        }
        return bed;
    }

    /// <summary>
    /// Two leaves point to opposite sides, and the sine of i turns each pair a little differently.
    /// </summary>
    private static Sculpt Sprout(Vector3 colour, int i) => Pair(side => Leaf(0.27f, 0.24f, colour * 1.1f, 0.6f).Turn((side * 1.45f) + (0.3f * MathF.Sin(i))).Move(0, 0.04f, 0));

    /// <summary>
    /// The foot starts .1 below the plant's base so that no gap shows above the soil.
    /// </summary>
    private static Sculpt Stake(float height) => Pole(V(0, -0.1f, 0), V(0, height, 0), 0.035f, Palette.WoodCut, 3);

    /// <summary>Leaves that wind up a stalk.</summary>
    private static Sculpt Climber(int leaves, float height, float size, Vector3 colour, int seed) =>
        Many(leaves, k => Leaf(size, size * 0.85f, colour, 0.15f).Turn((k * 2.4f) + seed).Move(0, height * (k + 1) / leaves, 0));

    /// <summary>
    /// Age 3 falls to the last arm, here and in the crops below. The ripe pods hang in a row of
    /// three with the middle one higher, at .76 instead of .42.
    /// </summary>
    private static Sculpt Peas(int age, int i) => age switch
    {
        1 => Stake(0.55f).Add(Sprout(Young, i)),
        2 => Stake(0.8f).Add(Climber(7, 0.55f, 0.26f, Fresh, i)).Add(Bloom(0.085f, Palette.White, Palette.Pink).Lean(0.7f, 0), V(0.06f, 0.56f, 0.14f)),
        _ => Stake(1.05f).Add(Climber(9, 0.9f, 0.3f, Lush, i)).Add(Many(3, k => Bead(0.16f, 0.46f, Mix(Young, Palette.Glow, 0.25f), Finish.Blade).Paint((p, c) => p.X > 0.02f ? Fresh : c).Lean(-0.5f, (k - 1) * 0.5f).Move((k - 1) * 0.15f, k == 1 ? 0.76f : 0.42f, 0.25f))),
    };

    /// <summary>
    /// The ripe root stands partly out of the ground, from -.06 to .33, with its leaves set on top
    /// at .3.
    /// </summary>
    private static Sculpt Carrot(int age, int i) => age switch
    {
        1 => Rosette(3, 0.3f, 0.15f, Young, 0.6f, i),
        2 => Rosette(5, 0.42f, 0.15f, Fresh, 0.8f, i),
        _ => Lathe([(0.08f, -0.06f), (0.16f, 0.24f), (0.11f, 0.32f), (0, 0.33f)], 6, Palette.Flame, 70, finish: Finish.Blade).Paint((p, c) => Mix(c, Palette.Ochre, 0.45f + (p.X * 2) - p.Y))
            .Add(Rosette(4, 0.42f, 0.18f, Palette.Oak, 1, i).Lean(-0.35f, 0), V(0, 0.3f, -0.03f)),
    };

    /// <summary>
    /// An ear is raised to the top of the straw first, then leaned and turned. The lean thus swings
    /// it out from the foot, and the turns of 1.6 fan the four ears round the plant.
    /// </summary>
    private static Sculpt Emmer(int age, int i) => age switch
    {
        1 => Tuft(i, Young, 0.26f, 4),
        2 => Tuft(i, Fresh, 0.62f, 8),
        _ => Tuft(i, Palette.Straw, 0.66f, 5).Paint((p, _) => Mix(Palette.Wood, Palette.StrawSun, p.Y * 1.6f)).Add(Many(4, k =>
            Bead(0.15f, 0.4f, Palette.Glow, Finish.Blade).Paint((p, c) => p.Y < 0 || p.X > 0.02f ? Mix(Palette.Straw, Palette.Flame, 0.3f) : c).Move(0, 0.68f + (0.06f * k), 0).Lean(0.24f, 0).Turn((k * 1.6f) + i))),
    };

    /// <summary>
    /// The blossoms alternate between two blues, with .2 and .35 of mist in them.
    /// </summary>
    private static Sculpt Flax(int age, int i) => age switch
    {
        1 => Tuft(i, Tones.Willow, 0.24f, 5),
        2 => Tuft(i, Tones.Willow, 0.55f, 9),
        _ => Tuft(i, Tones.Willow, 0.7f, 7).Add(Many(4, k => Bloom(0.15f, Mix(Palette.Sky, Palette.Mist, 0.2f + (0.15f * (k % 2))), Palette.White).Lean(0.4f, 0).At(Round((k * 1.6f) + i, 0.19f, 0.58f + (0.06f * k))))),
    };

    /// <summary>
    /// Even plants bear violet spikes and odd ones white blossoms. With three in a row the two
    /// kinds alternate along the rows and face each other across them.
    /// </summary>
    private static Sculpt Herbs(int age, int i)
    {
        var green = i % 2 == 0 ? Tones.Willow : Palette.Oak;
        if (age == 1)
            return Sprout(green, i);
        var herb = Rosette(6, 0.22f + (0.04f * age), 0.2f, green * 0.9f, 0.3f, i).Add(Rosette(4, 0.26f, 0.17f, green, 0.5f, i + 1), V(0, 0.1f, 0));
        return age == 2 ? herb : herb.Add(Many(3, k => i % 2 == 0
            ? Bead(0.15f, 0.44f, Palette.Violet, Finish.Blade).Paint((p, c) => Mix(c * 0.8f, Mix(c, Palette.White, 0.35f), 0.5f + (p.Y * 2))).Move(0, 0.42f, 0).Lean(0.3f, 0).Turn(k * 2.1f)
            : Bloom(0.12f, Palette.White).Lean(0.4f, 0).At(Round(k * 2.1f, 0.13f, 0.32f + (0.04f * k)))));
    }

    /// <summary>The blue is in the leaves; the blossoms are yellow.</summary>
    private static Sculpt Woad(int age, int i)
    {
        // The leaves turn bluer with age, as the share of blue goes from .28 to .56 and then .84.
        var blue = Mix(Tones.Willow, Mix(Palette.WaterDeep, Palette.Sky, 0.5f), 0.28f * age);
        if (age == 1)
            return Sprout(blue, i);
        var woad = Rosette(7, 0.2f + (0.07f * age), 0.2f, blue, 0.4f, i).Add(Rosette(3, 0.14f * age, 0.17f, blue * 1.1f, 0.95f, i));
        return age == 2 ? woad : woad.Add(Stalk(default, V(0, 0.7f, 0), Tones.Willow)).Add(Many(3, k => Bead(0.15f, 0.12f, Palette.Glow, Finish.Blade).At(Round(k * 2.1f, 0.08f, 0.6f + (0.04f * k)))));
    }

    private static Sculpt Onion(int age, int i)
    {
        // Ages 1 and 2 both get three leaves, as the lower limit holds the first at 3, and age 3
        // gets four.
        var leeks = Rosette(Math.Max(3, age + 1), 0.22f + (0.11f * age), 0.1f, age == 1 ? Young : Palette.Oak, 1.15f, i);
        if (age == 1)
            return leeks;
        var skin = age == 2 ? Palette.Bone : i % 2 == 0 ? Palette.StrawSun : Mix(Palette.Violet, Palette.Ochre, 0.4f);
        var size = age == 2 ? 0.45f : 1;
        // The bulb is scaled before the leaves are added, so at age 2 it shrinks to .45 while the
        // leaves keep their size. Their height is multiplied by the same size to keep them on the
        // bulb's neck.
        return Lathe([(0.1f, -0.03f), (0.22f, 0.1f), (0.18f, 0.24f), (0.03f, 0.38f)], 7, skin, 70, finish: Finish.Leaf).Mottle(0.07f, i).Scale(size, size, size).Add(leeks, V(0, 0.33f * size, 0));
    }

    private static Sculpt Sunflower(int age, int i)
    {
        if (age == 1)
            return Sprout(Young, i).Scale(1.3f, 1.3f, 1.3f);
        // Ripe plants stand 1.2 or 1.35 tall by turns, and the leaves climb three quarters of the
        // stalk.
        var tall = age == 2 ? 0.7f : 1.2f + (0.15f * (i % 2));
        var plant = Pole(V(0, -0.1f, 0), V(0, tall, 0), 0.045f, Palette.Oak, 4).Add(Climber(5, tall * 0.75f, 0.38f, age == 2 ? Fresh : Lush, i));
        // Each petal is painted before it is turned, so its shading from flame to glow turns with
        // it. The finished head is leaned as a whole and only then set on the stalk.
        return age == 2
            ? plant.Add(Bloom(0.14f, Young, Palette.Glow, 7).Lean(0.5f, 0), V(0, tall, 0.03f))
            : plant.Add(Many(12, k => Leaf(0.42f, 0.17f, Palette.Glow, 0.1f).Paint((p, _) => Mix(Palette.Flame, Palette.Glow, p.Z * 3.6f)).Turn(k * Tau / 12)).Add(Lathe([(0.19f, 0.05f), (0, 0.11f)], 8, Palette.Bark)).Lean(0.85f, 0), V(0, tall, 0.07f));
    }

    private static Sculpt Pumpkin(int age, int i)
    {
        if (age == 1)
            return Sprout(Young, i).Scale(1.4f, 1.2f, 1.4f);
        var leaves = Rosette(5, 0.46f, 0.38f, age == 2 ? Fresh : Lush, 0.2f, i);
        // Of the four plants, 0 and 3 bear the larger gourd, which puts one in each row at
        // opposite ends of the bed.
        return age == 2
            ? leaves.Add(Fruit(0.14f, Young), V(0.08f, 0.17f, 0.12f)).Add(Bloom(0.12f, Palette.Glow, Palette.Flame), V(-0.18f, 0.22f, -0.05f))
            : leaves.Add(Gourd(i % 3 == 0 ? 0.37f : 0.3f));
    }

    private static Sculpt Grapes(int age, int i)
    {
        // Stake and crossbar are there from the first age, and later leaves are added to this same
        // sculpt.
        var vine = Stake(1.05f).Add(Pole(V(-0.42f, 0.9f, 0), V(0.42f, 0.9f, 0), 0.03f, Palette.WoodCut, 3, 1));
        if (age == 1)
            return vine.Add(Climber(3, 0.3f, 0.22f, Young, i));
        vine.Add(Climber(4, 0.7f, 0.25f, Fresh, i)).Add(Pair(side => Rosette(4, 0.2f + (0.03f * age), 0.27f, age == 2 ? Young : Fresh, 0.1f, i).Move(side * 0.2f, 0.95f, -0.04f)));
        // The berries form a triangle that points down: three at the top, two between them at -.11
        // and one at -.22. Each lower row also comes a little further forward.
        var bunch = Many(6, k => Bead(0.2f, 0.2f, Palette.Violet * (k % 2 == 0 ? 0.95f : 0.72f), Finish.Blade).Paint((p, c) => p.Y > 0.05f ? Mix(c, Palette.White, 0.3f) : c)
            .At(k < 3 ? V((k - 1) * 0.13f, 0, 0) : k < 5 ? V((k - 3.5f) * 0.13f, -0.11f, 0.05f) : V(0, -0.22f, 0.09f)));
        // Age 2 shows leaves alone, and the bunch is hung under the crossbar only when ripe.
        return age == 2 ? vine : vine.Add(bunch, V(0.1f, 0.76f, 0.26f), 0, 1.15f);
    }
}
