/*
 * Builds four storehouses as Sculpt models. Models pairs each name with the function that makes
 * it, so nothing is sculpted until a caller invokes that function. The functions share no state:
 * each joins helper shapes into one Sculpt, which Add, Put, Daub and Move change in place, so
 * their results may be dropped. Order matters, because a Move or Bend acts on what has been joined
 * so far and not on parts added later.
 */
using Engine;
using static Tuppets.Content.Scenery.Daubs;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Plans;
using static Tuppets.Content.Scenery.Props;
using static Tuppets.Content.Scenery.Roofs;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Where the tribe keeps what it has.</summary>
public sealed class Stores : IModelFamily
{
    public IEnumerable<string> Sources => [Folder];

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models => [("storage-hut", StorageHut), ("food-store", FoodStore), ("granary", Granary), ("tusk-hall", TuskHall)];

    /// <summary>A hut on stilts, so full that the sacks have to sleep outside.</summary>
    private static Sculpt StorageHut()
    {
        // The planks are 0.38 deep and lie 0.4 apart, from z -1.2 to 0.4, which leaves narrow
        // gaps. Their middle, z -0.4, is also the middle of the posts.
        var hut = Pair(x => Pair(z => Post(1.2f, 0.15f).Move(x * 1.2f, 0, z * 0.72f - 0.4f))).Add(Many(5, i => Block(3.0f + i % 2 * 0.14f, 0.14f, 0.38f, 0, i % 2 == 0 ? Palette.WoodCut : Timber).Move(0, 1.2f, -1.2f + i * 0.4f)));
        var loft = Pair(z => Boards(2.4f, 0.85f, 1.85f).Move(0, 0, z * 0.65f)).Add(Pair(x => Boards(1.3f, 0.85f, 0.85f).Turn(Tau / 4).Move(x * 1.18f, 0, 0))).Add(Portal(0.8f, 1.05f, Palette.Ochre, 0.2f, 0.08f), V(0, 0, 0.68f));
        // The roof joins the loft before both are lifted, so they stay together. At z -0.62 the
        // front wall comes to 0.03 while the floor reaches about 0.59, leaving a ledge for the
        // bag, the jar and the ladder's top.
        hut.Add(loft.Add(Saddle(1.55f, 3.2f, 0.7f, 2.1f, Mix(Palette.StrawSun, Palette.Glow, 0.6f)).Turn(Tau / 4)), V(0, 1.25f, -0.62f));
        hut.Add(Ladder(V(0, 0, 1.3f), V(0, 1.25f, 0.62f), 0.55f, 4)).Add(Bag(0.55f, Plaster), V(-0.95f, 1.27f, 0.35f)).Add(Jar(0.55f, Brick, Palette.Bone), V(0.95f, 1.27f, 0.35f));
        hut.Put(Bag(0.85f, Plaster), -0.85f, 0.75f).Put(Bag(0.7f, Buckskin), -1.55f, 0.9f).Put(Bag(0.75f, Palette.Sand), -0.4f, 0.1f).Put(Firewood(3, 1), 0.55f, 0);
        return hut.Put(Hamper(0.36f, Palette.Ochre), 0.85f, 0.95f).Put(Hamper(0.33f, Palette.Stone), 1.58f, 0.75f).Bend(-0.014f);
    }

    /// <summary>A big basket on four legs, with a stone on each against mice. One of them is thinking about it.</summary>
    private static Sculpt FoodStore()
    {
        // The half step puts the legs at 45, 135, 225 and 315 degrees, so none stands in front of
        // the door.
        var store = Many(4, i => Post(1, 0.12f).Add(Flagstone(0.3f, i, 0.1f), V(0, 0.62f, 0)).MoveTo(Round((i + 0.5f) * Tau / 4, 0.85f, 0)));
        store.Add(Panels([(0, 0.95f), (0.95f, 0.98f), (1.02f, 1.15f), (0.92f, 1.18f), (1, 1.5f), (0.98f, 1.85f), (0.85f, 2.3f)], 14, (i, row) => row < 3 ? Timber : (i + row) % 2 == 0 ? Palette.StrawSun : Palette.Straw, 15));
        store.Add(Hat(1.25f, 2.15f, 3.2f, Mix(Palette.Flame, Palette.Straw, 0.2f), 0.35f, 3)).Add(Blob(0.2f, 0.2f, 0.2f, Palette.Ochre), V(0, 3.3f, 0)).Add(Tuft(1, Palette.Oak, 0.3f), V(0, 3.45f, 0));
        store.Add(Portal(0.6f, 0.72f, Timber, 0.3f, 0.07f), V(0, 1.18f, 0.9f)).Add(Pair(s => Many(2, i => Catch(0.8f, i == 0 ? Palette.Sky : Palette.Water).MoveTo(Round(s * (0.72f + i * 0.5f), 1.2f, 2.08f)))));
        return store.Move(0, 0, -0.1f).Put(Hamper(0.32f, Palette.Ochre), -1, 1.08f).Put(Hamper(0.26f, Palette.Oak), -0.35f, 1.18f).Put(Mouse(0.5f), 0.95f, 1.15f, -0.4f).Bend(0.012f);
    }

    /// <summary>A fat clay tower with a straw hat. The ladder for mice ends early.</summary>
    private static Sculpt Granary()
    {
        var tower = Panels([(1.55f, 0), (1.88f, 0.55f), (1.98f, 1.3f), (1.9f, 1.85f), (1.84f, 2.05f), (1.55f, 2.8f), (1.15f, 3.45f)], 16, (_, row) => row is 0 or 3 ? Brick : Loam, 50).Frieze(0.8f, 0.2f, 18, Palette.White, Palette.Ochre, 0.3f);
        var ear = Dash(0, -0.45f, 0, 0.3f, 0.05f, Palette.HideRed).Add(Many(3, i => Pair(s => Dot(0.08f, Palette.Glow, 5).Scale(1, 1.6f, 1).Lean(0, -s * 0.6f).Move(s * 0.11f, i * 0.18f - 0.08f, 0.01f))));
        tower.Daub(ear, V(0, 1.45f, 0), -0.55f).Daub(ear, V(0, 1.45f, 0), -0.85f).Add(Hat(1.62f, 3.25f, 4.55f, Palette.Straw, 0.3f, 3)).Add(Topknot(4.58f, Palette.Ochre));
        tower.Add(Portal(0.8f, 0.85f, Timber, 0.6f), V(0, 2, 1.6f)).Add(Blob(0.36f, 0.22f, 0.25f, Palette.Glow), V(0, 2.1f, 1.9f)).Add(Ladder(V(0, 0, 2.55f), V(0, 1.9f, 2.05f), 0.6f, 5));
        tower.Add(Ladder(V(0, 0, 0.25f), V(0, 0.95f, 0), 0.24f, 4).Add(Mouse(0.5f), V(0, 0.92f, 0.06f)), Round(0.65f, 2.08f, 0), 0.65f).Move(0, 0, -0.15f);
        return tower.Put(Bag(0.9f, Plaster), -1.85f, 1.6f).Put(Bag(0.7f, Buckskin), -1.15f, 2).Put(Hamper(0.36f, Palette.Glow), 2, 1.95f).Bend(0.04f, 2);
    }

    /// <summary>A dome of painted hides in a cage of tusks.</summary>
    private static Sculpt TuskHall()
    {
        // Hides change colour by twos: (i + 1) / 2 is 0 for panel 0, 1 for panels 1 and 2, and 8
        // for panel 15. So 15 and 0 match across the seam, which holds only while the panel count
        // is a multiple of 4.
        var hall = Panels([(2.35f, 0), (2.45f, 0.5f), (2.36f, 1.4f), (2.05f, 2.2f), (1.88f, 2.48f), (1.3f, 3.1f), (0.5f, 3.5f)], 16, (i, row) => row is 0 or 3 ? Palette.Ochre : (i + 1) / 2 % 2 == 0 ? Buckskin : Palette.Hide);
        // Starts at 1, which leaves out angle 0 and keeps a gap for the portal.
        for (var i = 1; i < 8; i++)
            hall.Daub(i % 2 == 0 ? Sun(0.45f, Palette.White, Palette.Glow) : Mammoth(0.9f, Palette.HideRed), V(0, 1.35f, 0), i * Tau / 8);
        // The half step sets the tusks between the paintings. The test with var is always true: it
        // only names the angle inside the expression, and new() fills the branch that the
        // conditional demands.
        hall.Add(Many(8, i => (i + 0.5f) * Tau / 8 is var a ? Tusk(Round(a, 2.5f, 0), Round(a, 0.55f, 3.95f), Round(a, 0.85f, 0.42f), 0.22f, 6, 5).Add(Cobble(0.62f, i).MoveTo(Round(a, 2.45f, 0))) : new()));
        hall.Add(Chimney(3.3f, 3.75f, 0.42f, Palette.HideRed)).Move(0, 0, -0.2f).Add(Portal(1.35f, 1.85f, Palette.Ochre, 0.7f, 0.16f), V(0, 0, 2.05f)).Add(Trophy(0.95f), V(0, 2.6f, 2));
        return hall.Add(Pair(s => Brand(1.4f).Move(s * 1.45f, 0, 2.7f).Add(Flag(2.6f, Gay[1 + (int)s], 0.6f), V(s * 2.45f - 0.15f, 0, 2.3f)))).Put(Flagstone(0.36f, 1), 0, 2.62f);
    }
}
