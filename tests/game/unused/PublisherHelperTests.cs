/*
 * Checks small conversions against fixed values: language codes and names, rounding, bit counts,
 * colours, picture sizes and texture mixing. The tests call the helpers directly, and a Session is
 * made for each case and disposed after it.
 */
using System.Numerics;
using Engine;
using Orvane.Extensions;

namespace Tuppets.App.Tests;

public sealed class PublisherHelperTests : IDisposable
{
    private readonly Session _session = new();

    public void Dispose() => _session.Dispose();

    /// <summary>
    /// Portuguese is where the two helpers part, PT against BR; an unknown language falls back to
    /// EN in both.
    /// </summary>
    [Theory]
    [InlineData("German", "DE", "DE")]
    [InlineData("Hebrew", "IW", "IW")]
    [InlineData("Portuguese", "PT", "BR")]
    [InlineData("Klingon", "EN", "EN")]
    public void The_server_has_its_own_codes(string language, string code, string publisher)
        => Assert.Equal((code, publisher), (LanguageHelper.GetLanguageCode(language), OrvaneLanguageHelper.GetLanguageCode(language)));

    [Theory]
    [InlineData("lt", "Azeri")]
    [InlineData("de-CH", "German")]
    [InlineData("zh-cht", "Chinese")]
    [InlineData("xx", "English")]
    [InlineData("", "English")]
    public void A_locale_names_a_language(string code, string language) => Assert.Equal(language, OrvaneLanguageTool.GetLanguageByCode(code));

    /// <summary>
    /// Steps of 5 go upwards, so 12.4 gives 15 and not the nearer 10; an exact multiple stays, and
    /// the negative value ends at 0.
    /// </summary>
    [Theory]
    [InlineData(12.4, 15)]
    [InlineData(15, 15)]
    [InlineData(12.5, 15)]
    [InlineData(-7, 0)]
    public void Numbers_go_on_to_the_next_step(float value, int expected) => Assert.Equal(expected, value.RoundToNextNumberStep(5));

    [Fact]
    public void Small_helpers_keep_their_word()
    {
        Assert.Equal([0x61, 0, 0x62, 0], "ab".GetBytes());
        Assert.Equal("a name of 20 letters", "a name of 20 letters".Mask().Mask());
        Assert.Equal((0, 8, 32), (0.CountBits(), 255.CountBits(), (-1).CountBits()));
        Assert.Equal("0A141E", new Color(10, 20, 30, 40).ChangeSaturation(1).Hex());
        // Saturation 0 sets the three colour channels to one grey, 184 or B8, and the alpha of 7
        // comes out as FF.
        Assert.Equal("B8B8B8FF", new Color(100, 200, 255, 7).ChangeSaturation(0).HexRGBA());

        var image = new SceneObject("image") { Rect = new UiRect() };
        var sprite = new Sprite(new Texture(50, 200));
        image.Add<Picture>().Sprite = sprite;
        // The 50 by 200 sprite is halved so that its long side becomes 100.
        image.Get<Picture>()!.ScaleNative(100);
        Assert.Equal(new Vector2(25, 100), image.Rect!.Size);
    }

    [Fact]
    public void An_overlay_mixes_with_what_is_behind()
    {
        var background = new Texture(3, 2);
        background.SetPixels(0, 0, 3, 2, Enumerable.Repeat(new Color(0, 0, 200), 6).ToArray());
        var overlay = new Texture(2, 1);
        overlay.SetPixels(0, 0, 2, 1, [new Color(200, 0, 0), new Color(200, 0, 0, 0)]);
        TextureCombine.Combine(background, overlay, new Vector2(1, 1), true, true);
        // The overlay starts at 1,1: its opaque pixel replaces the blue, its transparent one
        // leaves the blue behind it at 2,1.
        Assert.Equal((new Color(0, 0, 200), new Color(200, 0, 0), new Color(0, 0, 200)), (background.GetPixel(0, 1), background.GetPixel(1, 1), background.GetPixel(2, 1)));
        Assert.Equal(new Color(200, 0, 0, 0), overlay.GetPixel(1, 0));
    }
}
