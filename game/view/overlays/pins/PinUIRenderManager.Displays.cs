/*
 * Turns a reused display into the pin for another config. Fill runs when ShowPin lets a config
 * through, and again from OnDisappeared when a waiting one gets its turn. As the display may still
 * carry the values of the pin before, Fill sets config, place, pictures and times before it pops
 * in.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.View;

// Fills a display with what a config says.
public partial class PinUIRenderManager
{
    private const float PunchWait = 3;

    private void Fill(PinDisplay display, PinConfig config)
    {
        var pin = display.Pin;
        // HidePin and FindShown tell by this very object which wanted config the display shows.
        pin.Config = config;
        pin.PinType = config.PinType;
        pin.LifeTime = config.LifeTime;
        pin.RemoveOnClick = config.RemoveOnClick;
        pin.Clicked = OnPinClicked;
        if (display.Root.Get<EntityInfoComponent>() is { } place)
        {
            place.ManualOffsetX = RuleUnits.Scaled(config.OffsetX);
            place.ManualOffsetY = RuleUnits.Scaled(config.OffsetY);
            place.RootCanvasRect = RootCanvasRect;
            place.Entity = config.PinProvider!.Entity;
            place.ShowOnScreen = config.ShowOnScreen;
            place.ShowOffScreen = config.ShowOffSceen;
            // What the player waits for is never seen by half.
            place.DoKeepInBounds = config.ShowOffSceen || !config.GivesWay;
        }
        display.Root.SetActive(true);
        // Waking again, a pin looks at its new config.
        pin.Hide();
        SetPictures(pin, config);
        SetTimes(display, config);
        pin.Show();
        pin.Get<AppearingEffects>()?.PopIn();
        if (config.PunchEffect && pin.IconImage is { } icon)
            pin.StartRoutine(PunchLater(pin, icon, config));
    }

    /// <summary>
    /// Each picture falls back on the one already there if no icon is found. An Info pin looks for
    /// "pin_info_base" as its background.
    /// </summary>
    private void SetPictures(Pin pin, PinConfig config)
    {
        if (pin.BaseImage is { } background)
        {
            var isMissingWorker = config.PinBaseType == PinBaseType.NotificationMissingWorker;
            background.Sprite = IconUtils.GetIcon(isMissingWorker
                ? "pin_notification_unassigned" : $"pin_{config.PinBaseType.ToString().ToLowerInvariant()}_base") ?? background.Sprite;
        }
        if (pin.IconImage is { } icon)
            icon.Sprite = Array.Find(Sprites, sprite => sprite.Name == config.PinType) ?? IconUtils.GetIcon(config.IconName) ?? icon.Sprite;
    }

    private void SetTimes(PinDisplay display, PinConfig config)
    {
        if (display.Pin.Get<AppearingEffects>() is not { } effects)
            return;
        // The display is kept for the next pin, so it must outlive its popping out; OnDisappeared
        // then turns it off or fills it again.
        effects.DestroyAfterwards = false;
        effects.DisappearedDelegate = _ => OnDisappeared(display);
        // Clears the limit of the pin before; only a finite life time sets a new one.
        effects.AppeareanceTimeLimit = -1;
        if (float.IsFinite(config.LifeTime))
        {
            // Popping in and out together never take longer than the pin lives: 1.2 seconds give
            // 0.6 each, 10 seconds give 1 each.
            effects.PopInTime = effects.PopOutTime = MathF.Min(config.LifeTime / 2, LongestPop);
            effects.AppeareanceTimeLimit = config.LifeTime;
        }
    }

    private static IEnumerator PunchLater(Pin pin, Picture icon, PinConfig config)
    {
        yield return Wait.Seconds(PunchWait);
        // During the wait the display may have been filled with another config, whose icon must
        // not throb for this one.
        if (pin.Config != config)
            yield break;
        var punch = icon.Get<PunchScale>() ?? icon.Object.Add<PunchScale>();
        (punch.Amount, punch.Delay, punch.Duration) = (new Vector3(0.3f), 1.1f, 0.85f);
        punch.StartEffect();
    }
}
