/*
 * Records what a brush paints as quads in a list and checks the corners and bounds that come out.
 * Begin puts a brush on the shared list under a given clip; a test then paints and reads the list
 * back. Painting adds to the list, so a test that paints twice clears it in between and keeps the
 * earlier state as a copy for DirtyRegion to compare. The last test goes through the world's step
 * instead, with graphics that may throw.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class PaintTests : IDisposable
{
    private readonly UiWorld _ui = new();
    private readonly QuadList _quads = new();

    public void Dispose() => _ui.Dispose();

    private Brush Begin(Vector2 size, PixelBox clip, float turn = 0)
    {
        var brush = new Brush(_quads, _ui.World.System<Interface>().Atlas);
        brush.Begin(Matrix3x2.CreateRotation(turn), size, clip, 1, 1);
        return brush;
    }

    private Sprite Sprite(string name) => _ui.World.Assets.Load<Sprite>(name)!;

    [Theory]
    [InlineData(0)]
    [InlineData(0.7f)]
    public void Nothing_reaches_beyond_its_mask(float turn)
    {
        var clip = new PixelBox(10, 10, 60, 40);
        var brush = Begin(new Vector2(100, 100), clip, turn);
        brush.Image(Sprite("wood"), 0, 0, 64, 64, Color.White);
        brush.Frame(Sprite("frame"), 0, 0, 100, 100, Color.White);
        brush.Text(TextStyle.Plain, "a long line of text", 0, 25);
        brush.Round(0, 0, 100, 100, 12, Color.White, Color.Black);
        // Guards the loop below, which would pass on an empty list.
        Assert.True(_quads.Count > 4);
        for (var i = 0; i < _quads.Count; i++)
            Assert.True(new PixelBox(9.99f, 9.99f, 60.01f, 40.01f).Holds(_quads.BoundsOf(i)));
    }

    [Fact]
    public void A_cut_picture_keeps_its_scale()
    {
        Begin(new Vector2(64, 64), new PixelBox(16, 0, 64, 64)).Image(Sprite("wood"), 0, 0, 64, 64, Color.White);
        var corner = _quads.Vertices[0];
        // Wood starts at x 100 of an atlas 1024 wide and the clip takes 16 from its left, so the
        // texture is read from 116; squeezing the whole picture into the rest would start at 100.
        // V is 1 at the atlas's top edge.
        Assert.Equal((100 + 16) / 1024f, corner.U / 65535f, 0.001f);
        Assert.Equal(1, corner.V / 65535f, 0.001f);
    }

    [Theory]
    [InlineData(0.25f, FillWay.FromLeft, 16, 64)]
    [InlineData(0.25f, FillWay.FromTop, 64, 16)]
    [InlineData(0.25f, FillWay.Around, 32, 32)]
    public void Filled_pictures_uncover_their_part(float amount, FillWay way, float width, float height)
    {
        Begin(new Vector2(64, 64), new PixelBox(0, 0, 99, 99)).Part(Sprite("wood"), 0, 0, 64, 64, Color.White, way, amount);
        // A filled picture may take several quads, so their bounds are joined. A quarter of 64 is
        // 16 along one side; going around, it is one quadrant of 32 by 32.
        var box = Enumerable.Range(0, _quads.Count).Aggregate(PixelBox.Nothing, (all, quad) => all.With(_quads.BoundsOf(quad)));
        Assert.Equal((width, height), (MathF.Round(box.Right - box.Left), MathF.Round(box.Bottom - box.Top)));
    }

    [Fact]
    public void A_film_is_shown_point_for_point()
    {
        var brush = new Brush(_quads, _ui.World.System<Interface>().Atlas);
        brush.Begin(Matrix3x2.CreateTranslation(10.3f, 20.4f), new Vector2(30.6f, 40.2f), new PixelBox(0, 0, 99, 99), 1, 1);
        brush.Film(new RenderPicture(30, 40), Color.White);
        var (from, to) = (_quads.Vertices[0], _quads.Vertices[2]);
        // Unsnapped, the corners would lie at (10.3, 20.4) and (40.9, 60.6); on whole pixels the
        // film keeps the picture's own 30 by 40.
        Assert.Equal((10, 20, 40, 60), (from.X, from.Y, to.X, to.Y));
    }

    [Fact]
    public void Only_what_changed_is_painted_again()
    {
        var (before, dirty) = (new QuadList(), new DirtyRegion());
        Draw(0, 200);
        _quads.CopyTo(before);
        dirty.Compare(_quads, before);
        Assert.Empty(dirty.Boxes);

        Draw(5, 200);
        dirty.Compare(_quads, before);
        // Covers the old place, 100 to 164, and the new one, 105 to 169.
        Assert.Equal([new PixelBox(100, 0, 169, 64)], dirty.Boxes);

        // One more in the middle leaves those behind it alone.
        dirty.Clear();
        Draw(0, 200, 400);
        dirty.Compare(_quads, before);
        Assert.Equal([new PixelBox(400, 0, 464, 64)], dirty.Boxes);

        // Paints the others from last to first, so 400 lands between the pictures at 100 and 200
        // in the list and shifts the index of the latter.
        void Draw(float shift, params float[] others)
        {
            _quads.Clear();
            var brush = Begin(new Vector2(1000, 100), new PixelBox(0, 0, 1000, 100));
            brush.Image(Sprite("wood"), 0, 0, 64, 64, Color.White);
            brush.Image(Sprite("wood"), 100 + shift, 0, 64, 64, Color.White);
            foreach (var x in others.Reverse())
                brush.Image(Sprite("wood"), x, 0, 64, 64, Color.White);
        }
    }

    [Fact]
    public void Another_content_of_the_same_texture_counts_as_change()
    {
        var texture = new Texture(8, 8);
        var sprite = new Sprite(texture);
        var (before, dirty) = (new QuadList(), new DirtyRegion());
        Begin(new Vector2(8, 8), new PixelBox(0, 0, 99, 99)).Image(sprite, 0, 0, 8, 8, Color.White);
        _quads.CopyTo(before);
        // Place, size and sprite stay the same, so only Apply can make the two lists differ.
        texture.Apply();
        _quads.Clear();
        Begin(new Vector2(8, 8), new PixelBox(0, 0, 99, 99)).Image(sprite, 0, 0, 8, 8, Color.White);
        dirty.Compare(_quads, before);
        Assert.Single(dirty.Boxes);
    }

    [Fact]
    public void A_faulty_graphic_leaves_the_others_alone()
    {
        _ui.Box("bad", 0, 0, 10, 10).Add<Faulty>();
        var good = _ui.Box("good", 0, 0, 10, 10).Add<Faulty>();
        good.IsGood = true;
        _ui.Step();
        Assert.Equal(1, good.Painted);
        Assert.StartsWith("Exception: InvalidOperationException", Assert.Single(_ui.Lines));
    }

    public sealed class Faulty : Graphic
    {
        public bool IsGood { get; set; }

        public int Painted { get; private set; }

        /// <summary>
        /// Throws before the sum is stored, so a faulty graphic's count stays 0.
        /// </summary>
        protected override void Paint(Brush brush) => Painted += IsGood ? 1 : throw new InvalidOperationException("no");
    }
}
