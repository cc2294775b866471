/*
 * Tests switching between the own park and a friend's. Visits and returns are started by messages
 * on the bus, and their callbacks write into a shared list, which shows which switches were
 * completed. The own park is loaded before each test. The friend's park is requested, answered and
 * built over several frames, while the own one is kept and only shown again on the return.
 */
namespace Tuppets.Park.Tests;

public sealed class VisitTests : IDisposable
{
    private readonly ParkGate _gate = new();
    private readonly List<string> _done = [];

    public VisitTests() => _gate.LoadOwn();

    public void Dispose() => _gate.Dispose();

    [Fact]
    public void A_visit_shows_the_friend_and_leaves_the_own_park_as_it_was()
    {
        var hut = _gate.Parks.Own.EntityManager.GetEntities().Single();
        Visit("ann");
        // The state changes as soon as the message is published, before the server has answered.
        Assert.True(_gate.Parks is { IsOwn: false, Switching: true, Friend: not null });
        // A second visit during a switch is dropped: the waiting request is still for "ann", and
        // the callback for "bob" is never called.
        Visit("bob");
        Assert.Contains("\"getCompleteParkOfUser\",\"params\":[\"ann\"]", _gate.Asked);
        _gate.AnswerPark($"\"buildings\":[{ParkGate.Hut},{ParkGate.Hut.Replace("h1", "h2")}]");
        _gate.Frames();
        // The first two events come at the start of the switch; "away" follows only when the
        // friend's levels and park are there.
        Assert.Equal(["Focus", "HideAllPins", "no levels", "Level01", "Focus", "LevelLoaded", "Park", "away", "CompleteParkHandled", "HideLoadingScreen"], _gate.Events);
        Assert.Equal(["ann"], _done);
        var friend = _gate.Parks.Friend!;
        Assert.Equal((2, false), (_gate.Names(friend).Length, _gate.Parks.Switching));
        Assert.False(friend.ParkManager.IsInitialized);

        _gate.Events.Clear();
        Return();
        Assert.True(_gate.Parks is { IsOwn: true, Friend: null, Switching: true });
        // The friend's entities lose their renderers at once, before a frame has passed.
        Assert.All(friend.EntityManager.GetEntities(), entity => Assert.Null(entity.Renderer));
        _gate.Frames();
        // The levels are loaded again, but there is no "Park" event: the own objects were kept,
        // and the hut is the very same entity as before.
        Assert.Equal(["Focus", "home", "no levels", "Level01", "Focus", "LevelLoaded"], _gate.Events);
        Assert.Equal(["ann", "return"], _done);
        Assert.Same(hut, _gate.Parks.Own.EntityManager.GetEntities().Single());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_session_that_ends_during_a_visit_starts_again_at_home(bool isLoading)
    {
        Visit("ann");
        _gate.AnswerPark($"\"buildings\":[{ParkGate.Hut}]");
        // One frame stops in the middle of loading, twelve let the visit finish.
        _gate.Frames(isLoading ? 1 : 12);
        var friend = _gate.Parks.Friend!;
        _gate.Events.Clear();
        _gate.Parks.DeInitialize();
        Assert.True(_gate.Parks is { IsOwn: true, Friend: null, Switching: false, IsInitialized: false });
        Assert.Equal("home", _gate.Events.Single());
        _gate.Frames();
        // Neither the friend's objects nor its "Park" event may appear after the end, even if
        // loading was under way.
        Assert.Empty(_gate.Names(friend));
        Assert.Equal("home", _gate.Events[0]);
        Assert.DoesNotContain("Park", _gate.Events);
        _gate.LoadOwn();
        Assert.Equal(["buildings.hut"], _gate.Names(_gate.Parks.Own));
        // A new visit is accepted, so the earlier one left no switch pending.
        Visit("bob");
        Assert.Contains("bob", _gate.Asked);
    }

    [Fact]
    public void Land_that_is_bought_as_a_visit_begins_is_furnished_on_the_return()
    {
        Visit("ann");
        // The land is bought while the friend's park is still awaited. Its objects are held back
        // during the visit, and "ParkExtended" comes only after the return.
        _gate.Parks.Own.ParkManager.ExtendPark(new ExtendParkResponse
        {
            ExtensionId = "Level02",
            buildings = [new VOBuilding { id = "h2", building_id = "hut", cell_x = 60, cell_y = 10, Scale = 1 }],
        });
        _gate.Frames();
        _gate.AnswerPark();
        _gate.Frames();
        Assert.DoesNotContain("ParkExtended", _gate.Events);
        Return();
        _gate.Frames();
        Assert.Equal("ParkExtended", _gate.Events[^1]);
        Assert.Equal(["buildings.hut", "buildings.hut"], _gate.Names(_gate.Parks.Own));
    }

    [Fact]
    public void Whoever_is_at_home_is_back_at_once()
    {
        // There is nothing to load, so the callback runs immediately, without a single frame.
        Return();
        Assert.Equal(["return"], _done);
        Assert.False(_gate.Parks.Switching);
    }

    private void Visit(string user) => _gate.Session.Bus.Publish(new SwitchToFriendParkMessage(this, user, () => _done.Add(user)));

    private void Return() => _gate.Session.Bus.Publish(new SwitchToOwnParkMessage(this, () => _done.Add("return")));
}
