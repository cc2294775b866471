namespace Tuppets.Park;

/// <summary>Keeps the layouts of one kind of object, by the template's id.</summary>
public interface IGameObjectDefinitionRepository
{
    /// <summary>A later layout of the same id replaces the earlier one.</summary>
    void ConditionallyAddGameObjectDefinition(string id, GameObjectDefinition definition);

    GameObjectDefinition GetGameObjectDefinition(string id);
}
