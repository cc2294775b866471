using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Ui;

/// <summary>Builds the picture of a park object that stands in no park, such as one that could be built.</summary>
public static class UIGameEntityRenderer
{
    private const string Objects = "object";

    /// <summary>Whoever asks for it places it and destroys it.</summary>
    public static SceneObject CreateGameObject(string type, string id)
    {
        var entity = new GameEntity();
        entity.Spatial = new SimpleSpatialModule(entity);
        entity.Renderer = new MeshRenderModule(ServiceLocator.Get<IMessageBus>());
        var definition = ServiceLocator.Get<IGameObjectDefinitionRepositoryManager>().GetGameObjectDefinition(type, id);
        var built = new SceneObject($"ui.{type}.{id}");
        built.Add<GameEntityComponent>().GameEntity = entity;
        if (ParkRenderComponent.Instance is { } looks)
            Build(built, entity, definition, new ObjectComponentFactory(looks));
        foreach (var element in built.AllBelow<VisualElementComponent>(true))
            element.Object.LocalPosition = Vector3.Zero;
        return built;
    }

    private static void Build(SceneObject built, GameEntity entity, GameObjectDefinition definition, ObjectComponentFactory factory)
    {
        var components = ServiceLocator.Get<GameComponentRepository>();
        foreach (var reference in definition.Components.Where(static part => part.type == Objects && string.IsNullOrEmpty(part.state)))
            factory.BuildObject(built, entity.Spatial.Flipped, components.GetEntry(reference.compref), reference, Cell.Empty, entity);
    }
}
