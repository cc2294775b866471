using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>Holds the guides that the player has still to do.</summary>
public class TutorialManager : InitializableService, ITutorialManager
{
    private List<ITutorial> _tutorials = [];

    // The player's record comes before this service's phase.
    public TutorialManager(IMessageBus bus, TutorialFactory factory)
        : base(bus) => _ = bus.Subscribe<UserDataReceivedMessage>(
            message => _tutorials = [.. message.UserData.TutorialsToDo.Select(factory.Create).OfType<ITutorial>()]);

    public override int PriorityNum => 2;

    public bool InTutorial => GetActiveTutorial() != null;

    public ITutorial? GetActiveTutorial() => _tutorials.Find(tutorial => tutorial.IsActive);

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf() => _tutorials.Clear();
}
