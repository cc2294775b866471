/*
 * Checks that the shown objects follow the entities of the current park through adding, removing,
 * states, turning, late templates, visits and reuse. ShownPark supplies the park, the bus, the
 * templates and Step. Make only builds an entity, which the test then adds itself, while the looks
 * can be read right after Add. A test changes entities or publishes a message, steps where needed,
 * and reads the result through Seen, GetGameObjectByEntity or the prefab instance.
 */
using System.Numerics;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View.Tests;

public sealed class ParkRenderTests : IDisposable
{
    private readonly ShownPark _park = new();

    [Fact]
    public void Objects_are_shown_with_the_next_step_and_those_gone_by_then_never()
    {
        _park.AddTemplate("hut");
        // Added and removed again before any step runs, so no object may ever appear for it.
        var gone = _park.Make(1, 1, 1, 1, ShownPark.Look("hut"));
        _park.Own.Own.EntityManager.AddEntity(gone);
        _park.Own.Own.EntityManager.RemoveEntity(gone);
        var hut = _park.Add(3, 4, 1, 1, ShownPark.Look("hut"));
        Assert.Equal("hut", _park.Seen(hut));
        Assert.Null(_park.Renderer.GetGameObjectByEntity(gone));
        // Cell y runs along negative z: cell (3, 4) stands at (3, 0, -4).
        Assert.Equal(new Vector3(3, 0, -4), _park.Renderer.GetGameObjectByEntity(hut)!.Position);

        // Fetched before the removal, so that the object itself can be asked afterwards whether it
        // was destroyed.
        var root = _park.Renderer.GetGameObjectByEntity(hut)!;
        _park.Own.Own.EntityManager.RemoveEntity(hut);
        _park.Step();
        Assert.True(root.IsDestroyed);
        Assert.Empty(_park.Faults);
    }

    /// <summary>
    /// A null row never touches the state. The others pass through "working" first, which is why
    /// the unknown "clicking" is seen as "busy", while the empty text is turned into a null state
    /// and brings back the look without state.
    /// </summary>
    [Theory]
    [InlineData(null, "plain")]
    [InlineData("working", "busy")]
    [InlineData("clicking", "busy")] // The object doesn't know that state and stays as it is.
    [InlineData("", "plain")]
    public void A_state_shows_its_own_looks_or_those_without_state(string? state, string seen)
    {
        _park.AddTemplate("plain");
        _park.AddTemplate("busy");
        var hut = _park.Add(0, 0, 1, 1, ShownPark.Look("plain"), ShownPark.Look("busy", "working"));
        if (state != null)
        {
            hut.Renderer.State = "working";
            hut.Renderer.State = state.Length == 0 ? null! : state;
        }
        Assert.Equal(seen, _park.Seen(hut));
    }

    /// <summary>
    /// The gate covers 4x2 cells from (10, 20), and its component shifts the body by (2, -1): 10 +
    /// 2 = 12 and -20 - 1 = -21. Flipped it covers 2x4, so the middle moves to 10 + 1 = 11 and -20
    /// - 2 = -22.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(90, true)]
    [InlineData(180, false)]
    [InlineData(270, true)]
    public void A_turned_object_stays_in_the_middle_of_its_ground(float rotation, bool flipped)
    {
        _park.AddTemplate("gate");
        _park.Components.Add("4x2", ShownPark.Component("body", 2, -1));
        var gate = _park.Add(10, 20, 4, 2, ShownPark.Look("gate", compref: "4x2"));
        gate.Spatial.Rotation = rotation;
        if (flipped)
            gate.Spatial.Flip();
        // Published after rotation and flip are both set, so that whoever listens reads the final
        // values.
        _park.Bus.Publish(new EntityRotatedMessage(this, gate));

        var shown = ((MeshRenderModule)gate.Renderer).PrefabInstance!;
        var middle = flipped ? new Vector3(11, 0, -22) : new Vector3(12, 0, -21);
        Assert.True(Vector3.Distance(middle, shown.Position) < 0.001f, shown.Position.ToString());
        // The "is var" pattern matches in any case; it only names the rotation inside the
        // expression, and the 0 is not reached.
        Assert.Equal(rotation, shown.Rotation is var turn ? Engine.Angles.TurnOf(turn) : 0, 1f);

        ((MeshRenderModule)gate.Renderer).Refresh();
        // Refresh must place the object anew and not add the shift to the old position, which
        // would give x = 14 instead of 12 in the first row.
        Assert.True(Vector3.Distance(middle, shown.Position) < 0.001f, shown.Position.ToString());
    }

    [Fact]
    public void Whoever_waits_for_a_template_gets_it_when_it_comes()
    {
        var first = _park.Add(0, 0, 1, 1, ShownPark.Look("tree", pack: "forest"));
        var second = _park.Add(1, 0, 1, 1, ShownPark.Look("tree", pack: "forest"));
        var gone = _park.Add(2, 0, 1, 1, ShownPark.Look("tree", pack: "forest"));
        Assert.Equal("", _park.Seen(first));
        // One of the three waiting entities leaves before the template comes. Its request must not
        // cause a fault or hold up the other two.
        _park.Own.Own.EntityManager.RemoveEntity(gone);
        _park.Step();
        _park.AddTemplate("tree");
        Assert.Equal("tree tree", _park.Seen(first) + " " + _park.Seen(second));
        Assert.Empty(_park.Faults);
    }

    [Fact]
    public void A_visit_shows_the_friends_park_alone_and_the_way_back_the_own()
    {
        _park.AddTemplate("hut");
        var own = _park.Add(0, 0, 1, 1, ShownPark.Look("hut"));
        var friends = new SilentEntityManager(_park.Bus);
        var his = _park.Make(5, 5, 1, 1, ShownPark.Look("hut"));
        friends.AddEntity(his);
        var friend = new Instance(friends, _park.Own, new PathNetwork(), false);

        // The current park is changed before the message goes out, so a listener that reads
        // Current already finds the friend's park.
        _park.Own.Current = friend;
        _park.Bus.Publish(new ParkSwitchedMessage(_park.Own.Own, friend, this, false));
        Assert.Equal("hut", _park.Seen(his));
        Assert.Null(_park.Renderer.GetGameObjectByEntity(own));
        _park.Own.Own.EntityManager.AddEntity(_park.Make(1, 1, 1, 1, ShownPark.Look("hut")));
        _park.Step();
        // The entity just added to the own park must not show during the visit; the single child
        // is the friend's hut.
        Assert.Single(_park.Renderer.Object.Children);

        _park.Own.Current = _park.Own.Own;
        _park.Bus.Publish(new ParkSwitchedMessage(friend, _park.Own.Own, this, true));
        _park.Step();
        // Both own huts are back, including the one added during the visit, and the friend's is
        // gone.
        Assert.Equal(2, _park.Renderer.Object.Children.Count);
        Assert.Equal("hut", _park.Seen(own));
    }

    [Fact]
    public void Parts_show_only_in_their_states_also_when_a_picture_is_used_again()
    {
        _park.AddTemplate("heap", """
            <object>
              <VisualGameEntityBinding/>
              <object name="top"><MeshView/><BoxCollider/><VisualStateComponent RequiredStateFlags="level2"/></object>
              <object name="sign"><MeshView/><VisualStatePrefixedComponent Prefix="level" ForbiddenStateFlags="2"/></object>
            </object>
            """);
        var heap = _park.Make(0, 0, 1, 1, ShownPark.Look("heap"));
        var levels = new Levels { Now = "level2" };
        heap.AddModule(levels);
        _park.Own.Own.EntityManager.AddEntity(heap);
        _park.Step();
        // With "level2" the top has its required flag, while the sign is hidden because prefix
        // "level" and forbidden "2" make the same flag. With "level1" it is the other way round.
        Assert.Equal("top", Parts(heap));
        levels.Now = "level1";
        _park.Step();
        Assert.Equal("sign", Parts(heap));
        _park.Own.Own.EntityManager.RemoveEntity(heap);

        // The heap removed above was last seen with its sign. A picture taken over from it must be
        // set to the new entity's state and not keep the old parts.
        var next = _park.Make(0, 0, 1, 1, ShownPark.Look("heap"));
        next.AddModule(new Levels { Now = "level2" });
        _park.Own.Own.EntityManager.AddEntity(next);
        _park.Step();
        Assert.Equal("top", Parts(next));
        Assert.Empty(_park.Faults);
    }

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// A part counts when its view is enabled and its collider, if it has one, is enabled too.
    /// Comparing with "!= false" lets parts without a collider through, such as the sign.
    /// </summary>
    private static string Parts(GameEntity entity) => string.Join(' ', ((MeshRenderModule)entity.Renderer).PrefabInstance!
        .AllBelow<Engine.MeshView>().Where(part => part.Enabled && part.Get<Engine.Collider>()?.Enabled != false).Select(part => part.Name));

    private sealed class Levels : IVisualStateProvider
    {
        public string Now { get; set; } = "";

        public bool HasVisualState(string flag) => flag == Now;
    }
}
