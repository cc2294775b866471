/*
 * Checks that tapping an entity opens the acceleration panel only at home and while its work still
 * has time left. Work is a stub that supplies a fixed completion time, so the tap logic of the
 * base class is what gets tested.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Tutorial;

namespace Tuppets.Park.Tests;

public sealed class AccelerateIngameInfoModuleTests : IDisposable
{
    private readonly OwnPark _park = new();

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Zero seconds left counts as finished, and null means that nothing is running; neither may
    /// open the panel.
    /// </summary>
    [Theory]
    [InlineData(true, 2L, true)]
    [InlineData(true, 0L, false)]
    [InlineData(true, null, false)]
    [InlineData(false, 2L, false)]
    public void A_tap_opens_the_panel_while_work_runs_at_home(bool ownPark, long? seconds, bool isHandled)
    {
        List<ShowIngameInfoMessage> shown = [];
        _ = _park.Session.Bus.Subscribe<ShowIngameInfoMessage>(shown.Add);
        var module = new Work(_park.Session.Bus, seconds is { } left ? EpochTime.FromDelta(left) : null);
        var entity = _park.Add(owner => owner.AddModule(module));
        Assert.Equal(isHandled, module.EntityClicked(ownPark));
        // The return value and the message must agree: a refused tap publishes nothing.
        Assert.Equal(isHandled ? [(typeof(AccelerateIngameInfo), entity, true)] : [], shown.Select(message => (message.IngameInfo, message.Entity, message.MakeVisible)));
    }

    private sealed class Work(IMessageBus bus, EpochTime? completion) : AccelerateIngameInfoModule(bus)
    {
        public override EpochTime? CompletionTime => completion;

        public override string Icon => "";

        public override void Accelerate()
        {
        }

        public override void Cancel()
        {
        }
    }
}
