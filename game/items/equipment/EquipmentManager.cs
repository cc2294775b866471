/*
 * Holds the catalogue of equipment kinds and one stock record per kind, whose durability is an
 * average for the pieces in stock. The product manager, with which the constructor registers this
 * class, supplies templates and player products to the GetExtensionData methods and counts to
 * ProductAmountChanged. The specific managers decide through IsEquipment which products belong
 * here, so they must be registered before templates are read, and templates must be read before
 * stock records, which look them up. Pieces leave the stock as copies and come back through
 * MoveToWarehouse, which corrects the average.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Rules;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Tools, weapons and clothing: their kinds, and how worn the stock of each is on average.</summary>
public partial class EquipmentManager : IEquipmentManager, IProductTemplateExtender
{
    private readonly List<IEquipmentTemplate> _templates = [];
    private readonly List<ISpecificEquipmentManager> _managers = [];
    private readonly IProductManager _productManager;
    private readonly IMessageBus _messageBus;
    private readonly List<IEquipment> _warehouseEquipments = [];
    private readonly ISoundManager _soundManager;

    public EquipmentManager(IProductManager productManager, IMessageBus messageBus, ITaskFactory taskFactory, ISoundManager soundManager)
    {
        _productManager = productManager;
        _messageBus = messageBus;
        _soundManager = soundManager;
        _ = messageBus.Subscribe<DeInitializeApplicationMessage>(_ => Clear());
        _ = messageBus.Subscribe<ShowLoadingScreenMessage>(_ => _isLoading = true);
        _ = messageBus.Subscribe<LoadingScreenHiddenMessage>(_ => _isLoading = false);
        productManager.RegisterProductInfoHandler(this);
        taskFactory.AddTaskCreationHandler("equip", CreateTask);
    }

    public static float CalcAverage(float oldDurability, int oldCount, int newCount, float addedDurability) =>
        Wear.Average(oldDurability, oldCount, newCount, addedDurability);

    public virtual IEquipmentTemplate? GetTemplate(string id) => _templates.Find(template => template.Id == id);

    /// <summary>
    /// Hands out the live list, which Clear empties, not a copy.
    /// </summary>
    public IReadOnlyList<IEquipmentTemplate> GetTemplates() => _templates;

    /// <summary>
    /// Null, an empty list and NONE alone give nothing, since All is also true of an empty list;
    /// NONE beside another type goes on to the filter.
    /// </summary>
    public virtual IEnumerable<IEquipmentTemplate> GetEquipmentForActivityTypes(IEnumerable<ActivityType>? types) =>
        types == null || types.All(type => type == ActivityType.NONE) ? [] : _templates.FindAll(template => template.ActivityTypes.Contains(types));

    public virtual void RegisterManager(ISpecificEquipmentManager manager) => _managers.Add(manager);

    /// <summary>
    /// A product is equipment as soon as one registered manager accepts its categories; with no
    /// managers registered, none is.
    /// </summary>
    public bool IsEquipment(IProductTemplate? template) => _managers.Exists(manager => manager.ValidateCategories(template?.Categories));

    /// <summary>None for a kind that has never been in the stock.</summary>
    public IEquipment? GetWarehouseEquipment(string templateId) => _warehouseEquipments.Find(record => record.EquipmentId == templateId);

    /// <summary>
    /// An id that isn't in the catalogue leaves the template as it was.
    /// </summary>
    public void SetTemplateForEquipment(IEquipment equipment) => equipment.Template = GetTemplate(equipment.EquipmentId) ?? equipment.Template;

    public virtual IEquipment CreateEquipmentFromWarehouse(IEquipment warehouseEquipment)
    {
        // A separate object, so wearing the piece down later doesn't touch the average in the
        // stock record. The template must be linked already, as the managers get it below.
        var piece = new VOEquipment { EquipmentId = warehouseEquipment.EquipmentId, Template = warehouseEquipment.Template, Durability = warehouseEquipment.Durability };
        foreach (var manager in _managers)
            piece.AddExtensionData(manager.GetExtensionData(piece, piece.Template!));
        return piece;
    }

    /// <summary>
    /// The average stays as it is, since ProductAmountChanged ignores a falling count.
    /// </summary>
    public virtual void RemoveEquipment(IEquipmentTemplate template, int amount) => _productManager.RemoveProduct(template.ProductTemplate, amount);

    public virtual bool CanMoveToWarehouse(IEmployee? employee, IEquipment equipment) =>
        _productManager.HasWarehouseSpace([One(equipment)]);

    public virtual void MoveToWarehouse(IEmployee? employee, IEquipment equipment)
    {
        if (equipment is { Durability: > 0, Template: { } template })
        {
            // Count and average are read before AddProduct, which raises the count and averages
            // the piece in as new. With 3 in stock, the average is then worked out again from 3 to
            // 4 with the piece's real durability.
            var count = _productManager.GetProductCount(equipment.EquipmentId);
            var average = GetWarehouseEquipment(equipment.EquipmentId)?.Durability ?? 0;
            _productManager.AddProduct(template.ProductTemplate, 1);
            // The stock has taken it for a new one.
            var stock = GetWarehouseEquipment(equipment.EquipmentId)!;
            stock.Durability = CalcAverage(average, count, count + 1, equipment.Durability);
            _messageBus.Publish(new EquipmentChangedMessage(this, stock));
        }
        // The managers are told even when the piece was too worn to be stored, so its wearer
        // doesn't keep what it gave.
        if (employee != null)
            _managers.ForEach(manager => manager.UnEquip(employee, equipment, equipment.Template!));
    }

    public virtual void ShowNoSpaceLeftMessage(IEquipment equipment) => _productManager.ShowNoSpaceLeftMessage([One(equipment)]);

    public virtual IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data)
    {
        if (!IsEquipment(template))
            return null;
        var equipment = new VOEquipmentTemplate { Id = template.Id, ActivityTypes = ReadActivityTypes(data["activity_types"]), Durability = data.Number("durability") };
        foreach (var manager in _managers)
            equipment.AddExtensionData(manager.GetExtensionData(template, data));
        _templates.Add(equipment);
        return equipment;
    }

    /// <summary>An entry that is linked a second time keeps the record that it has.</summary>
    public virtual IUserProductExtension? GetExtensionData(IUserProduct product, JToken data) =>
        IsEquipment(product.ProductTemplate) && !product.HasExtensionData<IEquipment>() ? AddRecord(product, data.Number("durability")) : null;

    /// <summary>What comes in from outside is new.</summary>
    public virtual void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount)
    {
        if (newCount <= oldCount || !IsEquipment(product.ProductTemplate))
            return;
        if (product.GetExtensionData<IEquipment>() is not { } stock)
        {
            // Pieces without a record have an unknown wear, so this stops instead of making up an
            // average.
            if (oldCount > 0)
                throw new InvalidOperationException($"The stock of {product.ProductId} has no durability.");
            product.AddExtensionData(stock = AddRecord(product, 0));
        }
        stock.Durability = CalcAverage(stock.Durability, oldCount, newCount, stock.Template!.Durability);
    }

    private static ProductCount One(IEquipment equipment) => new() { Product = equipment.Template!.ProductTemplate, Count = 1 };

    /// <summary>
    /// A missing entry gives an empty list, an array one type per element, and a single value a
    /// list of one.
    /// </summary>
    private static List<ActivityType> ReadActivityTypes(JToken? types) => types switch
    {
        null => [],
        JArray list => [.. list.Select(type => new ActivityType(type.ToString()))],
        _ => [types.ToString()],
    };

    private VOEquipment AddRecord(IUserProduct product, float durability)
    {
        var stock = new VOEquipment { EquipmentId = product.ProductId, Durability = durability };
        SetTemplateForEquipment(stock);
        // The player's record may come a second time, with new entries for the same products.
        _warehouseEquipments.RemoveAll(record => record.EquipmentId == product.ProductId);
        _warehouseEquipments.Add(stock);
        return stock;
    }

    /// <summary>
    /// The registered managers stay: SpecificEquipmentManager registers in its constructor only,
    /// and without them no product would count as equipment.
    /// </summary>
    private void Clear()
    {
        _templates.Clear();
        _warehouseEquipments.Clear();
    }
}
