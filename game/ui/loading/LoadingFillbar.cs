using Tuppets.App;

namespace Tuppets.Ui;

/// <summary>Hands its value to a bar with round ends, which runs after it.</summary>
public class LoadingFillbar : Fillbar
{
    public ProgressBar? Bar { get; set; }

    protected override void UpdateFillbarImage()
    {
        if (Bar != null)
            Bar.Amount = FillAmount;
    }
}
