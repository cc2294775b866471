/*
 * Compares the order in which services start and are stepped with fixed lists. Note listens to the
 * log from the constructor on and turns its lines into entries of phase and name. The test starts
 * a whole game, then checks these entries against _phases and the updater's private list against
 * Steps.
 */
using System.Reflection;
using Tuppets.Core;

namespace Tuppets.Tests.Play;

/// <summary>Who is started and stepped before whom.</summary>
public sealed class ServiceOrderTests : IDisposable
{
    private const string Steps = "RemoteServices AnimationRepository BatchManager SoundManager ParkSimulator";

    /// <summary>
    /// The position in the array is the phase number, so the empty entries must stay: "Statistics"
    /// is expected as "6 Statistics" because index 5 is empty.
    /// </summary>
    private static readonly string[] _phases =
    [
        "CachedLocalization DyeManager GiftsManager SurroundingManager TimeChallengeManager LocalNotificationManager",
        "EvoLevelManager UserManager GameConstants",
        "TutorialManager ParkSimulator AgricultureManager PotionManager",
        "RewardManager EmployeeManager ProductManager ExtensionManager FoodManager ProductionManager ResearchManager SpecialOffersManager Tuppets.Payment.PaymentManager "
            + "AdjustTrackingManager RepairManager AdManager CrossPromotionManager ContainerManager HighscoresManager PaintingsManager BoostManager",
        "InstanceManager BatchManager RatingManager SacrificeManager",
        "",
        "Statistics ToolsManager WeaponsManager ClothingManager EmployeeEffectManager AnimalFoodManager",
        "SettingsManager Dunmar.Payment.PaymentManager BackendNotificationManager ConstructionManager AccountModifyManager",
        "",
        "StoryTaskManager FriendsManager UnlockManager ShopManager",
    ];

    private readonly List<string> _started = [];
    private string _phase = "";

    public ServiceOrderTests() => Logger.LoggingMessage += Note;

    /// <summary>
    /// The event is static and would keep calling this object after the test.
    /// </summary>
    public void Dispose() => Logger.LoggingMessage -= Note;

    [Fact]
    public void Services_are_started_and_stepped_in_their_order()
    {
        using var game = new PlayedGame();
        game.UntilRunning();
        Assert.Equal(_phases.SelectMany((names, phase) => Existing<IInitializable>(names).Select(name => $"{phase} {name}")), _started);

        var updater = ServiceLocator.Get<IUpdater>();
        // Read by reflection, so renaming the field breaks this test. Participants not named in
        // Steps are skipped; only the order of the named ones counts.
        var stepped = (List<IUpdatable>)updater.GetType().GetField("_updatetables", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(updater)!;
        Assert.Equal(Existing<IUpdatable>(Steps), stepped.Select(participant => participant.GetType().Name).Where(Steps.Contains));
    }

    /// <summary>
    /// Drops names without a matching type in the assembly, including the empty name of an empty
    /// phase. A name with a dot is compared in full, which tells the two PaymentManager classes
    /// apart, and is then cut to its last part.
    /// </summary>
    private static IEnumerable<string> Existing<T>(string names) => names.Split(' ')
        .Where(name => typeof(ServiceManager).Assembly.GetTypes().Any(type => type.IsAssignableTo(typeof(T)) && name == (name.Contains('.') ? type.FullName : type.Name)))
        .Select(name => name.Split('.')[^1]);

    /// <summary>
    /// "[Initialize Next] phase: 3" sets the phase to "3"; a following "[Initialize Next]
    /// RewardManager" adds "3 RewardManager". The phase is tested first because its line would also
    /// fit the second pattern.
    /// </summary>
    private void Note(object? sender, LogEventArgs entry)
    {
        if (entry.message.Split("phase: ") is ["[Initialize Next] ", var phase])
            _phase = phase;
        else if (entry.message.Split("[Initialize Next] ") is ["", var service])
            _started.Add($"{_phase} {service}");
    }
}
