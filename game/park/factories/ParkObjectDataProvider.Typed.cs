/*
 * Repeats the template and the record under the kind's own types, so that modules need no casts.
 */
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>The base of each kind's own module.</summary>
public class ParkObjectDataProvider<TTemplate, TData>(GameEntity owner, TTemplate template, TData data, GameEntityType gameEntityType)
    : ParkObjectDataProvider(owner, template, data, gameEntityType)
    where TTemplate : VOParkObjectTemplate
    where TData : VOParkObject
{
    /// <summary>
    /// Hides the base property but holds the same object, so changes are seen through both.
    /// </summary>
    public new TTemplate Template { get; } = template;

    public new TData Data { get; } = data;
}
