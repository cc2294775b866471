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

    public override void Init()
    {
        _pageContentProvider ??= new(PagedListConfig) { UpdateDelegate = UpdateProduct, ResetDelegate = ResetProduct };
        var bus = ServiceLocator.Get<IMessageBus>();
        AddSubscribtionForCleanup(bus.Subscribe<ProductsChangedMessage>(_ => RefreshProducts()));
        AddSubscribtionForCleanup(bus.Subscribe<SeedAddedToFieldMessage>(_ => Close()));
        InfoText.Text = Entity?.GetModule<FieldDataProvider>() is { IsPlanted: false } empty ? $"{empty.Template.NeededSeedAmount}x" : "";
        RefreshProducts();
    }

    public void RefreshProducts() =>
        _pageContentProvider?.UpdateData([.. ServiceLocator.Get<IProductManager>().GetTemplates().Select(product => product.GetExtensionData<ISeedInfo>()).OfType<ISeedInfo>()]);

    private static void UpdateProduct(SeedViewModel vm, ISeedInfo seed) => vm.SeedInfo = seed;

    private static void ResetProduct(SeedViewModel vm) => vm.SeedInfo = null;
}
