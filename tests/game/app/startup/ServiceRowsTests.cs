/*
 * Compares the table ServiceRows.All with a written list of service names, row by row, so that
 * adding, dropping or moving a row fails until the list is changed along with it. No service is
 * built for this; only the type in each row is read.
 */
namespace Tuppets.App.Tests;

public class ServiceRowsTests
{
    // Whoever moves a row moves a service to another place in each frame and each start.
    private const string Order = """
        IInitializer IUpdater IJsonConverter IInstanceManager IBatchService IBatchManager IToolsManager IWeaponsManager IClothingManager IDyeManager
        IEmployeeEffectManager IEquipmentManager IAnimalFoodManager Dunmar.Payment.PaymentService IRemoteServices UtilService IMessageBus IGameConstants
        IResourceManager IManifestLoader IGraphSerializerFactory SoundRepository PrefabRepository CavePartsRepository IGameEntityFactory IUserManager
        IUserFriendsInfo IRewardManager UserService ParkService IPaymentManager IBalanceProvider IInputManager GameComponentRepository
        IBackendNotificationManager ParkSimulator IStoryTaskManager StoryTaskService IEmployeeManager IExperienceLevelProvider EmployeeService ITaskFactory
        IStatistics IFactoryManager IInitializableFactoryManager IGameObjectDefinitionRepositoryManager FriendsService IFriendsManager IInstanceManager
        ISoundManager ISettingsManager SettingsService ITutorialManager TutorialFactory TutorialService AnimationRepository ErrorLogger ErrorLoggerService
        DragDropManager VillagerSelection IFoodManager IProductManager ProductService IProductionManager ResearchService IResearchManager ExtensionService IExtensionManager
        EvoLevelService IEvoLevelManager ProductionService IAgricultureManager IPotionManager IProductConverterManager IEnergyProvider IEvoLevelProvider
        IConstructionManager IUnlockManager IGameObjectPool IGiftsService IGiftsManager IShopManager ShopService SurroundingManager
        ILocalization TimeChallengeService Tuppets.Payment.PaymentService HighscoresService ISpecialOfferManager RatingManager Tuppets.Payment.PaymentManager
        AdjustTrackingManager ITimeChallengeManager LocalNotificationManager IRepairManager ISacrificeManager IAdsManager ICrossPromotionManager
        IContainerManager IAccountModifyManager IHighscoresManager IPaintingsManager IBoostManager
        """;

    /// <summary>
    /// Names beginning with "Payment" are compared with their namespace, because two services are
    /// called PaymentService. Others go by their short name, and IInstanceManager stands in the
    /// list twice, so a name alone does not identify a row. The list is cut at single blanks and
    /// line feeds: a double blank, a blank at the end of a line or a carriage return would yield an
    /// entry that matches no service.
    /// </summary>
    [Fact]
    public void Services_are_built_in_their_order() =>
        Assert.Equal(Order.Split(' ', '\n'), ServiceRows.All.Select(row => row.Service.Name.StartsWith("Payment", StringComparison.Ordinal) ? row.Service.FullName : row.Service.Name));
}
