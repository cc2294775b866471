/*
 * Paints cave pictures in code and writes each as square tiles. Bakes turns each entry of All into
 * a Bake whose action makes a Wall, lets the entry's method paint on it through Fingers, finishes
 * it, writes a sheet with the whole picture and cuts out the pieces. Each action makes its own
 * wall, so paintings share no canvas. The painting methods only place figures in units of 0 to
 * 100, with what lies behind painted first.
 */
using System.IO;
using SkiaSharp;
using Tuppets.Content.Builder;
using static Tuppets.Content.Art.Fingers;

namespace Tuppets.Content.Art;

/// <summary>The cave paintings, cut into the nine pieces that the players find. A bundle holds those of one theme.</summary>
public sealed class Paintings : IBaker
{
    private const int Pieces = 3;

    /// <summary>
    /// The animals that the painting methods ask for. Fingers.Animal finds its file without this
    /// list, which only goes to the Bake, so a new kind of animal in a painting belongs here too.
    /// </summary>
    private static readonly string[] Models = [.. new[] { "deer", "dodo", "mammoth", "rabbit" }.Select(name => $"models/figures/baked/Models/Figures/{name}.glb")];

    /// <summary>
    /// The name sets the file names, and its part before the underscore the bundle: hunt_1 goes to
    /// caveparts_hunt.zip. The position sets the number given to Wall, so moving an entry changes
    /// that too.
    /// </summary>
    private static readonly (string Name, Action<Fingers> Paint)[] All =
    [
        ("build_1", CrookedHouse), ("build_2", OneLog), ("hunt_1", LaughingDeer), ("hunt_2", Run), ("farm_1", GiantPea), ("farm_2", DodoThinks),
        ("pray_1", WhoLitTheMoon), ("pray_2", LongYawn), ("art_1", SelfPortrait), ("art_2", Dancing),
    ];

    public string Folder => "art/paintings";

    public string Target => "cdn/assets/Bundles/{0}";

    public IEnumerable<Bake> Bakes => All.Select((painting, i) => new Bake("painting_" + painting.Name, ["art/paintings", "art/cards/MeshOven.cs", .. Models], output =>
    {
        // Gives 4, 15, 26 and so on, a different number for each painting.
        using var wall = new Wall(i * 11 + 4);
        painting.Paint(new Fingers(wall, output.Folders));
        using var picture = wall.Finish();
        Sheet.Write(Path.Combine(output.Folders.Artifacts, "pictures", $"painting_{painting.Name}.png"), [picture], SKColors.White, Wall.Size + 20);
        // Whole pixels only: if Wall.Size were no multiple of 3, a strip at the right and bottom
        // would be in no piece.
        const int size = Wall.Size / Pieces;
        for (var k = 0; k < Pieces * Pieces; k++)
        {
            using var piece = new SKBitmap();
            // Pieces run row by row from the top left: k = 5 is column 2, row 1, and is named
            // part_6. The subset shares the pixels of picture, which must stay alive until the
            // piece is written.
            picture.ExtractSubset(piece, SKRectI.Create(k % Pieces * size, k / Pieces * size, size, size));
            Png.Write(piece, output.File($"caveparts_{painting.Name.Split('_')[0]}.zip/painting_{painting.Name}_part_{k + 1}.png"));
        }
    }));

    /// <summary>
    /// The stroke is 2.2 wide around y, so its upper edge lies at about y - 1. That is where the
    /// figures stand: at 87 for the usual 88, at 89 for 90.
    /// </summary>
    private static void Ground(Fingers f, SKColor color, float y = 88) => f.Line(color, 2.2f, 4, y + 1, 25, y - 1, 50, y + 1.4f, 75, y - 0.6f, 96, y + 1);

    private static void CrookedHouse(Fingers f)
    {
        Ground(f, Brown);
        f.Line(Yellow, 0, 34, 30, 42, 10, 52, 6, 62, 14, 84, 36, 86, 44, 60, 46, 30, 40);
        // Seven rods start close together at the ridge and end 8 apart at the eaves, on top of the
        // yellow roof.
        for (var i = 0; i < 7; i++) f.Line(Red, 1.6f, 50 + i * 0.8f, 9 + i * 0.4f, 33 + i * 8, 38 + i * 0.8f);
        f.Line(Red, 3, 36, 41, 41, 64, 37, 87).Line(Red, 3, 82, 45, 74, 66, 79, 87).Line(Red, 2.6f, 37, 60, 58, 66, 77, 62).Line(Red, 2.6f, 39, 76, 58, 72, 77, 78);
        f.Line(Coal, 0, 52, 87, 53, 70, 60, 66, 67, 71, 66, 87);
        f.Man(Coal, 90, 87, 27, -14, (-118, -128), (-100, -140), (-8, 6), (24, 8));
        // One arm goes up at 150 and folds back at 215, so that the hand ends on top of his head.
        f.Man(Coal, 17, 87, 27, 4, (150, 215), (-30, 24), (-12, -4), (12, 4));
        f.Dot(Red, 15, 17, 7).Rays(Red, 1.6f, 15, 17, 9.5f, 14, 11);
        f.Line(Coal, 1.8f, 26, 44, 30, 40, 27, 36, 22, 38).Dot(Coal, 26, 49, 1.2f);
    }

    private static void OneLog(Fingers f)
    {
        Ground(f, Brown);
        // The log is a single stroke 10 wide, with a disc and a ring as its cut end. The cracks
        // come last, or it would cover them.
        f.Line(Brown, 10, 10, 45, 50, 42, 91, 46).Dot(Yellow, 91, 46, 4.6f).Dot(Brown, 91, 46, 2.6f, 1).Line(Coal, 1.1f, 15, 44, 45, 41).Line(Coal, 1.1f, 34, 46, 80, 47);
        f.Man(Red, 22, 87, 34, 5, (168, 184), (188, 176), (-20, 4), (16, -4));
        f.Man(Coal, 50, 87, 35, -4, (176, 170), (196, 180), (-14, -20), (20, 8));
        f.Man(Red, 78, 87, 34, 8, (172, 188), (190, 172), (-24, 8), (12, 12));
        // The middle of the log lies at about 43 here, so its top is at 38, where the dodo stands.
        f.Animal("dodo", Coal, Yellow, 48, 38, 28);
        for (var i = 0; i < 6; i++) f.Line(Blue, 1.2f, 11 + i * 3, 24 + i % 2 * 4, 10 + i * 3, 28 + i % 2 * 4);
        // The cloud reaches 9 * 1.25 = 11.25 around its centre, and the hand erases what it
        // covers, so it needs a free corner.
        f.Hand(Red, 86, 18, 9, true);
    }

    private static void LaughingDeer(Fingers f)
    {
        Ground(f, Brown);
        f.Animal("deer", Brown, Yellow, 62, 87, 76, toTheLeft: true);
        // Eye, mouth and tongue are set by fixed numbers on the head of the deer and have to be
        // moved along when its place or width changes.
        f.Arc(Coal, 1.2f, 44.5f, 33.5f, 2, 190, 160).Line(Coal, 0, 36, 38.6f, 42, 39, 46, 37, 44, 42.4f, 39, 42.6f).Dot(Red, 41.4f, 41.4f, 1.3f);
        // The lean of -62 and the legs flung sideways leave the hip less than 3 above the ground,
        // so he lies rather than stands.
        f.Man(Coal, 17, 87, 25, -62, (-150, -110), (100, 150), (64, 84), (88, 62));
        f.Line(Coal, 1.4f, 4, 66, 30, 58).Line(Coal, 0, 30, 55.6f, 36, 56, 31, 60.6f);
        // Each round draws two uprights and a bar, the letter H, 8.5 further right and 8 higher
        // than the last.
        for (var i = 0; i < 3; i++)
        {
            float x = 9 + i * 8.5f, y = 36 - i * 8;
            f.Line(Red, 1.7f, x, y, x - 1, y + 7).Line(Red, 1.7f, x + 4, y - 1, x + 3, y + 6).Line(Red, 1.5f, x - 0.5f, y + 3.4f, x + 3.6f, y + 2.6f);
        }
        f.Dot(Red, 90, 12, 2).Dot(Red, 84, 9, 1.6f).Dot(Red, 92, 19, 1.6f);
    }

    private static void Run(Fingers f)
    {
        Ground(f, Brown);
        f.Animal("mammoth", Coal, Red, 30, 87, 66, tilt: -3);
        // The three runners stand 12.5 apart, each 1 smaller than the one before, and the middle
        // one is 5 higher, off the ground.
        for (var i = 0; i < 3; i++) f.Man(i == 1 ? Coal : Brown, 66 + i * 12.5f, 86 - i % 2 * 5, 21 - i, 20, (96, 150), (-96, -40), (-58, -100), (52, -8));
        f.Dot(Yellow, 17, 16, 7).Rays(Yellow, 1.6f, 17, 16, 9.5f, 14, 11);
        // Two arcs that meet near x make the wings of one bird.
        foreach (var (x, y) in new[] { (42f, 14f), (54f, 8f), (78f, 11f), (90f, 17f) }) f.Arc(Coal, 1.2f, x - 2.6f, y, 3, 230, 110).Arc(Coal, 1.2f, x + 2.6f, y, 3, 200, 110);
        f.Line(Coal, 1.6f, 60, 30, 64, 40).Line(Coal, 1.6f, 70, 26, 72, 37).Line(Coal, 1.6f, 80, 27, 79, 37).Dot(Coal, 65, 44, 1.2f).Dot(Coal, 72, 41, 1.2f).Dot(Coal, 78.6f, 41, 1.2f);
        for (var i = 0; i < 9; i++) f.Dot(Brown, 6 + i * 5.6f, 93 + i % 2 * 2, 1.1f);
    }

    private static void GiantPea(Fingers f)
    {
        Ground(f, Brown);
        f.Dot(Green, 62, 52, 33).Arc(White, 2.2f, 62, 52, 25, 200, 60);
        f.Line(Green, 2, 66, 20, 72, 12, 82, 14).Spiral(Green, 1.6f, 87, 11, 6, 1.6f);
        // The pea begins at about x = 30 at this height and the hands reach to about 35, so he
        // pushes against it.
        f.Man(Red, 19, 87, 36, 24, (106, 88), (94, 102), (-44, -36), (10, -26), bun: true);
        f.Line(Coal, 1.6f, 6, 87, 9, 62, 6, 57, 3, 60);
        // The pod that it came from, one pea short.
        f.Line(Green, 0, 3, 10, 12, 23, 28, 26, 44, 14, 28, 12, 14, 13);
        // The fourth pea is dark and stands for the empty place in the pod.
        for (var i = 0; i < 4; i++) f.Dot(i == 3 ? Coal : White, 14 + i * 6.6f, 18 + i % 3 * 0.6f, 2.5f);
    }

    private static void DodoThinks(Fingers f)
    {
        Ground(f, Brown);
        f.Animal("dodo", Coal, Blue, 34, 87, 62);
        f.Dot(White, 63, 36, 1.8f).Dot(White, 67, 40.5f, 2.6f);
        // The white cloud has to come before the spiral, which lies inside it.
        f.Line(White, 0, 56, 22, 60, 10, 72, 5, 88, 8, 96, 18, 92, 32, 78, 37, 64, 34, 55, 28);
        f.Spiral(Red, 2.2f, 76, 21, 11, 2.6f);
        f.Line(Yellow, 1.6f, 72, 87, 73, 74).Line(Yellow, 1.6f, 80, 87, 80, 70).Line(Yellow, 1.6f, 88, 87, 87, 75).Dot(Yellow, 73, 72, 2.4f).Dot(Yellow, 80, 68, 2.4f).Dot(Yellow, 87, 73, 2.4f);
    }

    private static void WhoLitTheMoon(Fingers f)
    {
        Ground(f, Brown, 90);
        // The sky is one filled shape, so moon, ladder and stars have to follow it.
        f.Line(Blue, 0, 4, 6, 30, 3, 66, 4, 96, 3, 98, 30, 96, 54, 70, 57, 36, 55, 4, 57, 2, 30);
        f.Line(White, 0, 74, 7, 63, 10, 57, 19, 58, 31, 66, 40, 78, 42, 88, 36, 90, 31, 80, 33, 72, 28, 69, 19, 72, 12).Arc(Coal, 1.1f, 64, 22, 2.4f, 20, 140).Arc(Coal, 1.1f, 69, 30, 4, 70, 80);
        f.Line(Brown, 2, 44, 89, 55, 43).Line(Brown, 2, 53, 89, 62, 45);
        // Each rung is 6 higher than the last. Its ends move right by 1.5 and 1.3, to follow two
        // rails that lean and draw closer together.
        for (var i = 0; i < 7; i++) f.Line(Brown, 1.6f, 45.5f + i * 1.5f, 84 - i * 6, 54 + i * 1.3f, 84 - i * 6);
        f.Man(Coal, 50, 64, 24, 10, (140, 160), (30, 70), (-10, 4), (22, -10));
        f.Line(Brown, 1.5f, 57, 42, 59, 36).Dot(Yellow, 59.5f, 34, 3.2f).Dot(Red, 59.5f, 34.6f, 1.8f);
        // Those left of the middle lean right and the others left, so they all bend towards the
        // ladder.
        foreach (var x in new[] { 12f, 28f, 76f, 90f }) f.Man(Red, x, 89, 19, x < 50 ? 6 : -6, (158, 172), (-158, -172), (-6, -4), (8, 4));
        foreach (var (x, y) in new[] { (12f, 14f), (26f, 26f), (36f, 9f), (92f, 44f), (14f, 44f) }) f.Rays(White, 1, x, y, 0.4f, 3, 6);
    }

    private static void LongYawn(Fingers f)
    {
        // The mouth is a short stroke 22 wide, whose round caps make it a tall oval from y 55 to
        // 85. Tongue and teeth are painted into it afterwards.
        f.Dot(Yellow, 50, 55, 35).Dot(Yellow, 14, 56, 5).Dot(Yellow, 86, 56, 5).Line(Coal, 22, 50, 66, 50, 74).Dot(Red, 50, 79, 6).Line(White, 3.4f, 46, 57.5f, 54, 57.5f);
        f.Arc(Coal, 2.4f, 35, 42, 6, 20, 140).Arc(Coal, 2.4f, 65, 42, 6, 20, 140).Dot(Red, 50, 48, 4.6f);
        // The rays spread from -1.2 to 1.2 radians around straight up. They start at 33, within
        // the disc of 35, so no gap shows.
        for (var i = 0; i < 11; i++)
        {
            var (s, c) = MathF.SinCos((i - 5) * 0.24f);
            f.Line(Red, 3, 50 + s * 33, 55 - c * 33, 50 + s * 43, 55 - c * 43);
        }
        // Each letter Z takes three separate strokes, because a single Line would round off its
        // corners.
        foreach (var (x, y, size) in new[] { (86f, 17f, 8f), (90f, 5f, 6f) }) f.Line(Coal, 1.5f, x, y, x + size, y).Line(Coal, 1.5f, x + size, y, x, y + size).Line(Coal, 1.5f, x, y + size, x + size, y + size);
        f.Arc(White, 3.4f, 14, 14, 8, 50, 200);
        foreach (var (x, y) in new[] { (7f, 46f), (93f, 50f), (10f, 84f), (91f, 84f) }) f.Rays(White, 1, x, y, 0.4f, 3, 6);
    }

    private static void SelfPortrait(Fingers f)
    {
        f.Dot(Yellow, 48, 40, 26).Dot(White, 39, 36, 6).Dot(White, 58, 36, 6).Dot(Coal, 40, 37, 2.8f).Dot(Coal, 57, 37, 2.8f).Dot(Red, 48, 45, 5.4f);
        // i * 0.39 runs from 0 to about pi, so the sine lifts the middle strand most: it goes from
        // y 14 to 3, the first from 22 to 12.
        for (var i = 0; i < 9; i++) f.Line(Coal, 3, 28 + i * 5, 22 - 8 * MathF.Sin(i * 0.39f), 25 + i * 5.8f, 12 - 9 * MathF.Sin(i * 0.39f));
        f.Line(Coal, 1.8f, 38, 53, 48, 58, 59, 52).Line(Coal, 2, 32, 27, 42, 26).Line(Coal, 2, 54, 26, 64, 28);
        f.Line(Red, 0, 20, 72, 78, 72, 70, 92, 58, 96, 40, 96, 28, 92).Line(White, 1.6f, 25, 79, 32, 83, 39, 79, 46, 83, 53, 79, 60, 83, 67, 79, 73, 82);
        f.Line(Green, 4.6f, 24, 71.5f, 74, 71.5f).Line(Brown, 2.6f, 66, 70, 86, 46).Dot(Brown, 87, 44, 4);
        foreach (var x in new[] { 80f, 88f }) f.Line(White, 1.7f, x, 38, x + 3, 32, x - 1, 27, x + 2, 20);
        // This hand is a print in paint, with no cloud, and erases nothing.
        f.Hand(Red, 13, 56, 8, false);
    }

    private static void Dancing(Fingers f)
    {
        Ground(f, Brown, 92);
        // The layers make the fire: yellow inside red, then two crossed logs over the foot of
        // both.
        f.Line(Red, 0, 41, 78, 44, 62, 50, 48, 55, 62, 60, 78).Line(Yellow, 0, 45, 79, 48, 68, 51, 60, 54, 69, 56, 79).Line(Brown, 3.4f, 38, 82, 62, 78).Line(Brown, 3.4f, 39, 78, 62, 82);
        f.Animal("mammoth", Coal, Brown, 20, 45, 36, tilt: -9).Animal("dodo", Coal, Blue, 82, 45, 24, toTheLeft: true, tilt: 10).Animal("rabbit", Brown, White, 51, 36, 17);
        SKColor[] colors = [Red, Coal, Yellow, Coal, Red];
        float[] at = [10, 26, 74, 90];
        for (var i = 0; i < at.Length; i++)
        {
            // Turns each second dancer the other way: the lean changes sign and the raised arm
            // changes sides. The same dancers stand 3 higher and wear a bun.
            float turn = i % 2 == 0 ? 1 : -1;
            f.Man(colors[i], at[i], 91 - i % 2 * 3, 29, turn * 9, (turn > 0 ? 150 : 110, 165), (turn > 0 ? -110 : -150, -165), (-34 * turn, 10), (30 * turn, -34 * turn), bun: i % 2 == 1);
        }
        // A stem of 8 with a flag at its top and a dot at its foot make a note of music.
        foreach (var (x, y) in new[] { (44f, 12f), (62f, 15f), (90f, 12f), (6f, 10f) }) f.Line(Red, 1.4f, x, y, x + 0.4f, y - 8, x + 4, y - 7).Dot(Red, x - 1.2f, y, 1.7f);
    }
}
