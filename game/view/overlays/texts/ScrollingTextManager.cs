/*
 * Spaces out the texts that rise over each cell. OnShow puts a message into the queue of its cell,
 * Update takes at most one from each queue once the pause is over, and Show copies the template
 * and hands it the message. Cells don't wait for each other. After a switch of parks, both the
 * texts already there and those still to come are hidden or shown.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Lets texts rise over the park. Those of one cell follow each other, so that they can be read.</summary>
public class ScrollingTextManager : Component
{
    /// <summary>
    /// Seconds between the starts of two texts of one cell: three queued together start at about
    /// 10, 10.5 and 11.
    /// </summary>
    public const float PauseTime = 0.5f;

    /// <summary>The canvas that fills the screen.</summary>
    public SceneObject? RootCanvasRect;

    public SceneObject? TextPrefab;

    /// <summary>For texts that lie over everything.</summary>
    public SceneObject? TopLayer;

    /// <summary>
    /// When the last text of a cell started. It outlasts the queue, so a message that comes 0.2
    /// seconds after the last text still waits the other 0.3.
    /// </summary>
    private readonly Dictionary<Cell, float> _times = [];
    private readonly Dictionary<Cell, Queue<ShowScrollingMessageMessage>> _queues = [];
    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    private bool _hideSpawnedTexts;

    protected override void Awake()
    {
        var bus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.Add(bus.Subscribe<ShowScrollingMessageMessage>(OnShow));
        _subscriptions.Add(bus.Subscribe<ParkSwitchedMessage>(OnParkSwitched));
    }

    protected override void OnDestroyed() => _subscriptions.ForEach(subscription => subscription.Dispose());

    protected override void Update()
    {
        if (_queues.Count == 0)
            return;
        var now = (float)World.Time.Now;
        // Goes over a copy, as emptied queues are removed on the way.
        foreach (var (cell, queue) in _queues.ToArray())
        {
            if (queue.Count == 0)
            {
                _queues.Remove(cell);
            }
            else if (now >= _times.GetValueOrDefault(cell, float.MinValue) + PauseTime)
            {
                _times[cell] = now;
                Show(queue.Dequeue());
            }
        }
    }

    private void OnShow(ShowScrollingMessageMessage message)
    {
        // A double tap has one answer. What is gained twice counts twice.
        if (message.Icon == null && World.System<Pointers>().IsSecondTap && Object.AllBelow<ScrollingTextBehavior>().Exists(text => text.Says(message.State)))
            return;
        if (!_queues.TryGetValue(message.State.Cell, out var queue))
            _queues[message.State.Cell] = queue = new Queue<ShowScrollingMessageMessage>();
        queue.Enqueue(message);
    }

    // A guest isn't told what goes on.
    private void OnParkSwitched(ParkSwitchedMessage message)
    {
        _hideSpawnedTexts = !message.IsOwn;
        foreach (var text in Object.AllBelow<ScrollingTextBehavior>(true))
            text.IsHidden = _hideSpawnedTexts;
    }

    private void Show(ShowScrollingMessageMessage message)
    {
        if (TextPrefab is not { } template)
            return;
        var text = Things.Copy(template, message.IsOnTop ? TopLayer ?? Object : Object).Get<ScrollingTextBehavior>()!;
        text.Init(message, RootCanvasRect);
        // Comes after Init, because setting it paints the label with the colours that Init has
        // stored.
        text.IsHidden = _hideSpawnedTexts;
    }
}
