using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>How a kind of equipment is mended.</summary>
public interface IRepairing
{
    MongoId Id { get; }
}
