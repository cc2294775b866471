/*
 * Writes a kind of work as its TypeString and reads it back through the cast, which throws for an
 * unregistered text.
 */
using Tuppets.App;

namespace Tuppets.Villagers;

[SharedConverter(7)]
public class WorkingPlaceTypeConverter() : NamedTypeConverter<WorkingPlaceType>(text => (WorkingPlaceType)text, type => type.TypeString);
