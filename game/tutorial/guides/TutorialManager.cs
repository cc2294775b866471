using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>Holds the guides that the player has still to do.</summary>
public class TutorialManager(IMessageBus bus, TutorialFactory factory) : InitializableService(bus), ITutorialManager
{
    private List<ITutorial> _tutorials = [];

    public override int PriorityNum => 2;

    public bool InTutorial => GetActiveTutorial() != null;

    public ITutorial? GetActiveTutorial() => _tutorials.Find(tutorial => tutorial.IsActive);

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<UserDataReceivedMessage>(
            message => _tutorials = [.. message.UserData.TutorialsToDo.Select(factory.Create).OfType<ITutorial>()]));
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf() => _tutorials.Clear();
}
