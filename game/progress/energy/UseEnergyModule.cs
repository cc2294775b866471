/*
 * Decides what a lightning tap on an entity does and carries it out. EntityClicked checks in turn
 * for an empty building, a running strike, the user's permission and enough energy, and the first
 * obstacle ends the tap with its own answer. If nothing stands in the way, UseEnegry spends the
 * energy and tells the energy user, either directly or within PlayEffects, which adds text and
 * sound. Refuse and OfferEnergy only inform the player; buying is left to the provider.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Progress;

/// <summary>Spends the player's energy on its entity.</summary>
public class UseEnergyModule(IEnergyProvider energyProvider, IEnergyUser energyUser, IMessageBus messageBus, ICoroutineStarter coroutineStarter)
    : IGameEntityModule
{
    private static readonly Color _red = new(235, 64, 52);
    private static readonly Color _blue = new(64, 140, 255);

    // So long a strike is seen; who taps on meanwhile needs no answer.
    private const float StrikeSeconds = 2;

    private bool _animating;
    /// <summary>
    /// Negative infinity lets the very first refusal be shown, as no strike has happened yet. Only
    /// strikes with an effect set it.
    /// </summary>
    private double _lastStrike = double.NegativeInfinity;

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>
    /// Seven significant digits keep float noise out of the text, and the invariant culture always
    /// writes a decimal point: 12.5 gives "12.5".
    /// </summary>
    private string EnergyText => energyUser.EnergyNeeded.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>The lightning spell has hit the entity.</summary>
    /// <returns>Whether the energy was spent, or there was nothing to spend it on.</returns>
    public bool EntityClicked()
    {
        // An empty building costs nothing, yet counts as a used spell: the message goes out and
        // the result is true, without the energy user hearing of the tap.
        if (Owner.Renderer?.State is "empty" or "empty_finished")
        {
            Owner.GetModule<PlayerHelpModule>()?.Say(Loca.Get("material_supplier_empty_scrolling_message"));
            messageBus.Publish(new EnergyUsedMessage(this));
            return true;
        }
        // Comes before the checks, so that the user hears of refused taps too.
        energyUser.OnEnergyClick();
        if (_animating)
            return false;
        if (energyUser.MayUseEnergy != UseEnergyAllowance.Allowed)
        {
            Refuse(energyUser.MayUseEnergy);
            return false;
        }
        // Exactly enough is enough: with 5 energy and a need of 5 the strike goes ahead.
        if (energyProvider.EnergyInfo.Energy < energyUser.EnergyNeeded)
        {
            OfferEnergy();
            return false;
        }
        if (energyUser.UsageEffect == EnergyEffects.None)
            UseEnegry();
        else
            coroutineStarter.StartCoroutine(PlayEffects());
        messageBus.Publish(new EnergyUsedMessage(this));
        return true;
    }

    public void OnBuyEnergy(INotification popup) => energyProvider.RefillEnergy();

    private void UseEnegry()
    {
        // Both values are read before spending, since the provider's info object changes in place
        // and the need is asked of the user afresh each time. EnergyUsed thus gets the state
        // before the strike.
        var (before, needed) = (energyProvider.EnergyInfo.Energy, energyUser.EnergyNeeded);
        energyProvider.UseEnergy(needed);
        energyUser.EnergyUsed(before, needed);
    }

    private IEnumerator PlayEffects()
    {
        (_animating, _lastStrike) = (true, World.Current.Time.Now);
        // The flag is cleared even if the strike throws; otherwise the entity would refuse every
        // later tap.
        try
        {
            ShowText("-" + EnergyText + " Mana", _blue);
            energyUser.PlaySoundEffect();
            UseEnegry();
        }
        finally
        {
            _animating = false;
        }
        yield break;
    }

    private void Refuse(UseEnergyAllowance reason)
    {
        switch (reason)
        {
            case UseEnergyAllowance.WorkerAssigned:
                ShowPopup("popup_cant_use_energy_worker_assigned", Loca.Get("popup_cant_use_energy_worker_assigned_content"));
                break;
            case UseEnergyAllowance.HigherEvoRequired:
                var level = energyUser.RequiredEvoLevel.ToString(CultureInfo.InvariantCulture);
                ShowPopup("popup_higher_evo_level_required", Loca.Get("popup_higher_evo_level_required_content", "level", level));
                break;
            case UseEnergyAllowance.WarehouseFull:
                ShowText(Loca.Get("error_warhouse_full"), _red);
                break;
            // After a strike at second 10, taps up to second 12 match no case and stay unanswered;
            // later ones get the text.
            case UseEnergyAllowance.DefaultNotAllowed when World.Current.Time.Now > _lastStrike + StrikeSeconds:
                ShowText(Loca.Get("lightning_does_nothing"), Color.White);
                break;
        }
    }

    private void OfferEnergy()
    {
        var (info, needed) = (energyProvider.EnergyInfo, energyUser.EnergyNeeded);
        if (needed > info.MaxEnergy)
        {
            // Buying some wouldn't help.
            ShowPopup("not_enough_energy_popup", Loca.Get("not_enough_energy_popup_content_too_much", "amount", EnergyText));
        }
        else
        {
            // The time until the missing energy has grown back: with 10 of 30 needed and a gain of
            // 5 per minute, 60 * 20 / 5 = 240 seconds.
            var seconds = 60 * (needed - info.Energy) / Const.Get("energy_gain_per_minute");
            var data = new StandardNotificationData
            {
                Title = Loca.Get("not_enough_energy_popup_title"),
                Content = Loca.Get("not_enough_energy_popup_content", "amount", EnergyText, "time", DateUtils.timeSpanString(seconds, false)),
                Icon = NotificationIcons.ERROR,
            };
            messageBus.Publish(new ShowPopupMessage(
                this, typeof(StandardNotification), [new NotificationButton(Loca.Get("alert_button_buy_energy"), OnBuyEnergy)], data));
        }
        messageBus.Publish(new NotEnoughEnergyMessage(this));
    }

    private void ShowPopup(string key, string content) =>
        messageBus.Publish<ShowPopupMessage>(new ShowTextMessage(this, content, Loca.Get(key + "_title"), NotificationIcons.ERROR));

    private void ShowText(string text, Color colour) =>
        messageBus.Publish(new ShowScrollingMessageMessage(this, text, colour, Owner));
}
