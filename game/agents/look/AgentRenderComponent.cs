/*
 * Builds the figures of villagers, dresses them and drives their jobs and effects each frame. Init
 * registers the colours and the factory for agent components, which RecreateVisuals then uses to
 * build what an entity's current state asks for. CustomizePrefab gives the instance its material,
 * clothes, merged skin and animations, and SetFigure ties its controller to the entity's
 * AgentModule. That controller is the link between the halves: UpdateAgents passes over an agent
 * without one, and RecreateVisuals uses the old one to let a new figure carry on where the last
 * stood.
 */
using System.Numerics;
using Engine;
using Hollbek.Animations;
using Tuppets.Core;
using Tuppets.Friends;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Agents;

/// <summary>Shows the villagers of the park and lets them live: their jobs go on once a frame.</summary>
public class AgentRenderComponent : EntityRenderComponent, IVisualElementFactory, IActorFactoryConfig
{
    private const string Template = "prefab";
    private const string NothingToDo = "nothing to do";
    /// <summary>
    /// A figure at this distance or farther from its entity is not followed when visuals are
    /// recreated.
    /// </summary>
    private const float LongestStep = 1;
    /// <summary>
    /// With a random number from 0 up to 1, the effect's speed falls between 0.75 and 1.25.
    /// </summary>
    private const float SighSpread = 0.5f;

    public SceneObject? VisualElementBase;

    public List<Color> _HairColors = [];
    public List<Color> _SkinColors = [];
    public List<Color> _ClothColors = [];
    public List<Color> _ShoeColors = [];
    public List<Color> _AccessoryColors = [];
    public List<DyeInfo> _DyeColors = [];

    public Template? FXDudeHasNothingToDo;
    public Template? FXDudeFriendHighlighting;

    private readonly Dictionary<string, IComponentFactory> _componentFactories = [];
    private GameComponentRepository _gameComponentRepo = null!;

    /// <summary>How fast the ring of a selected villager turns, and goes out.</summary>
    public enum ParticleSpeed
    {
        /// <summary>
        /// These numbers are cast straight to the ring's speed, so changing one changes the effect.
        /// </summary>
        standard = 1,
        deselected = 3,
    }

    public List<Color> HairColors => _HairColors;

    public List<Color> SkinColors => _SkinColors;

    public List<Color> ClothColors => _ClothColors;

    public List<Color> ShoeColors => _ShoeColors;

    public List<Color> AccessoryColors => _AccessoryColors;

    public List<DyeInfo> DyeColors => _DyeColors;

    public static void OnEmployeeSelected(GameEntity entity)
    {
        if (FindSelection(entity) is { } ring)
        {
            // Deselecting leaves the object inactive, so it is switched on before the ring plays.
            ring.Object.SetActive(true);
            ring.Speed = (float)ParticleSpeed.standard;
            ring.Play();
        }
    }

    public static void OnEmployeeDeselected(GameEntity entity)
    {
        if (FindSelection(entity) is { } ring)
        {
            ring.Speed = (float)ParticleSpeed.deselected;
            ring.Stop();
            ring.Object.SetActive(false);
        }
    }

    /// <summary>Jobs first, so that nobody moves a figure before it has been seen.</summary>
    public override bool TimedUpdate(float dtime)
    {
        UpdateAgents(dtime);
        return base.TimedUpdate(dtime);
    }

    public void CreateComponent(SceneObject root, GameEntity entity, GameObjectComponentDefinition component, GameObjectComponentRef reference)
    {
        // A type without a registered factory is passed over silently. Init registers only
        // "agent".
        if (_componentFactories.TryGetValue(reference.type, out var factory))
            factory.CreateComponent(root, entity, component, reference);
    }

    public void CreateVisualElement(
        SceneObject visualObject, string? resourcePack, bool flipped, VisualElementDefinition element, string spriteName, string suffix, GameEntity entity)
    {
        // A child that already bears the sprite's name is used again, so repeated calls for one
        // sprite don't pile up objects. Otherwise the template is copied, or an empty object made
        // if there is none.
        var place = visualObject.Find(spriteName)
            ?? (VisualElementBase is { } template ? Things.Copy(template, visualObject) : new SceneObject(spriteName, visualObject));
        // The Find above relies on this name at the next call.
        place.Name = spriteName;
        var component = place.Get<VisualElementComponent>() ?? place.Add<VisualElementComponent>();
        component.VisualElement = element;
        component.Flipped = flipped;
        if (element.type == Template)
            TryToApplyPrefab(place, spriteName, resourcePack, entity);
    }

    protected override void Init()
    {
        base.Init();
        // The factory keeps its config per thread, so its colours are available only on the thread
        // that runs Init.
        ActorFactory.SetFactoryConfig(this);
        _gameComponentRepo = ServiceLocator.Get<GameComponentRepository>();
        _componentFactories["agent"] = new ObjectComponentFactory(this);
        LayerName = SilentEntityManager.LAYER_AGENT;
    }

    protected override void OnParkSwitched(ParkSwitchedMessage message)
    {
        // Jobs are cancelled while the old children are still at hand, before the base class
        // handles the switch. Children without an entity or an AgentModule are skipped.
        foreach (var root in Object.Children)
            root.Get<GameEntityComponent>()?.GameEntity?.GetModule<AgentModule>()?.CancelCurrentJob();
        base.OnParkSwitched(message);
    }

    protected override void RecreateVisuals(SceneObject root, GameEntity entity)
    {
        // The old controller and its rotation are read before anything is built, because SetFigure
        // replaces the controller in the module.
        var before = entity.GetModule<AgentModule>()?.Controller as HumanActorController;
        var rotation = before?.GetRotation();
        // The figure may be a step ahead of its entity.
        if (before != null && Vector3.Distance(before.GetPosition(), new Vector3(entity.Spatial.X, 0, -entity.Spatial.Y)) < LongestStep)
            entity.Follow(before);
        // The definition lists components for several states; only those of the renderer's present
        // state are made.
        foreach (var reference in entity.GetModule<GameObjectDefinition>()?.Components ?? [])
        {
            if (reference.state == entity.Renderer.State)
                CreateComponent(root, entity, _gameComponentRepo.GetEntry(reference.compref), reference);
        }
        // There is nothing to hand over without a new figure, without an old one, or when both are
        // the same.
        if (FigureOf(entity) is not { } figure || before == null || figure == before)
            return;
        // The rotation has a value here, since before is not null.
        figure.ForceRotation(rotation!.Value);
        figure.GoOnFor(before);
        // Being selected is remembered by the employee, but the ring belongs to the prefab
        // instance, so a new instance has to be lit again.
        if (entity.GetModule<EmployeeDataProvider>()?.Selected == true)
            OnEmployeeSelected(entity);
    }

    protected override void CustomizePrefab(SceneObject instance, GameEntity entity)
    {
        base.CustomizePrefab(instance, entity);
        // A prefab without a skin stops here with an exception, before any module has been given a
        // material.
        var skin = instance.GetBelow<FigureSkin>() ?? throw new InvalidOperationException($"{instance.Name} has no skin to dress.");
        // Both modules and the merged skin share this one copy, so later changes of colour or
        // clothing show on the baked figure.
        var material = skin.Material!.Copy();
        // Assigning the material writes the stored colours into it. It has to come before Dress,
        // which changes clothing and hair through these modules.
        entity.GetModule<ColorSchemeModule>()?.ColorableMaterial = material;
        entity.GetModule<ClothingModule>()?.Material = material;
        if (entity.GetModule<EmployeeDataProvider>() is { } employee)
            Dress(instance, employee);
        // Baking follows dressing, because the groups whose parts Dress switches on and off are
        // removed by it.
        ActorFactory.MeshBake(instance, material);
        var figure = instance.GetBelow<HumanActorController>();
        if (instance.GetBelow<AutoAnimationController>() is { } graph && figure != null)
        {
            // The clips are found by the name up to the first underscore: "farmer_old" gives
            // "farmer_anim", and so does "farmer".
            var clips = ServiceLocator.Get<AnimationRepository>().GetAnimationResourceProvider(instance.Name.Split('_')[0] + "_anim");
            graph.Initialize(figure.GetAutoAnimationPlayer(), clips, new SimpleAutoAnimationFilter());
            // The state is set only once the graph has its player and clips.
            figure.SetVisualState("default");
        }
        entity.GetModule<AttachmentModule>()?.SetAnimationRepository(ServiceLocator.Get<AnimationRepository>());
        SetFigure(entity, instance);
        // The park's Y runs along negative Z: an entity at (3, 5) stands at (3, 0, -5).
        // RecreateVisuals compares distances with the same mapping.
        instance.Position = new Vector3(entity.Spatial.X, 0, -entity.Spatial.Y);
    }

    protected override void AddGameEntityComponents(SceneObject root, GameEntity entity)
    {
        base.AddGameEntityComponents(root, entity);
        if (entity.GetModule<AgentModule>() is not { } agent)
            return;
        // Looks again from the root, so that a controller or sound source outside the prefab
        // instance is found too.
        SetFigure(entity, root);
        // The highlight appears only in a park that is not one's own, during a friend's visit that
        // is not view-only, and only on employees with a human figure.
        if (FXDudeFriendHighlighting is { } highlight
            && agent.Controller is HumanActorController figure
            && !InstanceManager.IsOwn
            && ServiceLocator.Get<IFriendsManager>().Visits.GetVisitingFriend() is { ViewOnly: false }
            && entity.HasModule<EmployeeDataProvider>())
            agent.FriendHighlighting = highlight.Build(figure.Object);
    }

    private static Particles? FindSelection(GameEntity entity) => (entity.Renderer as MeshRenderModule)?.PrefabInstance?.GetBelow<Particles>(true);

    private static HumanActorController? FigureOf(GameEntity entity) => (entity.GetModule<AgentModule>()?.Controller as HumanActorController).Alive();

    private static void SetFigure(GameEntity entity, SceneObject place)
    {
        // Where the place has no controller, the module's becomes null, and UpdateAgents leaves
        // the agent alone until it gets another.
        if (entity.GetModule<AgentModule>() is { } agent)
        {
            agent.Controller = place.GetBelow<HumanActorController>();
            agent.SoundSource = place.GetBelow<SoundSource>();
        }
    }

    private static void Dress(SceneObject instance, EmployeeDataProvider employee)
    {
        // Taking out unworn clothes may leave a slot with no named part, and
        // CustomizeVariantWithPartNames then shows the slot's first one.
        ActorFactory.CustomizeVariantWithPartNames(instance, employee.Employee.GetBodyParts().Except(UnwornClothes(employee.Employee)));
        if (employee.Owner.GetModule<ClothingModule>() is { } clothes)
            UpdateClothingMaterials(employee.Employee, clothes);
        // This holds for ELDER and any phase with a higher value. Dressing an old villager again
        // does no harm to the hair, as Grey works only once.
        if (employee.Employee.LifePhase >= LifePhase.ELDER)
            employee.Owner.GetModule<ColorSchemeModule>()?.Grey();
    }

    /// <summary>Bodies of older parks still name clothes that nobody has put on. Without them they are in leaves.</summary>
    private static IEnumerable<string> UnwornClothes(IEmployee villager) =>
        (ServiceLocator.Get<IEmployeeManager>().GetBodyPartDefinitions() ?? []).SelectMany(part => part.Variants).Where(variant => variant.Category == ClothingType.Cloth)
            .Select(variant => variant.Id).Except(villager.GetEquipment().Select(piece => piece.Clothing()?.VariantId ?? ""));

    /// <summary>Leaves, unless something better is worn.</summary>
    private static void UpdateClothingMaterials(IEmployee data, ClothingModule clothes)
    {
        // All three types go back to leaves first, so that a piece taken off since the last call
        // leaves no trace of its material.
        foreach (var type in (ReadOnlySpan<ClothingType>)[ClothingType.Cloth, ClothingType.Accessory, ClothingType.Shoe])
            clothes.ChangeClothingMaterial(type, ClothigMaterial.Leaf);
        // Without an inventory the leaves stay. If two slots hold clothing of one type, the later
        // slot decides.
        foreach (var slot in data.Inventory?.Slots ?? [])
        {
            if (slot.Equipment?.Template?.GetExtensionData<IClothingTemplate>() is { } worn)
                clothes.ChangeClothingMaterial(worn.ClothingType, worn.ClothigMaterial);
        }
    }

    private void UpdateAgents(float dtime)
    {
        // Count is read anew on each round, so the walk keeps within the list even if a job adds
        // or removes children.
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i].Get<GameEntityComponent>()?.GameEntity is not { } entity)
                continue;
            var agent = entity.GetModule<AgentModule>();
            // Nobody walks before he can be seen.
            if (agent?.Controller == null)
                continue;
            agent.Advance(dtime);
            // The figure is asked for again after Advance, since the job may have changed it. The
            // effect is kept up only in one's own park.
            if (InstanceManager.IsOwn && FigureOf(entity) is { } figure && entity.GetModule<EmployeeDataProvider>() is { } employee)
                SetSleepEffect(employee, figure);
        }
    }

    /// <summary>Shows who has nothing to do.</summary>
    private void SetSleepEffect(EmployeeDataProvider employee, HumanActorController figure)
    {
        // A hunter is free with the hit, while his arm still swings.
        var isBusy = employee.IsAssigned || employee.Selected || employee.WalkingToAssignment || employee.Owner.GetModule<AgentModule>()?.CurrentJob is WorkJob;
        // The effect is recognised by the name it gets below, which keeps a figure from getting a
        // second one while the first is there.
        var shown = figure.Object.Find(NothingToDo);
        if (isBusy)
        {
            shown?.Destroy();
        }
        else if (shown == null && FXDudeHasNothingToDo is { } template)
        {
            var effect = template.Build(figure.Object);
            effect.Name = NothingToDo;
            // Each at a pace of its own: they don't sigh in chorus for long.
            effect.Get<Particles>()?.Speed = 1 + ((World.Random.NextSingle() - 0.5f) * SighSpread);
        }
    }
}
