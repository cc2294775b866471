/*
 * Read-only view of what park objects' records share: cell, flip, id and template.
 */
namespace Tuppets.Park;

public interface IVOParkObject
{
    int cell_x { get; }

    int cell_y { get; }

    bool flipped { get; }

    MongoId id { get; }

    string TemplateId { get; }
}
