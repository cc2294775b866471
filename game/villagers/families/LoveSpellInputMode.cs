/*
 * Leads the player through the love spell: choose two singles, then a home, then
 * StartFamilyCommand runs. Each tap comes in through OnEntitySelected, and each change of the
 * chosen pair goes through UpdateHighlighting, which rebuilds the lists of valid targets, the
 * arrows and the selection effects. Those lists also decide which taps count, so they must be
 * refreshed whenever _selectedEmployees changes.
 */
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>The player holds the heart, and is to tap two singles and then a home for them.</summary>
public class LoveSpellInputMode(IMessageBus bus, IInstanceManager instanceManager, IEmployeeManager employeeManager) : PickTargetInputMode(bus), ISpellInputMode
{
    private const int LastLevelWithHint = 2;
    private const float ArrowHeight = 240;
    private const string HeartIcon = "icon_spell_love_i";

    private static readonly Color _red = new(240, 72, 56);

    private readonly List<EmployeeDataProvider> _selectedEmployees = [];
    private readonly List<ParticleVisualEffect> _selectionEffects = [];
    /// <summary>
    /// Singles found at the start; the list only shrinks afterwards. The chosen ones stay in it,
    /// which is why OnEntitySelected looks for dead partners only when somebody has dropped out of
    /// here.
    /// </summary>
    private List<GameEntity> _allValidEmployees = [];
    private List<GameEntity> _currentlyValidEmployees = [];
    private List<GameEntity> _currentlyValidLivingPlaces = [];

    public SpellType Spell => SpellType.Love;

    /// <summary>
    /// The hint still shows at EvoLevel 2 and is gone from 3 on.
    /// </summary>
    protected override HintConfig? Hint => ServiceLocator.Get<IUserManager>().User.EvoLevel > LastLevelWithHint
        ? null
        : new("love_mode", Loca.Get("hint_love_spell"), HeartIcon, false, HintPriority.Normal, 0, HintManager.RenderTypes.Arbitrarily, true);

    /// <summary>What the spell waits for.</summary>
    private string Wish => _selectedEmployees.Count < 2 ? Loca.Get("love_spell_needs_villager") : Loca.Get("love_spell_needs_home");

    public override void OnEntitySelected(GameEntity entity)
    {
        // It would take back whom the first half has chosen, or pick the hut to which the view has moved.
        if (World.Current.System<Pointers>().IsSecondTap)
            return;
        // A life may have ended since the last tap.
        if (_allValidEmployees.RemoveAll(IsGone) > 0 && _selectedEmployees.RemoveAll(partner => IsGone(partner.Owner)) > 0)
            UpdateHighlighting();
        // Villagers are handled before homes. A home counts only while it is on offer; any other
        // target just repeats what the spell waits for.
        if (entity.GetModule<EmployeeDataProvider>() is { } villager)
            OnVillagerSelected(villager);
        else if (_currentlyValidLivingPlaces.Contains(entity))
            StartFamily(entity.GetModule<BuildingDataProvider>()!);
        else
            Say(entity, Wish, Color.White);
    }

    protected override void OnStarted()
    {
        _allValidEmployees = employeeManager.GetSingles(false);
        UpdateHighlighting();
    }

    protected override void OnEnded(InputModeStop how) => RemoveSelectionEffects();

    private static bool IsGone(GameEntity? entity) => !EmployeeDeathModule.Lives(entity);

    private void OnVillagerSelected(EmployeeDataProvider villager)
    {
        // A second tap on a chosen villager takes the choice back. The count has to be checked as
        // well as the list: once two are chosen, UpdateHighlighting returns before it renews
        // _currentlyValidEmployees, so the old candidates are still in there.
        if (_selectedEmployees.Remove(villager))
        {
            UpdateHighlighting();
        }
        else if (_selectedEmployees.Count < 2 && _currentlyValidEmployees.Contains(villager.Owner))
        {
            _selectedEmployees.Add(villager);
            villager.Say(VoiceMood.Happy);
            UpdateHighlighting();
        }
        else
        {
            Explain(villager);
        }
    }

    private void UpdateHighlighting()
    {
        // Emptied first, so that after one of two partners is taken back, a tap on a home can no
        // longer start a family.
        _currentlyValidLivingPlaces = [];
        RemoveSelectionEffects();
        _selectedEmployees.ForEach(ShowSelectionEffect);
        if (_selectedEmployees.Count == 2)
        {
            OfferLivingPlaces();
            return;
        }
        // With nobody chosen all singles are valid; with one chosen, only those who fit that one.
        _currentlyValidEmployees = [.. _selectedEmployees is [var first] ? employeeManager.GetPossiblePartners(first, _allValidEmployees) : _allValidEmployees];
        PointAt(_currentlyValidEmployees, ArrowHeight, true, false);
        ViewLead.ToNearest(_currentlyValidEmployees, this);
        if (_currentlyValidEmployees.Count > 0)
            return;
        Bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("love_spell_nobody_popup_content"), Loca.Get("love_spell_nobody_popup_title"), HeartIcon));
        // Two others may still fit.
        if (_selectedEmployees.Count > 0)
        {
            // The first choice fits nobody, so it is dropped and the full list is offered again.
            // This goes one level deep at most, as the selection is then empty.
            _selectedEmployees.Clear();
            UpdateHighlighting();
        }
    }

    /// <summary>Where one of the two lives; if neither has a home, wherever no grown-up does.</summary>
    private void OfferLivingPlaces()
    {
        // Partners in one shared home give one target, partners in two homes give two, and a
        // partner without a home adds none.
        _currentlyValidLivingPlaces = [.. _selectedEmployees.Select(partner => partner.GetLivingPlace()?.Owner).OfType<GameEntity>().Distinct()];
        // Reached only when neither has a home. A home where only children live counts as free.
        if (_currentlyValidLivingPlaces.Count == 0)
            _currentlyValidLivingPlaces = [.. LivingPlaceModule.AllOf(instanceManager.Own.EntityManager).Where(home => !home.AdultsInLivingPlace().Any()).Select(home => home.Owner)];
        if (_currentlyValidLivingPlaces.Count == 0)
            Bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("needs_empty_living_place_popup_content"), Loca.Get("needs_living_place_popup_title"), EmployeeLivingPlaceModule.Icon));
        // Their home may be far from where the two are.
        PointAt(_currentlyValidLivingPlaces, ArrowHeight, true, true);
        Bus.Publish(new FamilySelectedMessage(this));
    }

    private void StartFamily(BuildingDataProvider home)
    {
        // Emptied before the command runs, so another tap on a home cannot start a second family
        // with the same pair.
        _currentlyValidLivingPlaces = [];
        // The command writes the couple into FamilyInfo, which the popup is given next, so it has
        // to come first.
        new StartFamilyCommand(_selectedEmployees, home).Execute();
        EmployeePartnerNotification.Ask<EmployeePartnerNotification>(this, new EmployeePartnerNotificationData(home.Data.FamilyInfo!));
        Bus.Publish(new LoveSpellUsedMessage(this));
    }

    private void Explain(EmployeeDataProvider villager)
    {
        // The first reason that holds is told. Kinship and gender are compared with the first
        // chosen villager only. A third villager who would fit gets no reason but the current
        // wish, which by then asks for a home.
        var text = villager.IsInCouple() ? Loca.Get("love_spell_already_in_love")
            : villager.Employee.LifePhase < LifePhase.ADULT ? Loca.Get("love_spell_invalid_employee_target")
            : _selectedEmployees is not [var first, ..] ? null
            : employeeManager.AreEmployeesRelated(villager, first) ? Loca.Get("love_spell_invalid_tuppets_related")
            : villager.Employee.Gender == first.Employee.Gender ? Loca.Get("love_spell_invalid_tuppets_have_same_gender")
            : null;
        Say(villager.Owner, text ?? Wish, _red);
    }

    private void Say(GameEntity place, string text, Color colour) => Bus.Publish(new ShowScrollingMessageMessage(this, text, colour, place));

    private void ShowSelectionEffect(EmployeeDataProvider partner)
    {
        // Without a prefab instance or the bone, the effect is placed at zero and gets no bone.
        var bone = (partner.Owner.Renderer as IHasPrefabInstance)?.PrefabInstance?.Find("position_bone");
        var effect = new ParticleVisualEffect(bone?.Position ?? Vector3.Zero, Vector3.Zero, "DudeSelectionHighlight", bone);
        _selectionEffects.Add(effect);
        Bus.Publish(new EffectMessage(this, effect));
    }

    private void RemoveSelectionEffects()
    {
        // The effects are removed before the list forgets them; otherwise no reference would be
        // left to end them by.
        _selectionEffects.ForEach(effect => effect.Remove());
        _selectionEffects.Clear();
    }
}
