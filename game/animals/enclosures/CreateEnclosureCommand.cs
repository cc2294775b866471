/*
 * Creates a pen and starts its record with an empty list, so that counting or adding animals
 * doesn't meet null.
 */
using Tuppets.Park;

namespace Tuppets.Animals;

public class CreateEnclosureCommand : CreateEntityCommand
{
    public CreateEnclosureCommand(string name, EnclosureDataProvider enclosure, string? sound)
        : base(name, enclosure, sound) => enclosure.Data.Animals = [];
}
