/*
 * Holds the composition of the game as plain data. Building the list only pairs types with a kind;
 * no service is created by it, so whoever reads the rows decides how each one is made. The private
 * helpers turn type arguments into ServiceRow values, which keeps a row to one line and lets the
 * compiler check the class against its interface where both are named. The list is filled once,
 * when the class is first used, and is handed out as a read-only list. To add a service, put its
 * row at the place where its turn should come.
 */
using Hollbek.Animations;
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Challenges;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Friends;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Publisher;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.App;

/// <summary>The game's services in the order in which the container knows them. The order decides who is updated and started before whom.</summary>
public static class ServiceRows
{
    /// <summary>
    /// Moving a row changes behaviour, since the position is the order. Each alias stands below the
    /// row of the service it points to, as IBalanceProvider does below IPaymentManager; keep that
    /// when rows move. UtilService is PerRequest because its users subscribe to the calls of the
    /// instance they are given: with a shared one, Localization would also receive the replies to
    /// chunks that another user asked for. The payment classes are written with their namespaces
    /// because Dunmar.Payment and Tuppets.Payment both have a PaymentService and a PaymentManager,
    /// and these are separate services with rows of their own.
    /// </summary>
    public static readonly IReadOnlyList<ServiceRow> All =
    [
        Singleton<IInitializer, ApplicationInitializer>(),
        Singleton<IUpdater, ApplicationUpdater>(),
        Singleton<IJsonConverter, GameJsonConverter>(),
        Singleton<IInstanceManager, InstanceManager>(),
        Singleton<IBatchService, BatchService>(),
        Singleton<IBatchManager, BatchManager>(),
        Singleton<IToolsManager, ToolsManager>(),
        Singleton<IWeaponsManager, WeaponsManager>(),
        Singleton<IClothingManager, ClothingManager>(),
        Singleton<IDyeManager, DyeManager>(),
        Singleton<IEmployeeEffectManager, EmployeeEffectManager>(),
        Singleton<IEquipmentManager, EquipmentManager>(),
        Singleton<IAnimalFoodManager, AnimalFoodManager>(),
        Singleton<Dunmar.Payment.PaymentService>(),
        Singleton<IRemoteServices, RemoteServices>(),
        PerRequest<UtilService>(),
        Singleton<IMessageBus, MessageBus>(),
        Singleton<IGameConstants, GameConstants>(),
        Singleton<IResourceManager, ResourceManager>(),
        Singleton<IManifestLoader, Resource.ManifestLoader>(),
        Singleton<IGraphSerializerFactory, XmlGraphSerializerFactory>(),
        Singleton<SoundRepository>(),
        Singleton<PrefabRepository>(),
        Singleton<CavePartsRepository>(),
        Singleton<IGameEntityFactory, GameEntityFactory>(),
        Singleton<IUserManager, UserManager>(),
        Alias<IUserFriendsInfo, IUserManager>(),
        Singleton<IRewardManager, RewardManager>(),
        Singleton<UserService>(),
        Singleton<ParkService>(),
        Singleton<IPaymentManager, Dunmar.Payment.PaymentManager>(),
        Alias<IBalanceProvider, IPaymentManager>(),
        Singleton<IInputManager, InputManager>(),
        Singleton<GameComponentRepository>(),
        Singleton<IBackendNotificationManager, BackendNotificationManager>(),
        Singleton<ParkSimulator>(),
        Singleton<IStoryTaskManager, StoryTaskManager>(),
        Singleton<StoryTaskService>(),
        Singleton<IEmployeeManager, EmployeeManager>(),
        Alias<IExperienceLevelProvider, IEmployeeManager>(),
        Singleton<EmployeeService>(),
        Singleton<ITaskFactory, TaskFactory>(),
        Singleton<IStatistics, Statistics>(),
        Singleton<IFactoryManager, TuppetsFactoryManager>(),
        Alias<IInitializableFactoryManager, IFactoryManager>(),
        Alias<IGameObjectDefinitionRepositoryManager, IFactoryManager>(),
        Singleton<FriendsService>(),
        Singleton<IFriendsManager, FriendsManager>(),
        Singleton<IInstanceManager, InstanceManager>(),
        Singleton<ISoundManager, SoundManager>(),
        Singleton<ISettingsManager, SettingsManager>(),
        Singleton<SettingsService>(),
        Singleton<ITutorialManager, TutorialManager>(),
        Singleton<TutorialFactory>(),
        Singleton<TutorialService>(),
        Singleton<AnimationRepository>(),
        Singleton<ErrorLogger>(),
        Singleton<ErrorLoggerService>(),
        Singleton<DragDropManager>(),
        Singleton<VillagerSelection>(),
        Singleton<IFoodManager, FoodManager>(),
        Singleton<IProductManager, ProductManager>(),
        Singleton<ProductService>(),
        Singleton<IProductionManager, ProductionManager>(),
        Singleton<ResearchService>(),
        Singleton<IResearchManager, ResearchManager>(),
        Singleton<ExtensionService>(),
        Singleton<IExtensionManager, ExtensionManager>(),
        Singleton<EvoLevelService>(),
        Singleton<IEvoLevelManager, EvoLevelManager>(),
        Singleton<ProductionService>(),
        Singleton<IAgricultureManager, AgricultureManager>(),
        Singleton<IPotionManager, PotionManager>(),
        Singleton<IProductConverterManager, ProductConverterManager>(),
        Alias<IEnergyProvider, IUserManager>(),
        Alias<IEvoLevelProvider, IUserManager>(),
        Singleton<IConstructionManager, ConstructionManager>(),
        Singleton<IUnlockManager, UnlockManager>(),
        Singleton<IGameObjectPool, GameObjectPool>(),
        Singleton<IGiftsService, GiftsService>(),
        Singleton<IGiftsManager, GiftsManager>(),
        Singleton<IShopManager, ShopManager>(),
        Singleton<ShopService>(),
        Singleton<SurroundingManager>(),
        Singleton<ILocalization, CachedLocalization>(),
        PerRequest<TimeChallengeService>(),
        PerRequest<Tuppets.Payment.PaymentService>(),
        PerRequest<HighscoresService>(),
        Singleton<ISpecialOfferManager, SpecialOffersManager>(),
        Singleton<RatingManager>(),
        Singleton<Tuppets.Payment.PaymentManager>(),
        Singleton<AdjustTrackingManager>(),
        Singleton<ITimeChallengeManager, TimeChallengeManager>(),
        Singleton<LocalNotificationManager>(),
        Singleton<IRepairManager, RepairManager>(),
        Singleton<ISacrificeManager, SacrificeManager>(),
        Singleton<IAdsManager, AdManager>(),
        Singleton<ICrossPromotionManager, CrossPromotionManager>(),
        Singleton<IContainerManager, ContainerManager>(),
        Singleton<IAccountModifyManager, AccountModifyManager>(),
        Singleton<IHighscoresManager, HighscoresManager>(),
        Singleton<IPaintingsManager, PaintingsManager>(),
        Singleton<IBoostManager, BoostManager>(),
    ];

    /// <summary>
    /// For a class that is asked for by its own type: service and implementation are the same, so
    /// Singleton&lt;ParkService&gt;() gives the row (ParkService, ParkService, Singleton).
    /// </summary>
    private static ServiceRow Singleton<T>() => Singleton<T, T>();

    /// <summary>
    /// The constraint makes the compiler refuse a class that does not implement the service, so a
    /// wrong pair fails the build and not the start of the game.
    /// </summary>
    private static ServiceRow Singleton<TService, TImplementation>()
        where TImplementation : TService => new(typeof(TService), typeof(TImplementation), ServiceKind.Singleton);

    /// <summary>
    /// Takes one type only, so a service of this kind is asked for by its class and not by an
    /// interface.
    /// </summary>
    private static ServiceRow PerRequest<T>() => new(typeof(T), typeof(T), ServiceKind.PerRequest);

    /// <summary>
    /// Implementation holds another service here, not a class to construct:
    /// Alias&lt;IEnergyProvider, IUserManager&gt;() means that whoever asks for IEnergyProvider is
    /// served by what stands behind IUserManager. There is no constraint between the two types, so
    /// the compiler does not check that the other service can really stand in for this one; check
    /// it by hand when adding a row.
    /// </summary>
    private static ServiceRow Alias<TService, TOther>() => new(typeof(TService), typeof(TOther), ServiceKind.Alias);
}
