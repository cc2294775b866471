/*
 * Shows how many uses a time skip decoration has left and lets the player spend one on a chosen
 * entity. Activating starts an input mode; its started and ended messages set _isChoosing and
 * redraw the buttons. Once a target is selected, the panel hides and a command is executed with
 * the decoration and that target.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Buildings;

/// <summary>The panel over a decoration that lets babies come sooner: how often it still does, and the way to use it.</summary>
public class TimeSkipDecoIngameInfo : IngameInfo
{
    public Picture Icon = null!;
    public new Label Name = null!;
    public Label InfoText = null!;
    public SceneObject ActivateButton = null!;
    public SceneObject DeActivateButton = null!;
    public SceneObject RemoveButton = null!;
    public ListConfig ListConfig = null!;

    private TimeSkipDecoDataProvider _decoration = null!;
    private ListProvider<VOTimeSkipCount, TimeSkipCount> _counters = null!;
    private bool _isChoosing;

    private static IInputManager Input => ServiceLocator.Get<IInputManager>();

    public override void Init()
    {
        base.Init();
        _doScale = false;
        // The decoration and the counters must both be in place before the Refresh at the end of
        // Init, which uses them.
        _decoration = Entity.GetModule<TimeSkipDecoDataProvider>()!;
        _counters = new(ListConfig) { UpdateDelegate = (counter, data) => counter.Data = data };
        // The messages set _isChoosing, not the button handlers, so the buttons also follow when
        // the mode ends in another way than by the cancel button.
        AddSubscribtionForCleanup(MessageBus.Subscribe<TimeSkipInputModeStartedMessage>(_ => OnChoosing(true)));
        AddSubscribtionForCleanup(MessageBus.Subscribe<TimeSkipInputModeEndedMessage>(_ => OnChoosing(false)));
        AddSubscribtionForCleanup(MessageBus.Subscribe<TimeskipUsedMessage>(_ => Refresh()));
        Refresh();
    }

    public override void Show()
    {
        base.Show();
        Refresh();
    }

    public void Refresh()
    {
        var planId = _decoration.Template.construction_plan_id;
        Name.Text = VOConstructionPlan.GetName(planId);
        Icon.Sprite = VOConstructionPlan.GetIcon(planId, true);
        InfoText.Text = Loca.Get($"timeskip_{planId}_info");
        // Reading Reward fills an empty next_rewards from the template, and throws if the template
        // doesn't list exactly one reward.
        var icon = _decoration.Reward.IconSprite;
        // Used counters come first: with MaxSkips 3 and times_used 1 the flags are false, true,
        // true.
        _counters.UpdateData(Enumerable.Range(0, _decoration.Template.MaxSkips).Select(use => new VOTimeSkipCount(icon, use >= _decoration.Data.times_used)));
        // Exactly one of the three buttons is on: activate or cancel while uses are left, remove
        // once they are spent.
        ActivateButton.SetActive(_decoration.Collectable && !_isChoosing);
        DeActivateButton.SetActive(_decoration.Collectable && _isChoosing);
        RemoveButton.SetActive(!_decoration.Collectable);
    }

    public void ActivateTimeSkip() => Input.StartInputMode(new TimeSkipRewardInputMode(_decoration.Reward, Entity) { OnSubmit = OnTargetSelected });

    public void DeActivateTimeSkip() => Input.StopInputMode(InputModeStop.Cancel);

    /// <summary>
    /// If the decoration has gone by the time of the answer, CommitEntityRemoval does nothing.
    /// </summary>
    public void RemoveDeco() => MessageBus.Publish<ShowPopupMessage>(new ShowTextMessageYesNo(
        this, Loca.Get("remove_decoration_popup_content"), Loca.Get("remove_decoration_popup_title"), NotificationIcons.TRASH, _ => _decoration.CommitEntityRemoval()));

    private void OnChoosing(bool isChoosing)
    {
        _isChoosing = isChoosing;
        Refresh();
    }

    private void OnTargetSelected(GameEntity selectedEntity)
    {
        Hide(false);
        new CollectTimeSkipDecorationRewardCommand(_decoration, selectedEntity).Execute();
    }
}
