using System.Numerics;
using Engine;

namespace Tuppets.Ui;

/// <summary>
/// Shows one page at a time. Its direct children are the pages, side by side or below each other, each as large as the view.
/// They follow the finger; after it has left, the current page springs into the view.
/// </summary>
[Late(LateRound.Screen)]
public partial class WrappedScrollView : Component, IScroll
{
    protected SceneObject? _cachedContent;
    protected SceneObject? m_CurrentPage;
    protected SceneObject? m_FirstPage;
    protected SceneObject? m_LastPage;
    protected SceneObject? m_DestPage;
    protected bool m_JumpToPage;

    /// <summary>False while a window that is about to open fills the list: a window is enabled before what it holds.</summary>
    protected bool _isShown;

    private int _itemSize = 100;
    private bool _locked;
    private bool _blocked;
    private bool _inputDisable;

    public bool horizontal { get; set; } = true;

    public bool vertical { get; set; } = true;

    public MovementType movementType { get; set; } = MovementType.Elastic;

    /// <summary>How long a drag has to be to turn the page, in canvas units.</summary>
    public int NextPageThreshold { get; set; } = 20;

    /// <summary>From the length of a drag to the speed after it.</summary>
    public float UnrestrictedSwipeSpeed { get; set; } = 15;

    /// <summary>Seconds that the spring takes.</summary>
    public float elasticity { get; set; } = 0.1f;

    /// <summary>Whether pages glide on after a drag.</summary>
    public bool inertia { get; set; } = true;

    /// <summary>What is left of a glide's speed after a second.</summary>
    public float decelerationRate { get; set; } = 0.2f;

    /// <summary>All direct children, in their order.</summary>
    public List<SceneObject> AllChildrenList { get; } = [];

    /// <summary>Those of them that were switched on when it was last looked.</summary>
    public List<SceneObject> ActiveChildrenList { get; } = [];

    public ReliableSwipeControl SwipeControl { get; } = new();

    /// <summary>True while anything keeps the view from being swiped; setting it is one of the three ways to do that.</summary>
    [NotCopied]
    public bool Locked
    {
        get => _locked || _blocked || _inputDisable;
        set => SetLock(ref _locked, value);
    }

    [NotCopied]
    public bool Blocked
    {
        get => _blocked;
        set => SetLock(ref _blocked, value);
    }

    /// <summary>For lists that another window covers.</summary>
    [NotCopied]
    public bool InputDisable
    {
        get => _inputDisable;
        set => SetLock(ref _inputDisable, value);
    }

    /// <summary>The current page: the one that was chosen, else the nearest to the middle of the view.</summary>
    public SceneObject? Content => ActiveChildrenList.Count == 0 ? null : _cachedContent.Alive() is { ActiveInHierarchy: true } chosen ? chosen : FindNearest();

    internal float PixelsPerUnit => World.System<Interface>().Scale;

    /// <summary>Whether it can be dragged.</summary>
    protected bool IsActive => !Locked && IsActiveAndEnabled && Content != null;

    protected UiRect View => Object.Rect!;

    public SceneObject? GetCurrentContent() => Content;

    public void UpdateChildrenLists()
    {
        AllChildrenList.Clear();
        AllChildrenList.AddRange(Object.Children);
        ActiveChildrenList.Clear();
        ActiveChildrenList.AddRange(AllChildrenList.Where(static page => page.ActiveSelf));
    }

    public void ResetContentToFirstPage() => _cachedContent = ActiveChildrenList.FirstOrDefault();

    public void ResetCachedContents() => _cachedContent = null;

    /// <summary>Takes up all children in the order in which they lie.</summary>
    /// <param name="reset">Puts them side by side anew.</param>
    public void SortBasedOnScrollMovement(bool reset)
    {
        Refill(horizontal ? Sorting.SortHorizontal : Sorting.SortVertical);
        if (reset)
            ResetChildPositions();
    }

    public void SortAlphabetically() => Refill(Sorting.SortByName);

    public void ResetChildPositions()
    {
        for (var i = 0; i < AllChildrenList.Count; i++)
        {
            var page = AllChildrenList[i].Rect!;
            page.AnchoredPosition = horizontal ? page.AnchoredPosition with { X = (i - 1) * _itemSize } : page.AnchoredPosition with { Y = -i * _itemSize };
        }
        AllChildrenList.FirstOrDefault()?.SetActive(false);
    }

    /// <summary>The wheel turns no page by itself; <see cref="WheelPaging"/> does.</summary>
    public virtual void OnScroll(PointerEvent pointer)
    {
    }

    public void EnableOwnSwipe()
    {
        SwipeControl.SwipeType = horizontal ? SwipeDirection.Horizontal : SwipeDirection.Vertical;
        if (IsActiveAndEnabled && _reliableSwiping is null)
            _reliableSwiping = StartRoutine(SwipeControl.SwipeInput(OnSwipe, PositionCheck, OnBeginSwipeDrag, OnSwipeDrag, OnEndSwipeDrag, this));
    }

    public void DisableOwnSwipe()
    {
        _dragging = false;
        _reliableSwiping?.Stop();
        _reliableSwiping = null;
    }

    public void RefreshSwipeLock()
    {
        if (Locked)
            DisableOwnSwipe();
        else
            EnableOwnSwipe();
    }

    /// <summary>Called when a move has made another page the current one.</summary>
    protected virtual void UpdatePageSelection(ScrollDirection dir)
    {
    }

    protected override void OnEnable()
    {
        if (Get<SwipeListConfig>() is { } config)
            (horizontal, vertical) = (config.IsHorizontalScrollView, !config.IsHorizontalScrollView);
        if (!Locked)
            EnableOwnSwipe();
        _cachedContent = null;
        _isShown = true;
        ListenToBars(true);
        World.System<Interface>().AfterLayout(() =>
        {
            if (this.Alive() is { IsActiveAndEnabled: true })
                ShowState();
        });
    }

    protected override void Start()
    {
        _itemSize = (int)(horizontal ? View.SizeDelta.X : View.SizeDelta.Y);
        UpdateChildrenLists();
    }

    protected override void OnDisable()
    {
        DisableOwnSwipe();
        _isShown = false;
        ListenToBars(false);
    }

    private SceneObject? FindNearest()
    {
        SceneObject? nearest = null;
        var (center, least) = (View.WorldArea.Center, float.MaxValue);
        foreach (var page in ActiveChildrenList)
        {
            if (page is not { IsDestroyed: false, ActiveInHierarchy: true })
                continue;
            var distance = Vector2.DistanceSquared(new Vector2(page.Position.X, page.Position.Y), center);
            if (distance < least)
                (nearest, least) = (page, distance);
        }
        return nearest;
    }

    private void Refill(Comparison<SceneObject> order)
    {
        ActiveChildrenList.Clear();
        ActiveChildrenList.AddRange(Object.Children);
        ActiveChildrenList.Sort(order);
    }

    private void SetLock(ref bool flag, bool value)
    {
        var before = Locked;
        flag = value;
        if (Locked != before)
            RefreshSwipeLock();
    }
}
