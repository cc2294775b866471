using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>The basket. Its object is the shelf, which is active only while it is open; button and small bar stand beside it.</summary>
public partial class WarehouseWidget : ViewModelBehavior, IClosesOnBack
{
    private const string OpenParameter = "IsOpen";
    private const string OpenSound = "menu_open";
    private const string CloseSound = "menu_close";

    // Painting boxes go to the cave.
    private static readonly Cell _cave = Cell.GetCell(75, 95, 0);

    [ThreadStatic]
    private static WarehouseWidget? _instance;

    private readonly List<MessageSubscriptionToken> _lifelong = [];
    private Animator _animator = null!;

    // The player's own, while the basket was opened for something else.
    private Toggle? _tabBefore;
    private IProductManager _productManager = null!;
    private IFoodManager _foodManager = null!;
    private ISoundManager? _soundManager;

    public static WarehouseWidget? Instance => _instance.Alive();

    /// <summary>The warehouse's button.</summary>
    public static SceneObject? STATIC_DROP_TARGET => Instance?.DropTarget;

    /// <summary>Where arriving products fly while the shelf is closed.</summary>
    public SceneObject DropTarget { get; set; } = null!;

    /// <summary>Where they fly while it is open: the tabs, in the order of the filters.</summary>
    public List<SceneObject> CategoryDropTargets { get; set; } = [];

    public Animator SidebarAnimator { get; set; } = null!;

    public BackRank BackRank => BackRank.Basket;

    public bool IsWarehouseOpened => IsOpen;

    [NotCopied]
    public bool IsOpen
    {
        get => _animator is { IsActiveAndEnabled: true } && _animator.GetBool(OpenParameter);
        private set
        {
            _animator.SetBool(OpenParameter, value);
            _soundManager?.PlaySound(value ? OpenSound : CloseSound, null, true);
        }
    }

    public bool SidebarOpen => SidebarAnimator.IsActiveAndEnabled && SidebarAnimator.GetBool(OpenParameter);

    /// <summary>Where a product flies that the player gets.</summary>
    /// <returns>None while there is no warehouse on the screen.</returns>
    public static Vector3? GET_DROP_POSITION(ProductCategory category) => category == ProductCategory.PaintingBox
        ? new Vector3(WorldGUIUtils.Cell2UIPosition(_cave, WorldGUIUtils.PinCanvas), 0)
        : Instance?.GetDropTarget(category).Position;

    /// <summary>By its first category; crystals go to their counter.</summary>
    public static Vector3? GET_DROP_POSITION(IProductTemplate product) => product.Id == ProductManager.PRODUCT_CURRENCY_PREMIUM
        ? BalanceWidget.PREMIUM_DROP_LOCATION
        : GET_DROP_POSITION(product.Categories.FirstOrDefault(ProductCategory.Material));

    public void ToggleWarehouse()
    {
        var opens = !IsOpen;
        Object.SetActive(true);
        IsOpen = opens;
        if (!opens)
        {
            Choose(null);
            return;
        }
        SidebarAnimator.SetBool(OpenParameter, true);
        RefreshProducts(false);
        if (_tabBefore != null || EmptyNote is not { ActiveSelf: true })
            return;
        // What the player's tab held is used up. The tabs are only waking, and don't switch each other off yet.
        foreach (var tab in CategoryDropTargets)
            tab.Get<Toggle>()!.IsOn = tab == CategoryDropTargets[0];
    }

    public void OpenWarehouse()
    {
        if (!IsOpen)
            ToggleWarehouse();
    }

    public void CloseWarehouse()
    {
        if (IsOpen)
            ToggleWarehouse();
    }

    public bool CloseOnBack()
    {
        var wasOpen = IsOpen;
        CloseWarehouse();
        return wasOpen;
    }

    public void ToggleSidebar() => SidebarAnimator.SetBool(OpenParameter, !SidebarOpen);

    public void BuyWarehouseSpace() => _productManager.BuyWarehouseSpace();

    /// <summary>The end of both animations calls this.</summary>
    public void OnAnim()
    {
        if (IsOpen)
        {
            _bus.Publish(new WarehouseOpenedMessage(this));
            return;
        }
        _tabBefore?.IsOn = true;
        _tabBefore = null;
        Object.SetActive(false);
        _bus.Publish(new WarehouseClosedMessage(this));
    }

    protected override void registerServices()
    {
        base.registerServices();
        _productManager = _serviceLocator.GetService<IProductManager>();
        _foodManager = _serviceLocator.GetService<IFoodManager>();
        _soundManager = _serviceLocator.GetService<ISoundManager>();
    }

    protected override void OnAwake()
    {
        _instance = this;
        _animator = Get<Animator>()!;
        CreateList();
        // The small bar is seen while the shelf sleeps.
        _lifelong.Add(_bus.Subscribe<ProductsChangedMessage>(_ => OnStockChanged()));
        _lifelong.Add(_bus.Subscribe<StorageSpaceChangedMessage>(_ => OnStockChanged()));
        _lifelong.Add(_bus.Subscribe<WarehouseOpenMessage>(OnOpenWanted));
        _lifelong.Add(_bus.Subscribe<DropMissedMessage>(message => _bus.Publish(ShowScrollingMessageMessage.AtPointer(this, DropAdvice.Find(message.DropObject)))));
    }

    protected override void Start() => Object.SetActive(IsOpen);

    protected override void Init()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<CloseWarehouseMessage>(_ => CloseWarehouse()));
        AddSubscribtionForCleanup(_bus.Subscribe<ShowLoadingScreenMessage>(_ => CloseWarehouse()));
        AddSubscribtionForCleanup(_bus.Subscribe<Navigate>(OnNavigate));
        AddSubscribtionForCleanup(_bus.Subscribe<FoodSpoilageChangedMessage>(_ => OnStockChanged()));
        AddSubscribtionForCleanup(_bus.Subscribe<EquipmentChangedMessage>(_ => OnStockChanged()));
    }

    protected override void OnDestroyed() => _lifelong.ForEach(token => token.Dispose());

    private SceneObject GetDropTarget(ProductCategory category) =>
        IsOpen ? TabOf(category) : DropTarget;

    private SceneObject TabOf(ProductCategory category) => CategoryDropTargets[Math.Max(0, Array.FindIndex(_filters, filter => filter?.Contains(category) == true))];

    private void OnOpenWanted(WarehouseOpenMessage message)
    {
        if (message.Category is { } category)
        {
            var own = _tabBefore ?? CategoryDropTargets.Select(tab => tab.Get<Toggle>()!).First(tab => tab.IsOn);
            TabOf(category).Get<Toggle>()!.IsOn = true;
            _tabBefore = own;
        }
        OpenWarehouse();
    }

    // Only the windows into which things are dragged have room for the shelf.
    private void OnNavigate(Navigate message)
    {
        if (message is { Action: NavigateAction.Show, Mode: not WindowMode.WarehouseUsable })
            CloseWarehouse();
    }
}
