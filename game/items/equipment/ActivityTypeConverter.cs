/*
 * Converts activity types by way of their text, with ActivityType.NONE handed to the base
 * converter.
 */
using Tuppets.App;

namespace Tuppets.Items;

[SharedConverter(8)]
public class ActivityTypeConverter() : NamedTypeConverter<ActivityType>(text => (ActivityType)text, type => type.TypeString, ActivityType.NONE);
