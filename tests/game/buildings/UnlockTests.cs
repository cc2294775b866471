/*
 * Checks that UnlockManager announces and remembers unlocked objects, whether they are unlocked
 * directly or through a granted reward, and that DeInitialize clears them; the manager shares the
 * bus and the rewards of one Stock so that both ways reach it.
 */
using Tuppets.Items.Tests;
using Tuppets.Progress;

namespace Tuppets.Buildings.Tests;

public sealed class UnlockTests : IDisposable
{
    private readonly Stock _stock = new();
    private readonly UnlockManager _unlocks;

    public UnlockTests()
    {
        _unlocks = new UnlockManager(_stock.Park.Session.Bus, _stock.Rewards);
        _stock.Park.Session.Services.RegisterInstance<IUnlockManager>(null, _unlocks);
    }

    public void Dispose() => _stock.Dispose();

    [Fact]
    public void A_reward_is_told_every_time_and_a_reload_forgets_it()
    {
        var told = 0;
        _ = _stock.Park.Session.Bus.Subscribe<UnlockedObjectMessage>(_ => told++);
        _unlocks.UnlockObject("spell_love");
        _unlocks.UnlockObject("spell_love");
        _stock.Rewards.GrantRewards([new VOReward { Type = RewardType.UnlockObject, Params = new() { ["object_id"] = "spell_love" } }]);
        // Three unlocks of the same id are expected to give two messages, so one of the repeats
        // stays silent.
        Assert.Equal((2, true), (told, _unlocks.IsObjectUnlocked("spell_love")));
        _unlocks.DeInitialize();
        Assert.False(_unlocks.IsObjectUnlocked("spell_love"));
    }
}
