/*
 * Fills the roots of EntityRenderComponent with pictures of park objects and keeps their
 * state-dependent parts up to date. RecreateVisuals picks the component references that fit the
 * entity's state and passes each to the factory for its type. The factories are given this object
 * and call back into CreateVisualElement, which makes a place and applies the scene template to
 * it. CustomizePrefab connects animated templates to the entity's AnimationModule. Parts that
 * depend on state are gathered by WatchStates and asked again in each TimedUpdate.
 */
using Engine;
using Hollbek.Animations;
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Developer;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Shows all park objects: buildings, sites, fields, decorations, what can be harvested, animals.</summary>
public class ParkRenderComponent : EntityRenderComponent, IVisualElementFactory
{
    private const string Template = "prefab";

    /// <summary>What the parts of animals and other things that nobody places are copies of.</summary>
    public SceneObject? VisualElementBase;

    /// <summary>The same for everything that the player can place.</summary>
    public SceneObject? BuildingVisualBase;

    /// <summary>
    /// Each thread has its own value, so Instance is null on a thread where Init hasn't run.
    /// </summary>
    [ThreadStatic]
    private static ParkRenderComponent? _instance;

    private readonly Dictionary<string, IComponentFactory> _componentFactories = [];
    private readonly List<IVisualStateComponent> _visualStateComponents = [];
    private GameComponentRepository _gameComponentRepo = null!;

    /// <summary>Builds pictures of park objects for the interface too.</summary>
    public static IVisualElementFactory? Instance => _instance.Alive();

    public override bool TimedUpdate(float dtime)
    {
        base.TimedUpdate(dtime);
        for (var i = 0; i < _visualStateComponents.Count; i++)
        {
            // Parts of destroyed pictures leave the list only here. After a removal the index
            // steps back: if number 2 goes, the former number 3 is now number 2 and is looked at
            // next.
            if (_visualStateComponents[i].Alive() is { } part)
                part.UpdateVisualState();
            else
                _visualStateComponents.RemoveAt(i--);
        }
        return true;
    }

    /// <summary>A component of a type that nobody builds stays unseen.</summary>
    public void CreateComponent(SceneObject root, GameEntity entity, GameObjectComponentDefinition component, GameObjectComponentRef reference)
    {
        if (_componentFactories.TryGetValue(reference.type, out var factory))
            factory.CreateComponent(root, entity, component, reference);
    }

    public virtual void CreateVisualElement(
        SceneObject visualObject, string? resourcePack, bool flipped, VisualElementDefinition element, string spriteName, string suffix, GameEntity entity)
    {
        // Sprite name and suffix together identify the place, so a repeated call renews it rather
        // than adding another.
        var place = visualObject.Find(spriteName + suffix) ?? CreatePlace(visualObject, spriteName + suffix, element, entity);
        // Needed even if the value is the same, because the setter also runs Refresh, which puts
        // the place on its cell.
        place.Get<VisualElementComponent>()!.Flipped = flipped;
        if (element.type != Template)
            return;
        TryToApplyPrefab(place, spriteName, resourcePack, entity);
        // Finds nothing while the template is still to be loaded; OnLatePrefabApplied then does
        // this step.
        WatchStates(place);
    }

    protected override void Init()
    {
        base.Init();
        _gameComponentRepo = ServiceLocator.Get<GameComponentRepository>();
        var objects = new ObjectComponentFactory(this);
        _componentFactories["object"] = objects;
        _componentFactories["animatedobject"] = objects;
        LayerName = SilentEntityManager.LAYER_GAME_OBJECT;
        _instance = this;
    }

    /// <summary>Shows the components of the entity's state; in a state without any, those that belong to none.</summary>
    protected override void RecreateVisuals(SceneObject root, GameEntity entity)
    {
        if (entity.GetModule<GameObjectDefinition>() is not { } definition)
            return;
        var state = entity.Renderer.State;
        // With references for the states "a", "a" and none, state "a" shows the first two and
        // state "b" only the last. The two groups are never mixed.
        var hasState = definition.Components.Exists(reference => reference.state == state);
        foreach (var reference in definition.Components)
        {
            if (reference.state == (hasState ? state : null))
                CreateComponent(root, entity, _gameComponentRepo.GetEntry(reference.compref), reference);
        }
    }

    /// <summary>Templates with a state graph are brought to life.</summary>
    protected override void CustomizePrefab(SceneObject instance, GameEntity entity)
    {
        base.CustomizePrefab(instance, entity);
        if (instance.GetBelow<AutoAnimationController>() is not { } controller)
        {
            // A module from an earlier picture would still hold that picture's controller.
            entity.RemoveModules<AnimationModule>();
            return;
        }
        // The module stays with the entity when its picture is rebuilt, only the controller is
        // exchanged.
        var module = entity.GetModule<AnimationModule>();
        if (module == null)
            entity.AddModule(module = new AnimationModule());
        module.SetController(controller);
        // Park objects find their clips by template id. Without park data or an id, the name of
        // the scene object decides.
        var clips = ServiceLocator.Get<AnimationRepository>().GetAnimationResourceProvider(entity.GetModule<ParkObjectDataProvider>()?.Data.TemplateId ?? instance.Name);
        controller.Initialize(instance.GetBelow<SimpleMecanimAnimationPlayer>()!, clips, ChooseFilter(entity));
        // The new picture knows nothing of the state the entity is already in, so that state is
        // applied here. A renderer of another class, or a state without an entry, leaves the
        // controller as initialized.
        if ((entity.Renderer as MeshRenderModule)?.GetStateInfo(entity.Renderer.State) is not { } state)
            return;
        if (!string.IsNullOrEmpty(state.VisualState))
            module.SetVisualState(state.VisualState, state.NextState, true);
        if (!string.IsNullOrEmpty(state.Animation))
            module.PlayAnimation(state.Animation, state.NextState, false);
    }

    protected override void OnLatePrefabApplied(SceneObject place) => WatchStates(place);

    /// <summary>
    /// Animal data is asked for first and wins if an entity has both. The path network is that of
    /// the instance current at this moment.
    /// </summary>
    private IAutoAnimationFilter ChooseFilter(GameEntity entity) =>
        entity.GetModule<AnimalDataProvider>() is { } animal ? new AnimalAnimationFilter(animal, InstanceManager.Current.PathNetwork)
        : entity.GetModule<PetsDataProvider>() is { } pet ? new PetsAnimFilter(pet, InstanceManager.Current.PathNetwork)
        : new SimpleAutoAnimationFilter();

    private SceneObject CreatePlace(SceneObject visualObject, string name, VisualElementDefinition element, GameEntity entity)
    {
        var isPlacable = entity.HasModule<IPlacableModule>();
        var template = isPlacable ? BuildingVisualBase : VisualElementBase;
        var place = template is null ? new SceneObject(name, visualObject) : Things.Copy(template, visualObject);
        place.Name = name;
        // A component that the template brings along is kept. Otherwise the entity decides: with
        // an IPlacableModule it gets the raised variant.
        var component = place.Get<VisualElementComponent>()
            ?? (isPlacable ? place.Add<VisualBuildingElementComponent>() : place.Add<VisualElementComponent>());
        // Must be set before CreateVisualElement sets Flipped, as Refresh does nothing without a
        // definition.
        component.VisualElement = element;
        place.Accompany<VisualElementEditorComponent, VisualElementDefinition>(element);
        return place;
    }

    // Pooled pictures come back again and again, each part is watched once.
    private void WatchStates(SceneObject place)
    {
        // Without a binding there is nobody to ask for state flags, so the parts stay as the
        // template has them.
        if (place.GetBelow<IVisualGameEntityBinding>() is null)
            return;
        foreach (var part in place.AllBelow<IVisualStateComponent>(true))
        {
            if (!_visualStateComponents.Contains(part))
                _visualStateComponents.Add(part);
            // At once, or it would be seen for a frame as it was written.
            part.UpdateVisualState();
        }
    }
}
