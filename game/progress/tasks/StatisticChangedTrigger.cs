/*
 * Asks for a new measure when its one count changes, and also after a whole record has arrived,
 * because that replaces counts without a message for each.
 */
using Tuppets.Core;

namespace Tuppets.Progress;

public class StatisticChangedTrigger : BaseTaskTrigger
{
    private readonly string _stat;

    public StatisticChangedTrigger(IMessageBus bus, string stat)
    {
        _stat = stat;
        AddSubscription(bus.Subscribe<StatisticChangedMessage>(message =>
        {
            if (CheckTrigger(message.Stat))
                Trigger();
        }));
        AddSubscription(bus.Subscribe<StatisticsReceivedMessage>(_ => Trigger()));
    }

    protected virtual bool CheckTrigger(string stat) => stat == _stat;
}
