namespace Tuppets.Park;

/// <summary>The templates of one kind of object, in the server's order.</summary>
public class TemplateRepository<TTemplate>
    where TTemplate : VOParkObjectTemplate
{
    private List<TTemplate>? _templates;

    public TTemplate? GetTemplate(string id) => _templates?.Find(template => template.id == id);

    /// <summary>The list itself; none before the first templates have come.</summary>
    public List<TTemplate>? GetTemplates() => _templates;

    public TTemplate? GetTemplateByPlanID(string planId) => _templates?.Find(template => template.construction_plan_id == planId);

    /// <summary>Only an empty repository takes templates: entities keep theirs while the game runs.</summary>
    public void SetTemplates(IEnumerable<TTemplate>? newTemplates)
    {
        if (newTemplates != null && _templates is not { Count: > 0 })
            _templates = [.. newTemplates];
    }

    public void ClearTemplates() => _templates?.Clear();
}
