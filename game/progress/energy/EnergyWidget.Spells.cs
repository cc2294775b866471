/*
 * Turns taps on the spell button into input modes and shows the held spell on the widget. Taps
 * reach ToggleInputMode, which puts away a held spell or starts the mode of _activeSpell. The
 * display doesn't follow the tap itself but OnInputModeChanged, so it is also right when other
 * code starts or stops a mode. InitSpells has to run before a spell is taken up, since it makes
 * the first choice.
 */
using Engine;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Progress;

// The button that takes up a spell and puts it away. It shows whichever spell the player holds, whoever handed it to him.
public partial class EnergyWidget
{
    private const string SpellSound = "godmode_mo";

    public ClipPlayer? InvalidTargetEffect;
    public Animator? EngerySpells;
    public SceneObject SpellsGroup = null!;
    public List<Spell> Spells = [];

    private IInputManager _input = null!;
    private Spell _activeSpell = null!;

    /// <summary>
    /// The property's name is also the name of the animator's parameter, so renaming one without
    /// the other breaks the animation. It reads false while the animator is missing or inactive.
    /// </summary>
    [NotCopied]
    public bool IsOpen
    {
        get => EngerySpells is { IsActiveAndEnabled: true } && EngerySpells.GetBool(nameof(IsOpen));
        set => EngerySpells?.SetBool(nameof(IsOpen), value);
    }

    public void ToggleSpells()
    {
        // The choice opens only when there is something to choose: with lightning alone on show, a
        // tap just takes it up or puts it away.
        if (Spells.Count(spell => spell.Toggle.Object.ActiveSelf) > 1)
            SpellsGroup.SetActive(true);
        ToggleInputMode();
    }

    public void ChangeToLove() => TakeUp(SpellType.Love);

    public void ChangeToLightning() => TakeUp(SpellType.Default);

    private void InitSpells()
    {
        ChangeSpell(SpellType.Default);
        SpellsGroup.SetActive(false);
        UpdateSpells();
        AddSubscribtionForCleanup(_bus.Subscribe<EnergyModeInvalidTargetMessage>(_ => InvalidTargetEffect?.Play()));
        AddSubscribtionForCleanup(_bus.Subscribe<LoveSpellUsedMessage>(_ => PutAway()));
        AddSubscribtionForCleanup(_bus.Subscribe<UnlockedObjectMessage>(_ => UpdateSpells()));
        AddSubscribtionForCleanup(_bus.Subscribe<UnlockedObjectsReceivedMessage>(_ => UpdateSpells()));
    }

    /// <summary>
    /// Lightning is there from the start; any other spell shows only once its object is unlocked,
    /// "spell_love" for love. It runs again with each unlock message, so a new spell appears
    /// without rebuilding the widget.
    /// </summary>
    private void UpdateSpells()
    {
        foreach (var spell in Spells)
            spell.Toggle.Object.SetActive(
                spell.SpellType == SpellType.Default || ServiceLocator.Get<IUnlockManager>().IsObjectUnlocked(ManaSpells.GetObjectId(spell.SpellType)));
    }

    private void TakeUp(SpellType type)
    {
        // Putting away comes first for two reasons: with a spell still held, ToggleInputMode would
        // only end it, and the change handler falls back to lightning, which would undo a choice
        // made earlier.
        PutAway();
        ChangeSpell(type);
        ToggleInputMode();
    }

    private void ChangeSpell(SpellType type)
    {
        // Throws if the list has no entry for the type, so each spell that can be held needs one.
        _activeSpell = Spells.First(spell => spell.SpellType == type);
        _activeSpell.Toggle.IsOn = true;
        foreach (var spell in Spells)
            spell.Icon.SetActive(spell == _activeSpell);
    }

    private void ToggleInputMode()
    {
        if (PutAway())
            return;
        _input.StartInputMode(_activeSpell.SpellType == SpellType.Love
            ? new LoveSpellInputMode(_bus, ServiceLocator.Get<IInstanceManager>(), ServiceLocator.Get<IEmployeeManager>())
            : new UseEnergyInputMode(_bus));
    }

    /// <summary>
    /// Tells whether a spell was held. Any other input mode is left running.
    /// </summary>
    private bool PutAway()
    {
        if (_input.GetCurrentInputMode() is not ISpellInputMode)
            return false;
        _input.StopInputMode(InputModeStop.Cancel);
        return true;
    }

    private void OnInputModeChanged(object? sender, EventArgs e)
    {
        // The old spell must be switched off before ChangeSpell replaces _activeSpell, because
        // Enable reaches only the active one; otherwise its overlays would stay on.
        Enable(false);
        if (_input.GetCurrentInputMode() is not ISpellInputMode held)
        {
            // Whoever is asked to tap the lightning finds it there.
            ChangeSpell(SpellType.Default);
            return;
        }
        ChangeSpell(held.Spell);
        Enable(true);
    }

    private void Enable(bool on)
    {
        // The input event is subscribed before InitSpells has chosen a spell, hence the null
        // check. An unchanged state returns early, so the sound isn't started or stopped twice.
        if (_activeSpell is not { } spell || spell.Active == on)
            return;
        IsOpen = spell.Active = on;
        spell.IconOverlay.SetActive(on);
        spell.ScreenOverlay.SetActive(on);
        if (on)
            ServiceLocator.Get<ISoundManager>().PlaySound(SpellSound, Get<SoundSource>(), true);
        else
            Get<SoundSource>()?.Stop();
    }

    [Inline]
    public class Spell
    {
        public SpellType SpellType;
        public Toggle Toggle = null!;

        /// <summary>On the button while this spell is the chosen one.</summary>
        public SceneObject Icon = null!;

        /// <summary>On the button while the player holds it.</summary>
        public SceneObject IconOverlay = null!;

        /// <summary>Over the screen while the player holds it; its particles come and go with it.</summary>
        public SceneObject ScreenOverlay = null!;

        [NotCopied]
        public bool Active;
    }
}
