using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Progress;

/// <summary>The quests that the player is working on, at the side of the screen.</summary>
public class ActiveStoryTasksInfo : ViewModelBehavior
{
    // Rewards scatter as they drop; from here they cover none of the rows.
    private static readonly Vector3 _besideTheList = new(430, 0, 0);

    public ActiveStoryTaskViewModel StoryTaskPrefab = null!;
    public SceneObject ContentContainer = null!;

    private readonly Dictionary<string, ActiveStoryTaskViewModel> _activeTasks = [];
    private Navigator? _windows;
    private bool _storyTasksReceived;
    private bool _isLoading = true;

    /// <summary>Whether something lies over the list.</summary>
    public bool IsCovered => _isLoading || PopupManager.Instance?.HasOpenPopup() == true || (_windows ??= World.Scenes.Find<Navigator>())?.IsWIndowOpen() == true;

    protected override void OnAwake()
    {
        base.OnAwake();
        _ = _bus.Subscribe<StoryTasksReceivedMessage>(_ =>
        {
            _storyTasksReceived = true;
            Refresh();
        });
        _ = _bus.Subscribe<StoryTaskDoneMessage>(message => OnDone(message.Task));
        _ = _bus.Subscribe<TutorialFinishedMessage>(_ => Refresh());
        _ = _bus.Subscribe<DeInitializeApplicationMessage>(_ => Clear());
        _ = _bus.Subscribe<EmployeeSelectedMessage>(_ => RollUp());
        _ = _bus.Subscribe<ShowIngameInfoMessage>(message =>
        {
            // The ring that counts taps is small, and the first quest asks for it.
            if (!_isLoading && message.MakeVisible && message.IngameInfo != typeof(PlayerHelpIngameInfo))
                RollUp();
        });
        _ = _bus.Subscribe<ShowLoadingScreenMessage>(_ => _isLoading = true);
        _ = _bus.Subscribe<LoadingScreenHiddenMessage>(_ => _isLoading = false);
    }

    private static IEnumerable<VOUserStoryTask> Quests(IEnumerable<VOUserStoryTask> tasks) =>
        tasks.Where(task => task is { IsUnderWay: true, IsShown: true }).SelectMany(task => task.Tasks is null ? [task] : Quests(task.Tasks));

    private void Refresh()
    {
        if (!_storyTasksReceived)
            return;
        foreach (var quest in Quests(ServiceLocator.Get<IStoryTaskManager>().GetUserStoryTasks() ?? []))
        {
            if (!_activeTasks.ContainsKey(quest.StoryTaskId))
                (_activeTasks[quest.StoryTaskId] = Things.Copy(StoryTaskPrefab, ContentContainer)).StoryTask = quest;
        }
        FitRows();
    }

    // Most levels have up to five quests at a time. More move closer together, and keep clear of the villager's card.
    private void FitRows()
    {
        var needed = _activeTasks.Values.Sum(row => row.Object.Rect!.Height + ContentContainer.Get<Column>()!.Gap);
        ContentContainer.LocalScale = new Vector3(Math.Min(1, ContentContainer.Rect!.Height / Math.Max(1, needed)));
    }

    private void Thank(IStoryTask task, Vector3 place)
    {
        ServiceLocator.Get<ISoundManager>().PlaySound("coins-1", Get<SoundSource>(), true);
        foreach (var reward in task.Rewards ?? [])
            RewardFlight.Start(_bus, reward, place + _besideTheList);
    }

    private void OnDone(IStoryTask task)
    {
        if (_activeTasks.Remove(task.Id, out var row))
        {
            // A popup does its own thanking.
            if (!task.ShowPopup)
                Thank(task, row.Icon.Object.Position);
            row.Object.SetActive(false);
            row.Object.Destroy();
        }
        Refresh();
    }

    /// <summary>Titles would lie over the places where somebody can be sent, and over panels.</summary>
    private void RollUp()
    {
        foreach (var row in _activeTasks.Values)
            row.RollUp();
    }

    private void Clear()
    {
        ContentContainer.DestroyChildren();
        _activeTasks.Clear();
        _storyTasksReceived = false;
    }
}
