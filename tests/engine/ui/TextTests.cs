/*
 * Checks how text is broken into lines, shrunk, marked up and searched for a cursor place. Lay
 * makes a layout of size 10, where a letter is 5 wide, and the tests read its letters, lines and
 * extent. LinesOf turns a layout back into strings for comparing. Gaps give no letter, so the
 * expected texts lack their spaces.
 */
using System.Numerics;

namespace Engine.Tests;

// Every letter of the test atlas is half as wide as its size.
public sealed class TextTests : IDisposable
{
    private readonly UiWorld _ui = new();

    public void Dispose() => _ui.Dispose();

    private TextLayout Lay(string text, float width = 0, float height = 0, bool wraps = false, bool shrinks = false, TextAlign align = TextAlign.Left, bool isPlain = false) =>
        TextLayout.Make(_ui.World.System<Interface>().Atlas, new TextOrder(text, TextStyle.Plain, 10, new Vector2(width, height), wraps, shrinks, align, TextPlace.Top, isPlain));

    /// <summary>
    /// Gives a letter to the line whose top and bottom lie around its pen.
    /// </summary>
    private static string[] LinesOf(TextLayout layout) =>
        [.. layout.Lines.Select((line, i) => string.Concat(layout.Letters.Where(l => l.Pen.Y > line.Top && l.Pen.Y < line.Top + line.Height).Select(l => char.ConvertFromUtf32(l.Code))))];

    /// <summary>
    /// A width of 40 holds 8 letters: "one two" takes 7, and "three" no longer fits. At 15 a word
    /// of more than 3 letters is cut, and a double gap makes no empty line.
    /// </summary>
    [Theory]
    [InlineData("one two three", 40, "onetwo|three")]
    [InlineData("one two three", 15, "one|two|thr|ee")]
    [InlineData("one  two", 15, "one|two")]
    [InlineData("a\nb<br>c", 100, "a|b|c")]
    [InlineData("half-moon", 26, "half-|moon")]
    public void Lines_break_at_gaps_and_long_words_are_cut(string text, float width, string lines) =>
        Assert.Equal(lines.Split('|'), LinesOf(Lay(text, width, wraps: true)));

    [Fact]
    public void Long_texts_shrink_until_they_fit()
    {
        // 20 letters are 100 wide at size 10, so the size is about halved.
        Assert.Equal(50, Lay("twenty letters long!", 50, shrinks: true).Extent.X, 0.2f);
        var wrapped = Lay("a rather long sentence in a small box", 60, 30, wraps: true, shrinks: true);
        Assert.True(wrapped.Extent.X <= 60 && wrapped.Extent.Y <= 30 && wrapped.Size < 10);
        // 11 letters need 55, so the size drops to about 8 rather than the word being cut.
        var word = Lay("unbreakable word", 45, 100, wraps: true, shrinks: true);
        Assert.Equal(["unbreakable", "word"], LinesOf(word));
    }

    [Fact]
    public void Marks_colour_size_and_put_pictures_in()
    {
        var text = Lay("a<color=#ff000080>b<size=20>c</size></color>{wood}{tick}");
        Assert.Equal([null, new Color(255, 0, 0, 128), new Color(255, 0, 0, 128), null, null], text.Letters.Select(l => l.Color));
        Assert.Equal([10f, 10, 20, 10, 10], text.Letters.Select(l => l.Size));
        Assert.Equal("wood", text.Letters[3].Picture!.Name);
        Assert.Equal(57347, text.Letters[4].Code);
        // Two letters of size 10, one of size 20, then the picture with 13 and the tick with 5.
        Assert.Equal(5 + 5 + 10 + 13 + 5, text.Extent.X, 0.01f);
    }

    /// <summary>
    /// The atlas pulls A towards V by 0.1 of the size, so A stands at 9 instead of 10 and the last
    /// n at 14.
    /// </summary>
    [Fact]
    public void A_close_pair_moves_together_and_takes_along_what_follows() =>
        Assert.Equal([0f, 5, 9, 14], Lay("nVAn").Letters.Select(l => l.Pen.X));

    /// <summary>
    /// Unknown names, a lone closing mark and an open brace stay as text; isPlain keeps even valid
    /// marks.
    /// </summary>
    [Theory]
    [InlineData("a < b {no such} <what>", false)]
    [InlineData("<color=red>{wood}", true)]
    [InlineData("</color><color=no>{", false)]
    public void What_is_no_mark_stays_as_written(string text, bool isPlain) =>
        Assert.Equal(text.Replace(" ", ""), string.Concat(Lay(text, isPlain: isPlain).Letters.Select(l => char.ConvertFromUtf32(l.Code))));

    [Fact]
    public void The_cursor_finds_its_place_and_back()
    {
        // Breaks before "three", so place 9 is one letter into the second line, at x 5. Points
        // beyond the text give its end.
        var text = Lay("one two three", 40, wraps: true);
        Assert.Equal(new Vector2(20, 0), text.Cursor(4).Top);
        Assert.Equal(5, text.Cursor(9).Top.X);
        Assert.Equal(13.2f, text.Cursor(9).Top.Y, 0.01f);
        Assert.Equal(9, text.IndexAt(new Vector2(6, 20)));
        Assert.Equal(13, text.IndexAt(new Vector2(500, 500)));
        Assert.Equal(0, Lay("").IndexAt(new Vector2(5, 5)));
        Assert.Equal(95, Lay("ab", 100, align: TextAlign.Right).Cursor(1).Top.X);
    }

    [Fact]
    public void Icons_are_found_by_path_in_any_case_and_missing_ones_are_told_once()
    {
        var assets = _ui.World.Assets;
        Assert.Equal("icon_product_wood", assets.Load<Sprite>("Sprites/Icons/Products/Icon_Product_Wood")!.Name);
        // Leaves no line in the log, which holds a single one for the two Loads that follow.
        Assert.Null(assets.TryLoad<Sprite>("Sprites/Icons/nothing"));
        Assert.Equal("icon_sprite_missing", assets.Load<Sprite>("Sprites/Icons/nothing")!.Name);
        Assert.Equal("icon_sprite_missing", assets.Load<Sprite>("Sprites/Icons/nothing")!.Name);
        Assert.Single(_ui.Lines);
    }
}
