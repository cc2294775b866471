/*
 * Fills a paged list with the player's painting boxes of one theme and offers a button that leads
 * to the building where such boxes are produced. Refresh does the whole lookup and keeps theme,
 * building and recipe; the button handler only uses what it stored. A click on a box opens the
 * popup for its part, and a warehouse message repeats Refresh for the stored theme. OnAwake has to
 * create the list provider before the first Refresh.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Faith;

/// <summary>The player's boxes of one theme, and the way to where more are made.</summary>
public class BoxesWarehouseViewModel : ViewModelBehavior
{
    public Button BtnToBuilding = null!;
    public PagedListConfig PagedListConfig = null!;
    public List<Graphic> ImgDecos = [];

    private PagedListProvider<VOPaintingBox, PaintingBoxViewModel> _boxes = null!;
    private PaintingThemes _theme;
    private BuildingDataProvider? _building;
    private IProductConversion? _recipe;

    public void Refresh(PaintingThemes selectedTheme)
    {
        var paintings = _serviceLocator.GetService<IPaintingsManager>();
        _theme = selectedTheme;
        ImgDecos.ForEach(deco => deco.Color = paintings.GetThemeColor(selectedTheme));
        _boxes.UpdateData(paintings.GetPaintingBoxesForTheme(selectedTheme));

        // The first product template whose box extension has this theme decides the recipe;
        // further box products of the same theme are not considered.
        var product = _serviceLocator.GetService<IProductManager>().GetTemplates().FirstOrDefault(template => template.GetExtensionData<IPaintingBoxTemplate>()?.Theme == selectedTheme);
        _recipe = product is null ? null : ServiceLocator.Get<IProductionManager>().GetConversion(product);
        // The first building whose template the recipe names is taken. If there is none, the
        // button below is disabled.
        _building = _serviceLocator.GetService<IInstanceManager>().Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
            .SelectMany(entity => entity.GetModules<BuildingDataProvider>()).FirstOrDefault(building => building.Template.id == _recipe?.BuildingId);
        BtnToBuilding.Interactable = _building != null;
    }

    public void OnPaintingBoxClicked(SceneObject source)
    {
        // A slot that was reset has no box and opens nothing.
        if (source.Get<PaintingBoxViewModel>()?.Data is not { } box)
            return;

        var data = new PaintingPartNotificationData { PaintingPartId = box.PartId, PaintingBoxId = box.PaintingBoxId };
        _bus.Publish(new ShowPopupMessage(this, typeof(PaintingPartNotification), [], data));
    }

    public void OnGotToBuildingButtonClicked()
    {
        if (_building is null || _recipe is null)
            return;

        new ProductionWindowAction(_building, ProductionWindowState.Selection, _recipe).Open(this);
        _bus.Publish(new FocusMessage(_building.Owner.Spatial.Cell, this, true));
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _boxes = new(PagedListConfig) { UpdateDelegate = static (view, box) => view.Data = box, ResetDelegate = static view => view.Data = null };
    }

    protected override void Init()
    {
        base.Init();
        AddSubscribtionForCleanup(_bus.Subscribe<PaintingBoxWarehouseChangedMessage>(_ => Refresh(_theme)));
    }
}
