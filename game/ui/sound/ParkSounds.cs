using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Ui;

/// <summary>Lets be heard what the player does to the things in the park.</summary>
public class ParkSounds : Component
{
    private const string TouchSound = "pin";
    private const string LiftSound = "lift";
    private const string TurnSound = "whoosh-1";
    private const string RefusalSound = "click_fail";
    private const string CrystalSound = "gems";
    private const string NewLandSound = "level-up";

    private ISoundManager? _soundManager;

    /// <summary>For the short answers to a touch; each ends the one before.</summary>
    public SoundSource? Touches { get; set; }

    /// <summary>For what may ring out while the player goes on.</summary>
    public SoundSource? Fanfares { get; set; }

    protected override void Awake()
    {
        _soundManager = ServiceLocator.Get<ISoundManager>();
        On<EmployeeSelectedMessage>(message => Yes(message.Employee), Touches);
        On<GameEntitySelectedMessage>(message => Answer(message.GameEntity), Touches);
        On<MoveEntityStartedMessage>(LiftSound, Touches);
        On<EntityFlippedMessage>(TurnSound, Touches);
        On<GameEntityMovedMessage>(Sounds.PLACE_BUILDING, Touches);
        On<NotEnoughEnergyMessage>(RefusalSound, Touches);
        On<EnergyModeInvalidTargetMessage>(RefusalSound, Touches);
        On<PremiumSpentMessage>(CrystalSound, Fanfares);
        On<ParkExtendedMessage>(NewLandSound, Fanfares);
    }

    // Villagers answer with their voices. Whoever is selected has done so already.
    private static string? Answer(GameEntity touched) => touched.GetModule<EmployeeDataProvider>() switch
    {
        null => TouchSound,
        { Selected: true } => null,
        var villager => Yes(villager),
    };

    private static string Yes(EmployeeDataProvider villager) => VillagerVoice.SoundOf(villager.Employee.Gender, villager.Employee.LifePhase, VoiceMood.Yes);

    private void On<T>(string sound, SoundSource? source)
        where T : class, IMessage => On<T>(_ => sound, source);

    private void On<T>(Func<T, string?> sound, SoundSource? source)
        where T : class, IMessage => _ = ServiceLocator.Get<IMessageBus>().Subscribe<T>(message =>
        {
            // Loading a park tells of much that the player didn't do.
            if (!World.System<Screen>().IsCovered && sound(message) is { } name)
                _soundManager?.PlaySound(name, source, true);
        });
}
