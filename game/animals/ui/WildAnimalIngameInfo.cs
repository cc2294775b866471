/*
 * Shows one animal in two views, hunted or kept in a pen, and _huntable says which is on. Init
 * picks the first view and calls BuildView, which fills all labels, lists and icons from the
 * animal's template. The change button flips _huntable and builds again, so whatever depends on
 * the view belongs in BuildView.
 */
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Animals;

/// <summary>The panel over a wild animal: what it takes and what it gives, hunted or kept.</summary>
public class WildAnimalIngameInfo : IngameInfo
{
    public Label TxtTitle = null!;
    public Label TxtUsableEquipment = null!;
    public Label TxtPossibleResults = null!;
    public SceneObject BtnChangeView = null!;
    public Picture ToolImage = null!;
    public Label OtherView = null!;
    public SceneObject PenTile = null!;
    public Picture Pen = null!;
    public ListConfig ResultListConfig = null!;
    public ListConfig EquipmentListConfig = null!;

    private ListProvider<ProductCount, ProductQuantity>? _results;
    private ListProvider<ProductCount, ProductQuantity>? _equipment;
    private AnimalDataProvider _animal = null!;
    /// <summary>
    /// The view that is shown, not a trait of the animal: it changes with each accepted tap on the
    /// button.
    /// </summary>
    private bool _huntable;

    public override bool IgnoreAlwaysShow => true;

    /// <summary>
    /// Both views need data of their own; with only one of them the button is hidden and its click
    /// ignored.
    /// </summary>
    private bool Changeable => _animal.Template is { HuntInfo: not null, CollectInfo: not null };

    public override void Init()
    {
        base.Init();
        (_doScale, _moveWithEntity) = (false, false);
        _results ??= AnimalGoods.ListIn(ResultListConfig);
        _equipment ??= AnimalGoods.ListIn(EquipmentListConfig);
        _animal = Entity.GetModule<AnimalDataProvider>()!;
        // Opens on the hunt if there is one, otherwise on the pen.
        _huntable = _animal.HuntInfo != null;
        BuildView();
    }

    public void BuildView()
    {
        var kind = _animal.Template;
        var (weapons, snacks) = (kind.HuntInfo?.ActivityTypes, kind.CollectInfo?.ActivityTypes);
        BtnChangeView.SetActive(Changeable);
        // Crosswise on purpose: the button shows a tool of the view it leads to, so the hunting
        // view passes the snacks.
        CheckButtonIcon(_huntable ? snacks : weapons);
        TxtTitle.Text = _animal.Name;
        TxtUsableEquipment.Text = _huntable ? Loca.Get("animal_possible_weapons") : Loca.Get("animal_needed_equipment");
        TxtPossibleResults.Text = Loca.Get(_huntable ? "animal_possible_results" : "animal_results_in_pen");
        OtherView.Text = Loca.Get(_huntable ? "animal_job_tame" : "animal_job_hunt");
        ShowPen(_huntable ? null : kind.TameInfo);
        _results!.UpdateData(_huntable ? AnimalGoods.Loot(kind) : AnimalGoods.Products(kind));
        // Each kind of equipment is listed once with a count of 1, as the row needs a number.
        _equipment!.UpdateData(EquipmentFor(_huntable ? weapons : snacks).Select(product => new ProductCount { Product = product, Count = 1 }));
    }

    public void CheckButtonIcon(IEnumerable<ActivityType>? activityTypes)
    {
        // The first match stands for all of them; with no match the icon is hidden and keeps its
        // old sprite.
        var first = EquipmentFor(activityTypes).FirstOrDefault();
        ToolImage.Object.SetActive(first != null);
        if (first != null)
            ToolImage.Sprite = IconUtils.GetIcon(first.Skin);
    }

    public void OnChangeViewBtnClicked()
    {
        if (!Changeable)
            return;
        _huntable = !_huntable;
        BuildView();
    }

    // The smallest that has room for it.
    private void ShowPen(VOTameInfo? taming)
    {
        // An animal that needs 3 gets the pen of 4 out of pens with space 2, 4 and 6. If none is
        // large enough, or there is no taming to show, the result is null and the tile is hidden.
        var pen = taming is null ? null : ServiceLocator.Get<IFactoryManager>().GetFactory<EnclosureFactory>()?.Templates.GetTemplates()?.Where(pen => pen.Space >= taming.required_space).MinBy(pen => pen.Space);
        PenTile.SetActive(pen != null);
        if (pen != null)
            Pen.Sprite = VOConstructionPlan.GetIcon(pen.construction_plan_id, true);
    }

    /// <summary>
    /// A kind without hunting or collecting data passes null here, which counts as no activities.
    /// </summary>
    private static IEnumerable<IProductTemplate> EquipmentFor(IEnumerable<ActivityType>? activityTypes) =>
        ServiceLocator.Get<IEquipmentManager>().GetEquipmentForActivityTypes(activityTypes ?? []).Select(kind => kind.ProductTemplate);
}
