using Engine;

namespace Tuppets.Faith;

/// <summary>The paintings in the player's cave, and the boxes that hold their parts.</summary>
public interface IPaintingsManager
{
    /// <summary>Those that have a painting for the player's level.</summary>
    IEnumerable<PaintingThemes> GetAllowedThemes();

    /// <summary>None until the own park stands.</summary>
    VOPaintingsChamber? PaintingsChamber { get; }

    List<VOPaintingBox> GetPaintingBoxes();

    List<VOPaintingBox> GetPaintingBoxesForTheme(PaintingThemes theme);

    List<VOPaintingTemplate> GetPaintingTemplates();

    List<VOPaintingTemplate> GetPaintingTemplates(PaintingThemes theme);

    VOPaintingTemplate? GetPaintingTemplate(string paintingId);

    List<VOPainting> GetUserPaintings();

    List<VOPainting> GetUserPaintings(PaintingThemes theme);

    VOPainting? GetUserPainting(string paintingId);

    VOPaintingTemplate? GetPaintingTemplateForPart(string partId);

    VOPaintingPartTemplate? GetPartTemplate(string partId);

    /// <summary>It is not on the wall yet.</summary>
    bool PartUsable(string partId);

    /// <summary>The player has earned boxes of a kind: draws their parts, puts them into the cave and tells the server.</summary>
    void OpenBoxes(string paintingBoxId, int amount);

    void AddPaintingBoxToWarehouse(VOPaintingBox paintingBox);

    /// <summary>Uses up a box.</summary>
    void AddPaintingPartToPainting(string paintingBoxId, string partId);

    /// <summary>Adds a part that has been paid for.</summary>
    void AddPaintingPartToPainting(string partId);

    void RecyclePaintingBox(string paintingBoxId, string partId);

    void RemovePaintingBox(string paintingBoxId, string paintingPartId);

    Color GetThemeColor(PaintingThemes theme);
}
