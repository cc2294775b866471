namespace Tuppets.Core;

public interface ITemplateNameProviderModule
{
    /// <summary>The text of the entity type: entity managers find entities of a type by it.</summary>
    string TemplateName { get; }

    GameEntityType GameEntityType { get; }
}
