using System.Globalization;
using Engine;

namespace Tuppets.Ui;

public enum ProgressBarFillType
{
    Scale,
    FillImage,
}

/// <summary>Shows an amount between a least and a greatest one, as a bar and as text. The bars of the common templates are filled by the engine's own part of it.</summary>
public class ProgressBar : Engine.ProgressBar
{
    private float _internalCurrentAmount;
    private float _maxAmount;

    // What the owner asked for; the drawn amount may still be on its way there.
    private float? _currentAmount;

    public ProgressBarFillType FillType { get; set; }

    public Label? FillText { get; set; }

    public Picture? Foreground { get; set; }

    /// <summary>Colours the foreground from red to green.</summary>
    public bool BoolInterpolateColor { get; set; } = true;

    public bool Horizontal { get; set; } = true;

    public bool Animate { get; set; }

    public ProgressBarAnimation AnimationParams { get; set; } = new();

    public bool ShowAsPercentage { get; set; }

    /// <summary>The foreground's colour where it doesn't follow the amount; seen from the next change on.</summary>
    public Color Color { get; set; } = Color.White;

    [NotCopied]
    public string ProgressLabel { get; set; } = "";

    public float MinAmount { get; set; }

    [NotCopied]
    public float MaxAmount
    {
        get => _maxAmount;
        set
        {
            if (value == _maxAmount)
                return;
            _maxAmount = value;
            UpdateBar();
        }
    }

    [NotCopied]
    public float CurrentAmount
    {
        get => Math.Clamp(_currentAmount ?? 0, 0, Math.Max(0, _maxAmount));
        set
        {
            if (value == _currentAmount)
                return;
            _currentAmount = value;
            UpdateBar();
        }
    }

    /// <summary>Sets both at once, so that neither is cut to the old value of the other.</summary>
    public void Show(float current, float most)
    {
        (_currentAmount, _maxAmount) = (current, most);
        UpdateBar();
    }

    public void OnUpdateTween(float currentValue)
    {
        _internalCurrentAmount = currentValue;
        UpdateProgress();
    }

    protected override void OnEnable()
    {
        Tweens.Cancel(this, nameof(OnUpdateTween));
        if (_maxAmount > 0)
            UpdateBar();
        base.OnEnable();
    }

    private void UpdateBar()
    {
        Tweens.Cancel(this, nameof(OnUpdateTween));
        if (Animate && Object.ActiveInHierarchy)
            Tweens.Value(this, _internalCurrentAmount, _currentAmount ?? 0, AnimationParams.Duration, OnUpdateTween, AnimationParams.Easing).Named(nameof(OnUpdateTween));
        else
            OnUpdateTween(_currentAmount ?? 0);
    }

    private void UpdateProgress()
    {
        var ratio = _maxAmount == 0 ? 0 : (_internalCurrentAmount - MinAmount) / (_maxAmount - MinAmount);
        Amount = ratio;
        if (Foreground != null)
            Draw(Foreground, ratio);
        ProgressLabel = ShowAsPercentage
            ? string.Create(CultureInfo.InvariantCulture, $"{MathF.Round(ratio * 100)}%")
            : string.Create(CultureInfo.InvariantCulture, $"{MathF.Floor(_internalCurrentAmount)}/{MathF.Floor(_maxAmount)}");
        if (FillText != null)
            FillText.Text = ProgressLabel;
    }

    private void Draw(Picture bar, float ratio)
    {
        if (FillType == ProgressBarFillType.FillImage)
            bar.FillAmount = ratio;
        else
            bar.Object.LocalScale = Horizontal ? new(ratio, 1, 1) : new(1, ratio, 1);
        bar.Color = BoolInterpolateColor ? Color.Mix(new Color(255, 0, 0), new Color(0, 255, 0), bar.FillAmount) : Color;
    }

    [Inline]
    public class ProgressBarAnimation
    {
        public float Duration { get; set; } = 1;

        public Ease Easing { get; set; } = Ease.Linear;
    }
}
