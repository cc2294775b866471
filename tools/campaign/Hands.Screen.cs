using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Tools;

// Waiting, and getting at things past whatever else is on the screen.
internal partial class Hands
{
    private ActionButtons? _column;
    private Navigator? _windows;

    private bool HasWindow => (_windows ??= game.World.Scenes.Find<Navigator>())!.IsWIndowOpen();

    /// <summary>The time that a person would have taken beyond that of these hands.</summary>
    public virtual void Linger(double seconds) => game.Hurry(Math.Max(0.4, seconds));

    /// <summary>There is nothing to do just now.</summary>
    public virtual void Idle() => game.Hurry(4);

    /// <summary>Puts away popups, windows, spells and the basket.</summary>
    public void Tidy()
    {
        for (var tries = 0; PopupManager.Instance!.HasOpenPopup() || HasWindow || !Modes.IsDefaultInputMode() || WarehouseWidget.Instance!.IsOpen; tries++)
        {
            if (tries == 40)
                throw game.Failure("The back key doesn't lead back to the park.");
            game.Back();
        }
    }

    private void LookAt(GameEntity thing) => game.LookAt(thing.Spatial.CenterCell.X, thing.Spatial.CenterCell.Y);

    private void Tap(Target target)
    {
        // News can come at any moment.
        game.ClosePopups();
        if (target.What is GameEntity thing && !game.CanTap(thing))
        {
            LookAt(thing);
            // So soon, and at the place of the last tap, it would be half of a double tap.
            game.Wait(Pointers.DoubleTapSeconds);
            if (!game.Within(3, () => game.CanTap(thing)))
                throw new OutOfReach(thing);
        }
        game.Tap(target);
    }

    // The back key closes the panels that hang before it.
    private void Uncover(params GameEntity[] things)
    {
        foreach (var thing in things.Where(thing => !game.CanTap(thing)))
        {
            LookAt(thing);
            if (!game.CanTap(thing) && game.World.Scenes.Find<IngameInfo>() != null)
                game.Back();
        }
    }

    private void TurnTo(string control)
    {
        game.Wait(1);
        for (var pages = 0; pages < 20 && !game.CanTap(control); pages++)
        {
            Tap(pages < 10 && game.CanTap("Pager/next") ? "Pager/next" : "Pager/previous");
            game.Wait(0.6f);
        }
    }

    private T PanelOf<T>(GameEntity thing)
        where T : IngameInfo
    {
        T? Shown() => game.World.Scenes.FindAll<T>().Find(panel => panel.Entity == thing);
        LookAt(thing);
        game.Wait(0.5f);
        if (Shown() == null)
            Tap(thing);
        game.Until($"{new Target(thing)} shows its panel", () => Shown() != null, 5);
        return Shown()!;
    }
}
