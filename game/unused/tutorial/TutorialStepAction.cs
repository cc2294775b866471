using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>What a step of a guide does to the game while it lasts, such as limiting what can be touched.</summary>
public abstract class TutorialStepAction(IMessageBus messageBus)
{
    protected IMessageBus MessageBus => messageBus;

    public abstract void Begin();

    public abstract void End();
}
