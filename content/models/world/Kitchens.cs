/*
 * Models four workplaces that grow by stages. Staged calls each builder with a stage number, and
 * the builder adds or swaps pieces by comparing that number. A builder first makes the main
 * building around the origin and moves it back, then puts smaller things on the ground around it,
 * and ends by marking spots for villagers. The order matters, because Move shifts everything added
 * so far and nothing that comes later. Stove serves the kitchen, and Sleeper serves the bakery
 * twice.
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

/// <summary>Where something is grown, cooked, smoked or baked.</summary>
public sealed class Kitchens : IModelFamily
{
    public IEnumerable<string> Sources => [Folder];

    /// <summary>
    /// The number is the highest stage the builder tests for: 3 in Kitchen and 2 in the others,
    /// with 0 as the plain beginning. A new stage needs a change here and in the builder.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
        [.. Staged("garden-hut", 2, GardenHut), .. Staged("kitchen", 3, Kitchen), .. Staged("smokehouse", 2, Smokehouse), .. Staged("bakery", 2, Bakery)];

    /// <summary>
    /// Made one unit long, pointing down from its leaves at the origin, and then scaled. That lets
    /// it hang from a line or stand in soil by placing its top.
    /// </summary>
    private static Sculpt Carrot(float length) => Lathe([(0, -1), (0.2f, -0.15f), (0, 0)], 5, Palette.Flame, 70).Add(Tuft(1, Palette.Oak, 0.45f, 3)).Scale(length, length, length);

    /// <summary>
    /// The rake stands on its handle with the teeth upward. Its four teeth are centred: -0.255,
    /// -0.085, 0.085 and 0.255.
    /// </summary>
    private static Sculpt Rake() => Pole(V(0, 0, 0), V(0, 1.7f, 0), 0.05f, Palette.WoodCut).Add(Pole(V(-0.3f, 1.7f, 0), V(0.3f, 1.7f, 0), 0.06f, Beam, 4, 1))
        .Add(Many(4, i => Pole(V(i * 0.17f - 0.255f, 1.7f, 0), V(i * 0.17f - 0.255f, 1.98f, 0.04f), 0.04f, Palette.Bone, 3)));

    /// <summary>A green lean-to with a flower on its roof. It gets a shelf for drying and a cellar for roots.</summary>
    private static Sculpt GardenHut(int stage)
    {
        var hut = Boards(1.9f, 1.9f, 1.9f).Move(0, 0, -0.5f).Add(Pair(x => Post(1.7f, 0.1f).Move(x * 0.92f, 0, 0.42f))).Add(Saddle(2.25f, 1.25f, 1.75f, 2.35f, Mix(Palette.Oak, Palette.GrassSun, 0.35f)));
        // Whole-number division picks the colours of the odd bags: 1 gives Gay[0] and 3 gives
        // Gay[1].
        hut.Add(Bench(1.6f, 0.55f, 0.6f).Add(Many(4, i => Bag(0.36f, i % 2 == 0 ? Plaster : Gay[i / 2]).Move(i * 0.36f - 0.54f, 0.6f, 0.05f))), V(0, 0, 0.5f));
        // The flower on the roof grows with the hut, from 0.55 to 0.77 and then 0.99.
        hut.Add(Bloom(0.55f + stage * 0.22f, 0.42f + stage * 0.12f, Palette.Glow, Palette.HideRed).Add(Pair(s => Bead(0.24f, 0.5f, Palette.Oak).Lean(0, s).Move(-s * 0.2f, 0.25f, 0))).Bend(0.1f), V(0, 2.2f, 0.15f));
        // Shifts the hut with its bench and flower. The rake and all that follows are placed in
        // ground coordinates, so anything meant to stand inside the hut has to be added before
        // this.
        hut.Move(-0.15f, 0, -0.85f).Add(Rake().Lean(-0.2f, -0.08f), V(0.98f, 0, 0.1f));
        // The soil is 0.24 high and the carrots' tops are at 0.3, so just their shoulders and
        // leaves show.
        hut.Put(Block(1.5f, 0.24f, 0.62f, 0.08f, Palette.Soil).Add(Many(4, i => i % 2 == 0 ? Carrot(0.55f).Move(i * 0.34f - 0.51f, 0.3f, 0) : Clump(0.38f, 0.32f, i, Tones.Birch, 10).Move(i * 0.34f - 0.51f, 0.24f, 0))), -0.15f, 1.12f);
        // The rack for drying takes the place of a bag. Its lower row uses Gay[5] and Gay[3], so
        // that list needs at least six colours.
        if (stage >= 1)
            hut.Put(Rack(0.62f, 1.9f).Add(Many(2, row => Line(V(-0.31f, 1.7f - row * 0.75f, 0.1f), V(0.31f, 1.7f - row * 0.75f, 0.1f), 2, i => row == 0 ? Carrot(0.6f) : Bead(0.26f, 0.5f, Gay[5 - i * 2]).Move(0, -0.25f, 0), 0.03f))), -1.6f, -0.35f, 0.2f);
        else
            hut.Put(Bag(0.6f, Buckskin), -1.55f, -0.5f);
        // The last stage puts a cellar mound where the water bowl stood, so the two are never
        // there together.
        if (stage == 2)
            hut.Put(Lathe([(0.55f, 0), (0.52f, 0.6f), (0.3f, 1.02f), (0, 1.12f)], 8, Moss, 60).Scale(1, 1, 1.4f).Add(Portal(0.55f, 0.72f, Boulder, 0.4f), V(0, 0, 0.62f)).Add(Carrot(1.1f).Lean(0, -0.3f), V(0.05f, 1.6f, 0)), 1.47f, -0.65f).Put(Hamper(0.27f, Palette.Flame), 1.7f, 1.2f);
        else
            hut.Put(Bowl(0.34f, 0.5f, Timber, Palette.Sky), 1.55f, -0.6f);
        // The first pair of numbers is where someone stands and the second a point to face, here
        // the planted bed for the first two spots.
        return hut.Spot("working", -1.35f, 0.85f, -0.3f, 1.1f).Spot("groundTake_idles", 1.05f, 0.8f, 0, 1.1f).Spot("groundCutting_idles", -0.15f, 0.35f, -0.15f, -1);
    }

    /// <summary>
    /// The five stones are set half a step round, which leaves an opening at the front for the
    /// flames. The steam starts 0.03 above the pot's rim, since both heights are worked out from
    /// the radius.
    /// </summary>
    private static Sculpt Stove(float radius, Vector3 pot, Vector3 soup) => Many(5, i => Cobble(0.26f, i).MoveTo(Round((i + 0.5f) * Tau / 5, radius, 0))).Add(Flames(0.5f), V(0, 0, radius * 0.75f))
        .Add(Bowl(radius, radius * 1.15f, pot, soup), V(0, 0.22f, 0)).Anchor("steam", V(0, 0.25f + radius * 1.15f, 0));

    /// <summary>Three fires before an open roof. They are joined by a soup pit, a big cauldron and an oven for feasts.</summary>
    private static Sculpt Kitchen(int stage)
    {
        var kitchen = Hat(1.4f, 2.05f, 3.15f, Mix(Palette.Flame, Palette.Glow, 0.1f), 0.3f, 3).Scale(1, 1, 0.62f).Add(Pair(x => Pair(z => Post(2.25f, 0.11f).Move(x * 0.98f, 0, z * 0.42f))));
        kitchen.Add(Ladle(1).Scale(1.9f, 1.5f, 1.9f).Lean(0, -0.5f), V(-0.1f, 2.8f, 0.1f)).Add(Line(V(-0.98f, 1.75f, 0.5f), V(0.98f, 1.75f, 0.5f), 5, i => i % 2 == 0 ? Bead(0.2f, 0.42f, Palette.Ochre).Move(0, -0.2f, 0) : Catch(0.55f, Palette.Sky), 0.1f));
        // The bench goes in before the move, so it lands under the roof at (-0.6, -0.9) instead of
        // at (0, 0.3).
        kitchen.Put(Bench(1.6f, 0.6f, 0.65f).Add(Hamper(0.22f, Palette.Ochre), V(-0.45f, 0.65f, 0)).Add(Blob(0.28f, 0.16f, 0.2f, Palette.Hide), V(0.35f, 0.77f, 0)), 0, 0.3f).Move(-0.6f, 0, -1.2f);
        kitchen.Put(Stove(0.38f, Brick, Palette.Glow), -1.42f, 0.4f).Put(Stove(0.38f, Brick, Palette.Pink), 1.42f, 0.4f);
        // From stage 2 the middle pot grows from 0.42 to 0.68. Its rim then lies at about 1 (0.22
        // + 0.68 * 1.15), which is where the leaves and the bone float.
        kitchen.Put(stage < 2 ? Stove(0.42f, Palette.StoneDeep, Palette.Flame) : Stove(0.68f, Palette.StoneDeep, Palette.Flame).Add(Litter(5, 0.4f, Palette.Oak), V(0, 1, 0)).Add(Bone(V(0.1f, 0.95f, 0), V(0.45f, 1.4f, -0.1f), 0.07f)), 0, 0.4f);
        kitchen.Add(Pair(s => Ladle(1.25f).Lean(-0.15f, -s * 0.15f).Move(s * 1.52f, 0.4f, 0.3f)));
        if (stage >= 1)
            kitchen.Put(Ring(8, 0.42f, 0.28f).Add(Lathe([(0.42f, 0.13f), (0, 0.15f)], 8, Tones.Birch)).Add(Litter(4, 0.25f, Palette.Flame, 0.08f), V(0, 0.14f, 0)).Anchor("steam", V(0, 0.2f, 0)).Scale(1.4f, 1, 0.85f), 0, 1.6f);
        // The kiln is raised by 0.55 together with its chimney, and the brick base is added
        // afterwards so that it stays on the ground. The base is 0.58 high, so the kiln sinks in
        // slightly and no gap shows. The hampers use Gay[1] and Gay[5], from s = -1 and 1.
        if (stage == 3)
            kitchen.Put(Kiln(0.75f, 1.35f, Plaster, Brick).Frieze(0.85f, 0.13f, 9, Palette.Ochre, Palette.Sky, 0.3f).Add(Chimney(1.2f, 2.2f, 0.24f, Brick)).Move(0, 0.55f, 0).Add(Brickwork(0.8f, 0.76f, 0.58f, 2, Brick)), 1.22f, -1.15f).Add(Pair(s => Hamper(0.27f, Gay[3 + 2 * (int)s]).Move(s * 1.7f, 0, 1.7f)));
        else
            kitchen.Put(Firewood(3, 0.8f), 1.35f, -1.2f).Put(Bag(0.65f, Plaster), 1.7f, -0.45f);
        // The two cooks face the outer stoves at (-1.42, 0.4) and (1.42, 0.4). Move a stove and
        // its spot must follow.
        return kitchen.Spot("cooking", -1.2f, 1.2f, -1.42f, 0.4f).Spot("cooking", 1.2f, 1.2f, 1.42f, 0.4f).Spot("groundCutting_idles", -0.95f, -0.3f, -0.7f, -1);
    }

    /// <summary>A narrow tower of bricks; the fish look out of the window. It gets a room for salt and a long chimney.</summary>
    private static Sculpt Smokehouse(int stage)
    {
        var tower = Brickwork(1.05f, 0.8f, 2.8f, 8, Brick).Add(Mouth(0.85f, Boulder), V(0, 0, 0.88f)).Add(Portal(0.8f, 0.75f, Palette.WoodCut, 0.4f, 0.08f), V(0, 1.55f, 0.82f)).Add(Block(1.05f, 0.1f, 0.4f, 0, Palette.WoodCut), V(0, 1.55f, 1.05f));
        // The two fish stand behind the sill at x = -0.2 and 0.2 and tilt by the same amount in
        // opposite directions.
        tower.Add(Many(2, i => Blob(0.21f, 0.36f, 0.17f, i == 0 ? Palette.Sky : Palette.Pink).Daub(OpenEyes(0.08f, 0.075f), V(0, 0.12f, 0), 0, 0.4f).Lean(0.15f, 0.25f - i * 0.5f).Move(i * 0.4f - 0.2f, 1.88f, 1.12f)));
        // The bend comes before the move, so that the tower curves about its own foot. Door,
        // window, fish and roof are already on it and bend along.
        tower.Add(Hat(1.05f, 2.75f, 3.5f, Palette.WaterDeep, 0.2f, 2)).Add(stage < 2 ? Chimney(3.2f, 3.75f, 0.24f, Brick) : Brickwork(0.36f, 0.27f, 1.3f, 4, Plaster).Add(Chimney(1.2f, 1.65f, 0.27f, Palette.Ochre)).Move(0, 3.2f, 0)).Bend(0.05f, 2).Move(-0.1f, 0, -0.8f);
        // At stage 2 the hanging fish change from Sky to Flame, as if smoked.
        tower.Put(Firewood(3, 0.8f), -1.5f, -0.6f).Put(Rack(1.1f, 1.3f).Add(Many(3, i => Catch(0.75f, stage == 2 ? Palette.Flame : Palette.Sky).Move(i * 0.33f - 0.33f, 1.26f, 0.1f))), -1.25f, 0.7f, 0.3f);
        if (stage >= 1)
            tower.Put(Lathe([(0.58f, 0), (0.62f, 0.6f), (0.55f, 1.25f)], 9, Palette.White, 60).Add(Hat(0.72f, 1.25f, 1.95f, Palette.WaterDeep, 0.15f, 2)).Add(Portal(0.5f, 0.8f, Palette.Sky, 0.3f, 0.07f), V(0, 0, 0.52f)), 1.3f, -0.35f);
        tower.Put(stage == 0 ? Hamper(0.36f, Palette.Sky) : Bowl(0.38f, 0.4f, Timber, Palette.White).Add(Lathe([(0.3f, 0.38f), (0, 0.7f)], 7, Palette.White)), 1.5f, 1.45f);
        return tower.Spot("groundTake_idles", 0.35f, 0.95f, -0.1f, 0).Spot("groundCutting_idles", -0.85f, 1.45f, -1.25f, 0.7f).Spot("groundTake_idles", 0.75f, 1.6f, 1.5f, 1.45f);
    }

    /// <summary>An oven like a dodo that has fallen asleep.</summary>
    private static Sculpt Sleeper()
    {
        // The face goes on while the head is at the origin. Sleeper then tilts it and sets it on
        // the kiln, so eyes, beak and crest move as one.
        var head = Ball(V(0.52f, 0.48f, 0.48f), 1, Loam, 70).Daub(Pair(s => Bow(0.22f, 0.07f, 0.055f, Palette.Dark).Move(s * 0.24f, 0, 0)), V(0, 0.06f, 0), 0, 0.5f)
            .Add(Tube([V(0, -0.08f, 0.35f), V(0, -0.1f, 0.7f), V(0, -0.25f, 0.92f), V(0, -0.45f, 0.9f)], [0.19f, 0.22f, 0.15f, 0.02f], 6, Palette.Glow, crease: 80)).Add(Sheaf(0.3f, 0.35f, Palette.Ochre, Palette.Flame), V(0, 0.42f, 0));
        return Kiln(1.08f, 1.6f, Loam, Brick).Add(head.Lean(0, 0.25f), V(-0.15f, 1.8f, 0.35f), -0.2f).Add(Pair(s => Blob(0.2f, 0.45f, 0.62f, Brick).Lean(0.4f, s * 0.3f).Move(s * 0.98f, 0.75f, 0.05f).Add(Blob(0.22f, 0.1f, 0.28f, Palette.Glow), V(s * 0.68f, 0.06f, 0.95f))));
    }

    /// <summary>The sleeping dodo and shelves of bread. It gets a trough for kneading, and then a chick.</summary>
    private static Sculpt Bakery(int stage)
    {
        static Sculpt Loaf() => Blob(0.23f, 0.15f, 0.17f, Mix(Palette.Straw, Palette.Flame, 0.35f));
        var bakery = Sleeper().Add(Chimney(1, 2.5f, 0.22f, Brick), V(0.5f, 0, -0.6f)).Move(-0.75f, 0, -0.85f);
        // Builds three steps, each reaching the ground: row 2 is 1.08 high and 0.72 further back
        // than row 0. A loaf's centre lies 0.11 above its step and its half height is 0.15, so it
        // sinks in by 0.04 and does not seem to float.
        bakery.Put(Many(3, row => Block(1.15f, 0.36f * (row + 1), 0.36f, 0, row % 2 == 0 ? Palette.WoodCut : Timber).Move(0, 0.18f * (row + 1), -row * 0.36f).Add(Many(3, i => Loaf().Move(i * 0.38f - 0.38f, 0.36f * row + 0.47f, -row * 0.36f)))), 1.25f, -0.3f);
        // Dough on a stump stands where the trough comes later, so the last spot has something to
        // face at every stage. The awning over the shelves arrives with the trough.
        if (stage == 0)
            bakery.Put(Stump(0.36f, 0.5f).Add(Blob(0.25f, 0.14f, 0.25f, Palette.Bone), V(0, 0.58f, 0)), 1.4f, 1.4f);
        else
            bakery.Put(Awning(1.4f, 1, 1.85f, Palette.Glow, Palette.White, 5), 1.22f, -1.35f).Put(Bowl(0.42f, 0.55f, Timber, Palette.Bone).Add(Blob(0.28f, 0.24f, 0.28f, Palette.White), V(0, 0.58f, 0)).Scale(1.4f, 1, 0.9f), 1.35f, 1.5f);
        // The chick is the same oven at about half size, and it replaces the sacks of flour.
        bakery.Put(stage == 2 ? Sleeper().Scale(0.52f, 0.52f, 0.52f) : Bag(0.75f, Palette.White).Put(Bag(0.55f, Buckskin), 0.35f, 0.4f), -1.38f, 1.3f, 0.2f);
        return bakery.Spot("cooking", -0.25f, 0.85f, -0.75f, 0).Spot("groundTake_idles", 1.1f, 0.45f, 1.25f, -0.5f).Spot("cooking", 0.35f, 1.55f, 1.4f, 1.45f);
    }
}
