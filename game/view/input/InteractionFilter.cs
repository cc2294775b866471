/*
 * Decides by two sets of identifiers whether an entity may be touched: a forbidden template is
 * refused first, then an empty allowed set lets the rest through, and otherwise the entity must be
 * named by its template, villager group or kind.
 */
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.View;

/// <summary>Which entities the player may touch at the moment.</summary>
internal sealed class InteractionFilter
{
    private const string Employees = "employees";

    private readonly HashSet<string> _interactableEntities = [];
    private readonly HashSet<string> _noninteractableEntities = [];

    /// <summary>
    /// Doesn't lift an earlier Forbid of the same template, which holds until Clear.
    /// </summary>
    public void Allow(string identifier) => _interactableEntities.Add(identifier);

    public void Forbid(string identifier)
    {
        _noninteractableEntities.Add(identifier);
        _interactableEntities.Remove(identifier);
    }

    public void Clear()
    {
        _interactableEntities.Clear();
        _noninteractableEntities.Clear();
    }

    public bool Accepts(GameEntity entity)
    {
        var template = entity.GetModule<ParkObjectDataProvider>()?.Template.id;
        if (template != null && _noninteractableEntities.Contains(template))
            return false;
        if (_interactableEntities.Count == 0)
            return true;
        if (template != null)
            return _interactableEntities.Contains(template);
        if (entity.GetModule<EmployeeDataProvider>() is { } villager)
            return _interactableEntities.Contains(Employees)
                || _interactableEntities.Contains(Employees + (villager.Data.Gender == Gender.Female ? "_female" : "_male"));
        // An entity with no template, villager data or kind name can't be named, so it stays
        // touchable even while the allowed set is narrowed.
        return entity.GetModule<ITemplateNameProviderModule>() is not { } kind || _interactableEntities.Contains(kind.TemplateName);
    }
}
