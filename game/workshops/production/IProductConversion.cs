using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>A recipe of a workshop.</summary>
public interface IProductConversion
{
    MongoId Id { get; }
}
