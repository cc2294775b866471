/*
 * Messages on the bus add hints to one list and take them out, and each change ends in Choose,
 * which hands the winner to the renderer. A dismissal, by the player or by the timer in Update,
 * goes out as a HideHintMessage too, so it takes the same path as a request from elsewhere. While
 * the game loads nothing is shown, but hints are still collected.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Tutorial;

/// <summary>Decides what the advisor says: of the hints that are asked for the most important one, and of those the latest.</summary>
public class HintManager : Component
{
    private const string ReadHints = "read_hints";

    public HintRenderer Renderer = null!;

    private readonly List<HintConfig> _hints = [];
    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    private float _shownFor;
    private bool _isLoading;

    /// <summary>Where the advisor stands.</summary>
    public enum RenderTypes
    {
        Bottom,
        Top,
        Arbitrarily,
    }

    [NotCopied]
    public HintConfig? Current { get; private set; }

    private string[] Read => World.System<Preferences>().GetText(ReadHints).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The player has understood.</summary>
    public void Dismiss()
    {
        if (Current is { } hint)
            ServiceLocator.Get<IMessageBus>().Publish(new HideHintMessage(this, hint.HintType, true));
    }

    protected override void Awake()
    {
        var bus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.AddRange(
        [
            bus.Subscribe<ShowHintMessage>(message => Add(message.Config)),
            bus.Subscribe<HideHintMessage>(OnHide),
            bus.Subscribe<AnimateHintMessage>(_ => Renderer.Animate()),
            bus.Subscribe<ShowLoadingScreenMessage>(_ => SetLoading(true)),
            bus.Subscribe<LoadingScreenHiddenMessage>(_ => SetLoading(false)),
            bus.Subscribe<DeInitializeApplicationMessage>(_ => Clear()),
        ]);
    }

    protected override void Update()
    {
        if (Current is not { LifeTime: > 0 } hint)
            return;
        _shownFor += World.Time.Delta;
        if (_shownFor >= hint.LifeTime)
            Dismiss();
    }

    protected override void OnDestroyed() => _subscriptions.ForEach(subscription => subscription.Dispose());

    private void Add(HintConfig hint)
    {
        if (hint.DontShowAgain && Read.Contains(hint.HintType))
            return;
        // One entry for each type: a repeated request replaces the old one and moves to the front.
        _hints.RemoveAll(other => other.HintType == hint.HintType);
        _hints.Insert(0, hint);
        Choose();
    }

    private void OnHide(HideHintMessage message)
    {
        if (_hints.Find(other => other.HintType == message.HintType) is not { } hint)
            return;
        _hints.Remove(hint);
        // Hidden without having expired, it isn't noted as read and may come again.
        if (message.Expired && hint.DontShowAgain)
            World.System<Preferences>().Set(ReadHints, string.Join(',', Read.Append(hint.HintType)));
        Choose();
    }

    private void SetLoading(bool isLoading)
    {
        _isLoading = isLoading;
        Choose();
    }

    private void Clear()
    {
        _hints.Clear();
        Choose();
    }

    private void Choose()
    {
        // MaxBy takes the first of equals, here the newest: of two Normal hints the later wins, an
        // Important one beats both. An empty list gives null.
        var next = _isLoading ? null : _hints.MaxBy(hint => hint.Priority);
        // Records compare by value, so the same hint asked for again keeps its running time and
        // doesn't pop up anew.
        if (next == Current)
            return;
        (Current, _shownFor) = (next, 0);
        Renderer.Show(next);
    }
}
