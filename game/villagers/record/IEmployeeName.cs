namespace Tuppets.Villagers;

/// <summary>A name that villagers can have.</summary>
public interface IEmployeeName
{
    string Id { get; }

    string Translation { get; }

    Gender Gender { get; }
}
