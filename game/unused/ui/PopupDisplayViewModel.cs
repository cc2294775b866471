using Engine;

namespace Tuppets.Ui;

/// <summary>Shows a <see cref="PopupDisplayData"/>.</summary>
public class PopupDisplayViewModel : ViewModelBehavior
{
    private PopupDisplayData? _data;

    public Picture? MoneyIcon { get; set; }

    public Picture? PremiumIcon { get; set; }

    public Picture? XpIcon { get; set; }

    public Picture? BreedingIcon { get; set; }

    public Label? Value { get; set; }

    public Label? Description { get; set; }

    [NotCopied]
    public PopupDisplayData? Data
    {
        get => _data;
        set
        {
            _data = value;
            Refresh();
        }
    }

    private void Refresh()
    {
        Picture?[] icons = [MoneyIcon, PremiumIcon, XpIcon, BreedingIcon];
        if (icons.All(icon => icon != null))
        {
            for (var i = 0; i < icons.Length; i++)
                icons[i]!.Object.SetActive(i == (int?)_data?.ValueType);
        }
        if (Value != null)
            Value.Text = _data?.Value ?? "";
        if (Description != null)
            Description.Text = _data?.Description ?? "";
    }
}
