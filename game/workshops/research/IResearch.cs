using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>Something that the tribe can find out.</summary>
public interface IResearch
{
    MongoId Id { get; }
}
