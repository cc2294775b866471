/*
 * Lets the player choose one to five stars and passes the choice to RatingManager. ProcessData has
 * to run first, since it fetches the manager and resets the switch and the stars. Each star then
 * goes through SetRating, which keeps the value, the pictures and the button in step. Close stores
 * the opt-out if the switch is on.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Publisher;

/// <summary>Five stars to choose from.</summary>
public class RatingNotification : AbstractNotification<RatingNotificationData>
{
    public Label TitleLabel = null!;
    public Label TextLabel = null!;
    public Label ToggleLabel = null!;
    public Label ButtonlLabel = null!;
    public Toggle Toggle = null!;
    public Button Button = null!;
    public List<SceneObject> StarSprites = [];
    public Sprite? ActiveImage;
    public Sprite? InavtiveImage;

    private int ratingValue;
    private RatingManager ratingManager = null!;

    public void RateOne() => SetRating(1);

    public void RateTwo() => SetRating(2);

    public void RateThree() => SetRating(3);

    public void RateFour() => SetRating(4);

    public void RateFive() => SetRating(5);

    public void OnOkay()
    {
        // A second tap while the popup closes must not open the page again.
        if (!IsClosing)
            ratingManager.Rate(ratingValue);
        Close();
    }

    public void OnClose() => Close();

    // The back key heeds the switch too.
    public override void Close()
    {
        if (Toggle.IsOn)
            ratingManager.DontShowAgain();
        base.Close();
    }

    protected override void ProcessData(RatingNotificationData data)
    {
        ratingManager = ServiceLocator.Get<RatingManager>();
        (TitleLabel.Text, TextLabel.Text) = (Loca.Get("label_ratingtitle"), Loca.Get("label_ratingtext2"));
        (ToggleLabel.Text, ButtonlLabel.Text) = (Loca.Get("label_ratingtoggle"), Loca.Get("button_rating"));
        Toggle.IsOn = false;
        // Zero shows the stars as inactive and locks the button until one is chosen.
        SetRating(0);
    }

    private void SetRating(int stars)
    {
        ratingValue = stars;
        // Places count from 0: for 3 stars, places 0 to 2 get the active picture and the rest the
        // other.
        foreach (var (place, star) in StarSprites.Index())
            star.Get<Picture>()!.Sprite = place < stars ? ActiveImage : InavtiveImage;
        Button.Interactable = stars > 0;
    }
}

/// <summary>
/// Its texts are empty because the popup reads its own from Loca.
/// </summary>
public class RatingNotificationData : INotificationData
{
    public string Title => "";

    public string Content => "";

    public PopupPriority Priority => PopupPriority.PRIORITY_USER_INTERACTION;

    public bool ShowInForeignPark => true;
}
