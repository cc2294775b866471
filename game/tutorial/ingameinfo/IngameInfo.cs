using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Tutorial;

/// <summary>Base of the panels that float over an entity. The template of each lies in Prefabs/UI/Infos under the name of its class.</summary>
[Late(LateRound.Panels)]
public abstract partial class IngameInfo : MoveToGameObject, IViewModel
{
    private const float PopSeconds = 0.18f;
    private const float SmallAtFirst = 0.6f;

    private readonly List<MessageSubscriptionToken> _tokens = [];
    private float _pop = 1;

    /// <summary>Known from <see cref="Init"/> on.</summary>
    [NotCopied]
    public GameEntity Entity { get; set; } = null!;

    /// <summary>What the last request to show it brought along.</summary>
    [NotCopied]
    public object? Config { get; set; }

    /// <summary>It shows itself when this turns on, and then goes only when it is removed.</summary>
    [NotCopied]
    public bool ForceShow
    {
        get;
        set
        {
            var turnsOn = value && !field;
            field = value;
            if (turnsOn)
                Object.SetActive(true);
        }
    }

    /// <summary>It closes also for a player who keeps panels open.</summary>
    public virtual bool IgnoreAlwaysShow => false;

    /// <summary>It stays for hours and can't be closed.</summary>
    public virtual bool IsLasting => false;

    /// <summary>It is open without having been asked for, so it lies behind the pins: it would hide a neighbour's tick.</summary>
    public bool StaysOpen => IsLasting || ForceShow || (IngameInfoManager.AlwaysShow && !IgnoreAlwaysShow);

    protected static IMessageBus MessageBus => ServiceLocator.Get<IMessageBus>();

    /// <summary>Called once, when the panel knows its entity.</summary>
    public virtual void Init() => ForceShow = false;

    public virtual void Show()
    {
        Object.SetActive(true);
        BringToFront();
    }

    /// <param name="alwaysShow">The player keeps panels open.</param>
    public virtual void Hide(bool alwaysShow)
    {
        if (!ForceShow && (!alwaysShow || IgnoreAlwaysShow))
            Object.SetActive(false);
    }

    public virtual void HideAndDestroy()
    {
        Unsubscribe();
        Object.SetActive(false);
        Object.Destroy();
    }

    public void BringToFront()
    {
        if (Object.Parent is { } panels)
            Object.SiblingIndex = panels.Children.Count - 1;
    }

    /// <summary>Keeps a subscription until the panel is destroyed.</summary>
    public void AddSubscribtionForCleanup(MessageSubscriptionToken token) => _tokens.Add(token);

    protected override void OnEnable()
    {
        _knownRevision = -1;
        _room.Forget();
        _pop = SmallAtFirst;
        Tweens.Cancel(this, nameof(_pop));
        Tweens.Value(this, SmallAtFirst, 1, PopSeconds, size => _pop = size, Ease.OutBack).InRealTime().Named(nameof(_pop));
    }

    protected override void LateUpdate()
    {
        if (!_doScale && Object.LocalScale.X != _pop)
            Object.LocalScale = new Vector3(_pop);
        _room.Scale = OpenScale;
        base.LateUpdate();
        Cover = _room.CoverAt(Rest);
    }

    protected override void OnDestroyed() => Unsubscribe();

    private void Unsubscribe()
    {
        _tokens.ForEach(token => token.Dispose());
        _tokens.Clear();
    }
}
