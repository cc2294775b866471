namespace Tuppets.Villagers;

public interface IEmployee
{
    string Id { get; }

    Gender Gender { get; }
}
