/*
 * Converts UpgradeType from text by a cast and back through TypeString.
 */
using Tuppets.App;

namespace Tuppets.Buildings;

[SharedConverter(10)]
public class UpgradeTypeConverter() : NamedTypeConverter<UpgradeType>(text => (UpgradeType)text, type => type.TypeString, UpgradeType.NONE);
