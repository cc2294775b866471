using Tuppets.Core;
using Tuppets.Villagers;

namespace Tuppets.Tutorial;

/// <summary>What a step of a guide waits for: it counts the messages that it means.</summary>
public abstract class MessageCondition<T> : IDisposable
    where T : class, IMessage
{
    private readonly MessageSubscriptionToken _token;

    protected MessageCondition(IMessageBus bus) => _token = bus.Subscribe<T>(message => Steps += Means(message) ? 1 : 0);

    public int Steps { get; private set; }

    public void Dispose()
    {
        _token.Dispose();
        GC.SuppressFinalize(this);
    }

    protected virtual bool Means(T message) => true;
}

public class AssignEmployeeCondition(IMessageBus bus, string workingPlaceId) : MessageCondition<AssignEmployeeMessage>(bus)
{
    protected override bool Means(AssignEmployeeMessage message) => message.WorkingPlaceId == workingPlaceId;
}

public class FamilySelectedCondition(IMessageBus bus) : MessageCondition<FamilySelectedMessage>(bus);

public class FamilyStartedCondition(IMessageBus bus) : MessageCondition<FamilyStartedMessage>(bus);
