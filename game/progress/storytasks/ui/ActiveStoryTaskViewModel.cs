using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Progress;

/// <summary>A quest at the side of the screen: a picture and a count, and for a while what is to be done.</summary>
public class ActiveStoryTaskViewModel : QuestRow
{
    private const float OpenSeconds = 10;
    private const float GlanceSeconds = 3;
    private const float LongestLine = 230;

    // Two lines seldom break in the very middle.
    private const float LongWord = 44;

    public Label Description = null!;
    public Label ProgressText = null!;
    public Picture Icon = null!;
    public Animator? Animator;

    /// <summary>What unrolls.</summary>
    public CanvasGroup? Card;

    /// <summary>The button that leads there; hidden for quests that lead nowhere.</summary>
    public SceneObject? Link;

    private Routine? _hiding;
    private float _secondsLeft;

    public bool IsOpen
    {
        get => Animator is { IsActiveAndEnabled: true } && Animator.GetBool("IsOpen");
        set
        {
            Animator?.SetBool("IsOpen", value);
            Card?.BlocksPointer = value;
            _hiding?.Stop();
            if (value && IsActiveAndEnabled)
                _hiding = StartRoutine(HideLater());
        }
    }

    /// <summary>Makes room, unless the title has only just come.</summary>
    public void RollUp()
    {
        if (_secondsLeft < OpenSeconds - GlanceSeconds)
            IsOpen = false;
    }

    public void ToggleStoryTask()
    {
        if (Animator != null)
            IsOpen = !IsOpen;
    }

    public void OpenLink()
    {
        if (StoryTask is not { IsUnderWay: true })
            return;
        // What is still being placed doesn't count as built: nothing can be made or improved there.
        var input = ServiceLocator.Get<IInputManager>();
        if (input.GetCurrentInputMode() is NewEntityInputMode)
            input.StopInputMode(InputModeStop.Cancel);
        StoryTask.TaskEvaluator?.DoAction();
    }

    /// <summary>The row takes no more of the park than one or two lines need.</summary>
    public void ShowText(string text)
    {
        Description.Text = text;
        var (line, room) = (Description.Measure(text) + 1, Description.Object.Rect!);
        room.Size = room.Size with { X = line <= LongestLine ? line : (line / 2) + LongWord };
    }

    protected override void Init()
    {
        base.Init();
        if (StoryTask != null)
            _hiding = StartRoutine(HideLater());
    }

    protected override void Refresh(VOUserStoryTask task)
    {
        ShowText(task.TaskTemplate!.Title);
        ProgressText.Text = task.TaskTemplate.Type == StoryTaskManager.Composite ? "" : task.TaskEvaluator?.ProgressText ?? "";
        Icon.Sprite = task.GetIcon();
        Link?.SetActive(task.TaskEvaluator is { IsActive: true, Action: not null });
    }

    protected override void OnProgress(object sender, TaskEventArgs args)
    {
        base.OnProgress(sender, args);
        Tweens.Cancel(Icon.Object);
        Icon.Object.LocalScale = new Vector3(1.3f);
        Icon.Object.ScaleTo(Vector3.One, 0.3f, Ease.OutBack);
    }

    protected override void OnNewTask(VOUserStoryTask task) => IsOpen = true;

    // The seconds are for reading: they don't pass behind the loading screen, a popup or a window.
    private IEnumerator HideLater()
    {
        var list = Object.GetAbove<ActiveStoryTasksInfo>();
        for (_secondsLeft = OpenSeconds; _secondsLeft > 0; _secondsLeft -= list is { IsCovered: true } ? 0 : World.Time.Delta)
            yield return null;
        IsOpen = false;
        // A tap that was on its way still reaches what it was meant for, not the park behind.
        Card?.BlocksPointer = true;
    }
}
