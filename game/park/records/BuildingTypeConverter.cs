/*
 * Writes a BuildingType as its text and reads it through the cast, which throws on unknown texts.
 */
using Tuppets.App;

namespace Tuppets.Park;

[SharedConverter(4)]
public class BuildingTypeConverter() : NamedTypeConverter<BuildingType>(text => (BuildingType)text, type => type.TypeString);
