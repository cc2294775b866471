using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tutorial;

/// <summary>Counts the player's taps on its entity: enough of them in a row do one piece of its work.</summary>
public class PlayerHelpModule(IPlayerHelpTarget target, IMessageBus messageBus) : IGameEntityModule, IEntityClickedModule, IPlayerHelpModule
{
    private const int SeriesMilliseconds = 5000;

    // As long as the text can be read.
    private const int TextMilliseconds = 2000;

    private int _clicks;
    private long _lastClick;
    private long _lastText;

    public virtual GameEntity Owner { get; set; } = null!;

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    public bool InUse()
    {
        if (DateUtils.GetTime() - _lastClick > SeriesMilliseconds)
            _clicks = 0;
        return _clicks > 0;
    }

    public bool EntityClicked(bool ownPark)
    {
        if (!ownPark || Owner.GetModule<ParkObjectDataProvider>() is { IsHidden: true })
            return false;
        if (Owner.Renderer.State is "empty" or "empty_finished")
        {
            Say(Loca.Get("material_supplier_empty_scrolling_message"));
            return true;
        }

        target.OnPlayerHelpClick();
        if (!target.PlayerMayHelp)
        {
            // The tap goes on: there may be a panel for the work that is in the way.
            target.ShowCantHelpCause();
            return false;
        }

        Count();
        return true;
    }

    /// <summary>Tells the player something over its entity. Whoever was tapping away taps on for a moment, and needn't be told each time.</summary>
    public void Say(string text, Sprite? icon = null)
    {
        var now = DateUtils.GetTime();
        if (now - _lastText <= TextMilliseconds)
            return;
        _lastText = now;
        messageBus.Publish(new ShowScrollingMessageMessage(this, text, Color.White, Owner.Spatial.CenterCell, Vector2.Zero, icon));
    }

    private void Count()
    {
        _clicks = InUse() ? _clicks + 1 : 1;
        _lastClick = DateUtils.GetTime();
        target.PlayHelpSoundEffect();
        messageBus.Publish(new EffectMessage(this, new ParticleVisualEffect(Owner.Spatial.OccupiedCells.MiddleAt(1), Vector3.Zero, "HelpHighlightEffect", null)));
        if (_clicks < target.ClicksNeeded)
        {
            var series = new PlayerHelpConfig(_clicks, target.ClicksNeeded, target.ClickDuration * 0.001f, SeriesMilliseconds * 0.001f, target.InfoText);
            messageBus.Publish(new ShowIngameInfoMessage(this, typeof(PlayerHelpIngameInfo), Owner, true, series));
            return;
        }

        _clicks = 0;
        messageBus.Publish(new HideIngameInfoMessage(this, typeof(PlayerHelpIngameInfo), Owner, true));
        target.UsePlayerHelp();
    }
}
