namespace Tuppets.Park;

/// <summary>The factories as those see them who feed them.</summary>
public interface IInitializableFactoryManager
{
    void DeInitialize();

    void ClearProtoypes();

    /// <summary>Fills the kinds that have no templates yet.</summary>
    void HandlePrototypes(GetGamePrototypesResponse response);

    void ConditionallyAddGameObjectDefinition(string type, string id, GameObjectDefinition definition);
}
