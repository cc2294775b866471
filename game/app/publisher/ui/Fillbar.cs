/*
 * Draws a fraction as a bar and writes it out as a share of a maximum. Setting Value drives
 * everything: it clamps the number into FillAmount, then updates the picture and the text. A
 * picture in filled mode gets the fraction itself, while others are scaled along Direction.
 * FillAmount and MaxValue redraw nothing when set, so the maximum belongs before Value.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Tuppets.App;

/// <summary>A picture that is filled or stretched as far as a value between 0 and 1 says, with the value as a text.</summary>
public class Fillbar : Component
{
    public enum FillbarType
    {
        Horizontal,
        Vertical,
        Both,
    }

    public Picture? FillbarImage { get; set; }

    public Label? FillbarText { get; set; }

    public float MaxFillAmount { get; set; }

    public string Seperator { get; set; } = "/";

    public FillbarType Direction { get; set; }

    public bool RoundToInt { get; set; }

    public float FillAmount { get; set; }

    public float Value
    {
        get => FillAmount;
        set
        {
            FillAmount = Math.Clamp(value, 0, 1);
            UpdateFillbarImage();
            UpdateFillbarText();
        }
    }

    public float MaxValue
    {
        get => MaxFillAmount;
        // Negative maxima become 0, for which the text is a bare "0".
        set => MaxFillAmount = Math.Max(0, value);
    }

    protected virtual void UpdateFillbarImage()
    {
        if (FillbarImage is null)
            return;
        if (FillbarImage.Mode == PictureMode.Filled)
            FillbarImage.FillAmount = FillAmount;
        else
            ScaleImage();
    }

    protected virtual void ScaleImage()
    {
        var scale = FillbarImage!.Object.LocalScale;
        // The fraction replaces the scale on the chosen axes and isn't multiplied with it, so a
        // full bar has scale 1 there. The other axes keep theirs.
        FillbarImage.Object.LocalScale = Direction switch
        {
            FillbarType.Horizontal => scale with { X = FillAmount },
            FillbarType.Vertical => scale with { Y = FillAmount },
            FillbarType.Both => new Vector3(FillAmount, FillAmount, scale.Z),
            _ => throw new ArgumentOutOfRangeException(nameof(Direction)),
        };
    }

    protected virtual void UpdateFillbarText()
    {
        if (FillbarText is null)
            return;
        // With Value 0.25 and a maximum of 10 this is 2.5, shown as "2.5/10". With RoundToInt it
        // reads "2/10", since MathF.Round takes halves to the even number.
        var value = FillAmount * MaxFillAmount;
        FillbarText.Text = MaxFillAmount == 0
            ? "0"
            : (RoundToInt ? MathF.Round(value) : value).ToString(CultureInfo.InvariantCulture) + Seperator + MaxFillAmount.ToString(CultureInfo.InvariantCulture);
    }
}
