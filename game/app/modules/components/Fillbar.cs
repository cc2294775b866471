using System.Globalization;
using Engine;

namespace Tuppets.App;

/// <summary>A bar that fills up, with its value as text.</summary>
public class Fillbar : Component
{
    public Picture? FillbarImage;
    public Label? FillbarText;

    /// <summary>The value of a full bar, for the text alone.</summary>
    public float MaxFillAmount;

    /// <summary>Between value and maximum.</summary>
    public string Seperator = "/";

    /// <summary>Where a picture grows that can't be filled.</summary>
    public FillbarType Direction;

    public bool RoundToInt;

    /// <summary>0 to 1.</summary>
    public float FillAmount;

    public SceneObject? Background;

    public enum FillbarType
    {
        Horizontal,
        Vertical,
        Both,
    }

    // A copy gets it with the fields behind it.
    [NotCopied]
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

    [NotCopied]
    public float MaxValue
    {
        get => MaxFillAmount;
        set => MaxFillAmount = Math.Max(0, value);
    }

    protected override void Awake() => Background ??= Object;

    protected virtual void UpdateFillbarImage()
    {
        if (FillbarImage == null)
            return;
        if (FillbarImage.Mode == PictureMode.Filled)
            FillbarImage.FillAmount = FillAmount;
        else
            ScaleImage();
    }

    protected virtual void ScaleImage()
    {
        var scale = FillbarImage!.Object.LocalScale;
        FillbarImage.Object.LocalScale = Direction switch
        {
            FillbarType.Horizontal => scale with { X = FillAmount },
            FillbarType.Vertical => scale with { Y = FillAmount },
            FillbarType.Both => scale with { X = FillAmount, Y = FillAmount },
            _ => throw new InvalidOperationException($"A bar can't grow in direction {Direction}."),
        };
    }

    protected virtual void UpdateFillbarText()
    {
        if (FillbarText == null)
            return;
        var shown = FillAmount * MaxFillAmount;
        if (RoundToInt)
            shown = MathF.Round(shown, MidpointRounding.ToEven);
        FillbarText.Text = Math.Abs(MaxFillAmount) < float.Epsilon ? "0" : string.Create(CultureInfo.InvariantCulture, $"{shown}{Seperator}{MaxFillAmount}");
    }
}
