using System.Numerics;
using Tuppets.Core;

namespace Tuppets.Faith;

/// <summary>A box was used or traded in.</summary>
public class PaintingBoxWarehouseChangedMessage(object sender) : MessageBase(sender);

/// <summary>A part was added to this painting: it is to be brought into view.</summary>
public class ShowPaintingMessage(object sender, string paintingId) : MessageBase(sender)
{
    public string PaintingId { get; } = paintingId;
}

/// <summary>A part that was just added is to appear on the wall.</summary>
public class ShowPartAddedEffectMessage(object sender, string paintingId, string partId, Vector3 startPosition) : MessageBase(sender)
{
    public string PaintingId { get; } = paintingId;

    public string PartId { get; } = partId;

    public Vector3 StartPosition { get; } = startPosition;
}
