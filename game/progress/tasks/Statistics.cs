/*
 * Keeps the player's counts and tells the bus of each change. A received record replaces the whole
 * dictionary, and later changes are written into that same one.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Progress;

public class Statistics : InitializableService, IStatistics
{
    // The player's record itself, so that a change here is one of the record.
    private Dictionary<string, float> _stats = [];

    public Statistics(IMessageBus bus) : base(bus)
    {
        _ = bus.Subscribe<UserDataReceivedMessage>(OnUserData);
    }

    public override int PriorityNum => 6;

    public virtual float GetStatValue(string statName) => _stats.GetValueOrDefault(statName);

    public virtual void IncrementStat(string statName, float amount) => SetStat(statName, GetStatValue(statName) + amount);

    public void SetStat(string stat, float value)
    {
        var oldValue = GetStatValue(stat);
        // Stored before the message goes out, so that a task that measures on hearing it reads the
        // new value.
        _stats[stat] = value;
        _bus.Publish(new StatisticChangedMessage(this, stat, value, oldValue));
    }

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf()
    {
    }

    private void OnUserData(UserDataReceivedMessage message)
    {
        // A record without counts is given an empty dictionary, so that later changes still land
        // in the record.
        _stats = message.UserData.Statistics ??= [];
        _bus.Publish(new StatisticsReceivedMessage(this));
    }
}
