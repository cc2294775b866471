/*
 * Checks when a feature button shows itself: before the player's data arrives it stays on, then it
 * is hidden until its own feature is unlocked or UnlockAll is called. The manager and the buttons
 * meet through the session's services and bus.
 */
using Engine;
using Tuppets.App;
using Tuppets.Items.Tests;

namespace Tuppets.Buildings.Tests;

public sealed class UnlockableFeatureButtonTests : IDisposable
{
    private readonly Stock _stock = new();
    private readonly UnlockManager _unlocks;

    public UnlockableFeatureButtonTests()
    {
        _unlocks = new UnlockManager(_stock.Park.Session.Bus, _stock.Rewards);
        // The buttons are not handed the manager, so it is registered before the first one is
        // made.
        _stock.Park.Session.Services.RegisterInstance<IUnlockManager>(null, _unlocks);
    }

    public void Dispose() => _stock.Dispose();

    [Fact]
    public void A_button_is_seen_from_its_own_unlock_on()
    {
        var early = Button("spell_love");
        Assert.True(early.ActiveSelf);
        _stock.Park.Session.Bus.Publish(new UserDataReceivedMessage(this, _stock.Park.Session.Player));
        _unlocks.Initialize();
        var late = Button("feature_food");
        Assert.Equal((false, false), (early.ActiveSelf, late.ActiveSelf));
        _unlocks.UnlockObject("spell_love");
        Assert.Equal((true, false), (early.ActiveSelf, late.ActiveSelf));
        late.Add<UnlockAllFeatures>().UnlockAll();
        Assert.Equal((true, true), (early.ActiveSelf, late.ActiveSelf));
    }

    private static SceneObject Button(string feature)
    {
        var button = new SceneObject(feature);
        // Switched off while the Id is set, so that the component does not start without one.
        button.SetActive(false);
        button.Add<UnlockableFeatureButton>().Id = feature;
        button.SetActive(true);
        return button;
    }
}
