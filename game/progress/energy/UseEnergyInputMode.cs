/*
 * Passes each tapped entity on to its UseEnergyModule, which decides and answers by itself,
 * refusals included. An entity without that module may explain itself through an
 * IMayNotUseEnergyModule, and the invalid target message goes out either way. The mode doesn't end
 * itself after a tap.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Progress;

/// <summary>The player holds the lightning: every tap is a strike, until he puts it away.</summary>
public class UseEnergyInputMode(IMessageBus bus) : PickTargetInputMode(bus), ISpellInputMode
{
    private const int LastLevelWithHint = 2;

    public SpellType Spell => SpellType.Default;

    /// <summary>
    /// Players up to and including level 2 get the hint; from level 3 on there is none.
    /// </summary>
    protected override HintConfig? Hint => ServiceLocator.Get<IUserManager>().User.EvoLevel > LastLevelWithHint
        ? null
        : new("lightning_mode", Loca.Get("hint_lightning_spell"), "blitz_i", false, HintPriority.Normal, 0, HintManager.RenderTypes.Arbitrarily, true);

    public override void OnEntitySelected(GameEntity entity)
    {
        if (entity.GetModule<UseEnergyModule>() is { } target)
        {
            target.EntityClicked();
            return;
        }

        entity.GetModules<IMayNotUseEnergyModule>().FirstOrDefault(module => module.HasFeedback)?.ShowNegativeEnergyUseFeedback();
        Bus.Publish(new EnergyModeInvalidTargetMessage(this, entity));
    }
}
