/*
 * Handles painting boxes from the product data until they are used up. GetExtensionData registers
 * each box kind in _boxTemplates, and OpenBoxes uses that to create boxes through
 * CreatePaintingBoxCommand, which calls back into AddPaintingBoxToWarehouse. Boxes earned while
 * there is no chamber wait in _earnedEarly until OpenPendingBoxes runs. The stored boxes belong to
 * the chamber, so without one the lookups find nothing.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Items;

namespace Tuppets.Faith;

// The boxes: as products, and as they lie in the cave.
public partial class PaintingsManager : IProductTemplateExtender
{
    /// <summary>
    /// By the id of the product template, which is also the box's PaintingBoxId.
    /// </summary>
    private readonly Dictionary<string, IPaintingBoxTemplate> _boxTemplates = [];

    // Boxes that came before the cave stood.
    private readonly List<string> _earnedEarly = [];

    public List<VOPaintingBox> GetPaintingBoxes()
    {
        var boxes = PaintingsChamber?.Boxes ?? [];
        // Links each box to its registered template on every call; a box of an unknown kind keeps
        // what it had.
        boxes.ForEach(box => box.Template = _boxTemplates.GetValueOrDefault(box.PaintingBoxId) ?? box.Template);
        return boxes;
    }

    public List<VOPaintingBox> GetPaintingBoxesForTheme(PaintingThemes theme) => GetPaintingBoxes().FindAll(box => box.Template?.Theme == theme);

    /// <summary>
    /// Does one of three things: keeps the boxes for later, creates them, or logs a warning. The
    /// theme needs at least one part, or the draw would have nothing to choose from. An amount
    /// below 1 does nothing.
    /// </summary>
    public void OpenBoxes(string paintingBoxId, int amount)
    {
        if (amount < 1)
            return;

        if (PaintingsChamber is null)
            _earnedEarly.AddRange(Enumerable.Repeat(paintingBoxId, amount));
        else if (_boxTemplates.GetValueOrDefault(paintingBoxId) is { } template && GetPaintingTemplates(template.Theme).Exists(painting => painting.Parts.Count > 0))
            new CreatePaintingBoxCommand([.. Enumerable.Range(0, amount).Select(_ => new VOPaintingBox { PaintingBoxId = paintingBoxId, Template = template })]).Execute();
        else
            Core.Logger.Log($"[Paintings]There is nothing that a {paintingBoxId} could hold.", Core.LogLevel.Warning);
    }

    /// <summary>
    /// PartId must be drawn by now, as the news is looked up by it. With several boxes the last one
    /// decides the news.
    /// </summary>
    public void AddPaintingBoxToWarehouse(VOPaintingBox paintingBox)
    {
        PaintingsChamber?.Boxes.Add(paintingBox);
        ContainerModule.FindChamber<PaintingsChamberModule>()?.News = GetPaintingTemplateForPart(paintingBox.PartId);
    }

    public void RecyclePaintingBox(string paintingBoxId, string partId)
    {
        if (FindBox(paintingBoxId, partId) is { } box)
            new RecyclePaintingPartCommand(box, PaintingsChamber!).Execute();
    }

    /// <summary>
    /// Takes out one box per call; others with the same kind and part stay.
    /// </summary>
    public void RemovePaintingBox(string paintingBoxId, string paintingPartId)
    {
        if (FindBox(paintingBoxId, paintingPartId) is { } box)
            PaintingsChamber!.Boxes.Remove(box);
    }

    /// <summary>
    /// Also registers the template as it returns it. The theme is read without regard to case, and
    /// a missing or unknown one gives null.
    /// </summary>
    public IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data) =>
        template.Categories.Contains(ProductCategory.PaintingBox) && Enum.TryParse<PaintingThemes>((string?)data.SelectToken("painting.painting_theme"), true, out var theme)
            ? _boxTemplates[template.Id] = new VOPaintingBoxTemplate { Id = template.Id, Theme = theme }
            : null;

    public IUserProductExtension? GetExtensionData(IUserProduct product, JToken data) => product.ProductTemplate?.GetExtensionData<IPaintingBoxTemplate>() is { } template
        ? new VOPaintingBox { PaintingBoxId = template.Id, Template = template, PartId = (string?)data["part_id"] ?? "" }
        : null;

    public void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount)
    {
    }

    private VOPaintingBox? FindBox(string paintingBoxId, string partId) => PaintingsChamber?.Boxes.Find(box => box.PaintingBoxId == paintingBoxId && box.PartId == partId);

    // One command for each run of boxes of one kind.
    private void OpenPendingBoxes()
    {
        if (PaintingsChamber is not { } chamber)
            return;

        // Copied before both lists are cleared, and cleared before the boxes are opened, so a
        // later call can't open them again.
        string[] kinds = [.. chamber.PendingBoxes, .. _earnedEarly];
        chamber.PendingBoxes.Clear();
        _earnedEarly.Clear();
        for (int first = 0, count; first < kinds.Length; first += count)
        {
            // Counts equal neighbours only: a, a, b, a gives runs of 2, 1 and 1, so three calls.
            // The count is at least 1, which keeps the loop moving.
            count = kinds.Skip(first).TakeWhile(kinds[first].Equals).Count();
            OpenBoxes(kinds[first], count);
        }
    }
}
