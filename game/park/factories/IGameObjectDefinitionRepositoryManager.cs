namespace Tuppets.Park;

/// <summary>The layouts of all kinds, by the manifest's name of the kind.</summary>
public interface IGameObjectDefinitionRepositoryManager
{
    void ConditionallyAddGameObjectDefinition(string type, string id, GameObjectDefinition definition);

    GameObjectDefinition GetGameObjectDefinition(string type, string id);
}
