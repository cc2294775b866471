using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>The seeds over an empty field, to be dragged onto it.</summary>
public class FieldContextMenu : ContextMenuBase
{
    /// <summary>How many seeds the field takes.</summary>
    public Label InfoText = null!;
    public PagedListConfig PagedListConfig = null!;

    private PagedListProvider<ISeedInfo, SeedViewModel>? _pageContentProvider;

    private static List<ISeedInfo> Seeds => [.. ServiceLocator.Get<IProductManager>().GetTemplates().Select(product => product.GetExtensionData<ISeedInfo>()).OfType<ISeedInfo>()];

    public override void Init()
    {
        _pageContentProvider ??= new(PagedListConfig) { UpdateDelegate = UpdateProduct, ResetDelegate = ResetProduct };
        var bus = ServiceLocator.Get<IMessageBus>();
        AddSubscribtionForCleanup(bus.Subscribe<ProductsChangedMessage>(_ => RefreshProducts()));
        AddSubscribtionForCleanup(bus.Subscribe<SeedAddedToFieldMessage>(_ => Close()));
        InfoText.Text = Entity?.GetModule<FieldDataProvider>() is { IsPlanted: false } empty ? $"{empty.Template.NeededSeedAmount}x" : "";
        RefreshProducts();
        // It opens where there is something to sow.
        var products = ServiceLocator.Get<IProductManager>();
        var needed = Entity?.GetModule<FieldDataProvider>()?.Template.NeededSeedAmount ?? 1;
        _pageContentProvider.JumpToPage(Math.Max(0, Seeds.FindIndex(seed => products.GetProductCount(seed.ProductTemplate!.Id) >= needed)) / PagedListConfig.ItemsPerPage);
    }

    public void RefreshProducts() => _pageContentProvider?.UpdateData(Seeds, keepPage: true);

    private static void UpdateProduct(SeedViewModel vm, ISeedInfo seed) => vm.SeedInfo = seed;

    private static void ResetProduct(SeedViewModel vm) => vm.SeedInfo = null;
}
