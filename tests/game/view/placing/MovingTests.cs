/*
 * Plays through moving an object that already stands in the park: long press, drag, arrows or
 * taps, then a button that ends the move. PlacingPark supplies the objects and gestures, and
 * HandPark the bus, the view and the player's own park. While a move runs, Mode is a
 * MoveEntityInputMode and the overlay shows which cells are good or bad; confirming or cancelling
 * brings back the plain hand and clears the overlay. The tests read that state after each gesture,
 * along with published messages and the commands sent to the server.
 */
using System.Numerics;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.View.Tests;

public sealed class MovingTests : IDisposable
{
    private readonly PlacingPark _park = new();

    private HandPark Hand => _park.Hand;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void An_object_follows_the_finger_that_holds_it_and_the_server_hears_where_it_ends()
    {
        var moved = Hand.Listen<GameEntityMovedMessage>();
        var hut = _park.AddBuilding(100, 100, 2, 2);
        var (from, to) = (Hand.PixelOf(101, 101), Hand.PixelOf(95, 103));
        Hand.Hold(from);
        Assert.IsType<MoveEntityInputMode>(_park.Mode);
        // Picking up marks the present place as valid, since the hut does not stand in its own
        // way.
        Assert.Equal("100,100 100,101 101,100 101,101", _park.ValidCells);
        // The finger goes from 101,101 to 95,103, which is 6 left and 2 down, so the hut's corner
        // goes from 100,100 to 94,102. It keeps the grip where it was held instead of jumping its
        // corner to the finger.
        for (var i = 1; i <= 20; i++)
            Hand.MoveTo(Vector2.Lerp(from, to, i / 20f));
        Hand.Lift();
        Assert.Equal("94,102 94,103 95,102 95,103", _park.ValidCells);
        // Lifting the finger does not end the move; the object waits for a button.
        Assert.Equal("cancel confirm remove", _park.ShownButtons);

        _park.Click(_park.Buttons.ConfirmButton);
        Assert.Equal((GameEntityState.Default, Cell.GetCell(94, 102, 0)), (hut.CurrentState, hut.Spatial.Cell));
        Assert.Equal(("", "", ""), (_park.ValidCells, _park.InvalidCells, _park.ShownButtons));
        Assert.Equal((Cell.GetCell(100, 100, 0), Cell.GetCell(94, 102, 0)), (moved.Single().Old, moved[0].New));
        Assert.Contains(""""command_name":"updateBuilding","cell_x":94,"cell_y":102"""", Hand.Own.SendBatch());
        // The path network must follow the hut: its old ground is free to walk on again and the
        // new ground is blocked.
        Assert.True(Hand.Own.Own.PathNetwork.IsCellFree(Cell.GetCell(100, 100, 0), PathNetwork.PathGroups.AllDudes));
        Assert.False(Hand.Own.Own.PathNetwork.IsCellFree(Cell.GetCell(94, 102, 0), PathNetwork.PathGroups.AllDudes));
    }

    [Fact]
    public void What_stands_on_ground_that_has_been_closed_since_may_go_back_there()
    {
        var hut = _park.AddBuilding(100, 100, 2, 2);
        // Height 101 closes the ground from row 101 on, where the hut's lower half already stands.
        Hand.Own.Territory.Defs[0].Height = 101;
        _park.PickUp(hut);
        Assert.Equal(("", "cancel confirm remove"), (_park.InvalidCells, _park.ShownButtons));
        _park.Drag(Hand.PixelOf(100, 100), Hand.PixelOf(101, 100));
        // One cell to the right the hut would newly cover 102,101, which is closed, so confirm is
        // off. Back at 100,100 its old cells count as valid again.
        Assert.Equal("cancel (confirm) remove", _park.ShownButtons);
        _park.Drag(Hand.PixelOf(101, 100), Hand.PixelOf(100, 100));
        _park.Click(_park.Buttons.ConfirmButton);
        Assert.Equal((GameEntityState.Default, Cell.GetCell(100, 100, 0)), (hut.CurrentState, hut.Spatial.Cell));
    }

    [Fact]
    public void A_bad_place_can_not_be_confirmed_and_says_why()
    {
        var texts = Hand.Listen<ShowScrollingMessageMessage>();
        _park.AddBuilding(103, 100, 2, 2, "other");
        var hut = _park.AddBuilding(100, 100, 2, 2);
        Hand.Own.Territory.Defs[0].Height = 103;
        _park.PickUp(hut);
        Assert.Empty(texts);
        _park.Drag(Hand.PixelOf(100, 100), Hand.PixelOf(102, 101));
        // At 102,101 the hut covers four cells, and 103,101 belongs to the other building, which
        // spans 103 to 104 and 100 to 101.
        Assert.Equal(("102,101 102,102 103,102", "103,101"), (_park.ValidCells, _park.InvalidCells));
        _park.Drag(Hand.PixelOf(102, 101), Hand.PixelOf(102, 102));
        // Here row 103 is the trouble, as Height 103 leaves rows up to 102 open.
        Assert.Equal(("102,102 103,102", "102,103 103,103"), (_park.ValidCells, _park.InvalidCells));
        Assert.Equal("cancel (confirm) remove", _park.ShownButtons);
        // One text for each drag that ends badly, the same for a taken cell as for closed ground.
        Assert.Equal(["<not_placable_reason_scrollingmessage_place_occupied>", "<not_placable_reason_scrollingmessage_place_occupied>"], texts.Select(text => text.State.Text));

        // Pressing the disabled button leaves the move running, and cancel then puts the hut back
        // where it was picked up.
        _park.Click(_park.Buttons.ConfirmButton);
        Assert.IsType<MoveEntityInputMode>(_park.Mode);
        _park.Click(_park.Buttons.CancelButton);
        Assert.Equal((GameEntityState.Default, Cell.GetCell(100, 100, 0)), (hut.CurrentState, hut.Spatial.Cell));
        Assert.Same(Hand.Hand, _park.Mode);
    }

    [Fact]
    public void Arrows_move_by_one_step_a_tap_farther_away_jumps_and_a_drag_there_moves_the_view()
    {
        var hut = _park.AddBuilding(100, 100, 2, 2);
        _park.PickUp(hut);
        // The arrow is as large as the 2x2 hut and its position is a corner, so adding 1 and -1
        // hits its middle.
        Hand.Tap(Hand.PixelOf(Hand.Cells.ArrowNegX.Position + new Vector3(1, 0, -1)));
        Assert.Equal(Cell.GetCell(99, 100, 0), hut.Spatial.Cell);
        // The hut now covers 99 to 100 and 100 to 101. A tap at 101,102, just off its corner, does
        // nothing, while one at 106,103 puts its corner on the tapped cell.
        Hand.Tap(Hand.PixelOf(101, 102));
        Assert.Equal(Cell.GetCell(99, 100, 0), hut.Spatial.Cell);
        Hand.Tap(Hand.PixelOf(106, 103));
        Assert.Equal(Cell.GetCell(106, 103, 0), hut.Spatial.Cell);

        var before = Hand.View.Position;
        _park.Drag(Hand.PixelOf(98, 98), Hand.PixelOf(95, 98));
        Assert.Equal(Cell.GetCell(106, 103, 0), hut.Spatial.Cell);
        Assert.NotEqual(before, Hand.View.Position);
    }

    [Fact]
    public void What_is_held_at_the_edge_of_the_screen_comes_along_while_the_finger_rests()
    {
        var hut = _park.AddBuilding(100, 100, 2, 2);
        var from = Hand.PixelOf(101, 101);
        Hand.Hold(from);
        // The small first move starts the drag before the finger goes to the edge and rests there.
        Hand.MoveTo(from + new Vector2(30, 0));
        Hand.MoveTo(new Vector2(1270, from.Y));
        var (view, place) = (Hand.View.Position.X, hut.Spatial.Cell.X);
        Hand.Step(30);
        Assert.InRange(Hand.View.Position.X - view, 40, 50);
        // The hut travels as far as the view. The range is one wider at both ends because its
        // place is in whole cells.
        Assert.InRange(hut.Spatial.Cell.X - place, 39, 51);
        Hand.Lift();
        view = Hand.View.Position.X;
        Hand.Step(5);
        Assert.Equal(view, Hand.View.Position.X);
    }

    [Fact]
    public void Nothing_leaves_the_grid()
    {
        // The territory is made wider than the grid, so that the edge of the grid is what sets the
        // limit.
        Hand.Own.Territory.Defs[0].Width = 600;
        var hut = _park.AddBuilding(508, 1, 3, 2);
        // The drag works with pixels, so the view is brought to the hut first.
        Hand.Bus.Publish(new FocusMessage(hut.Spatial.Cell, this, false));
        _park.PickUp(hut);
        _park.Drag(Hand.PixelOf(509, 2), Hand.PixelOf(511, -5));
        // The finger moves 2 right and 7 up. Row 1 - 7 = -6 is held at 0, while column 510 is kept
        // although the hut is 3 wide: its last column, 512, is past the end and marked invalid.
        Assert.Equal(Cell.GetCell(510, 0, 0), hut.Spatial.Cell);
        Assert.Equal("512,0 512,1", _park.InvalidCells);
    }

    [Fact]
    public void A_decoration_can_be_turned_and_gets_its_place_and_side_back()
    {
        var texts = Hand.Listen<ShowScrollingMessageMessage>();
        var totem = _park.AddDecoration(100, 100, 3, 1);
        _park.PickUp(totem);
        Assert.Equal("cancel confirm rotate remove", string.Join(' ', _park.ShownButtons.Split(' ')));
        _park.Click(_park.Buttons.RotateButton);
        // A quarter turn swaps 3x1 for 1x3 and keeps the corner at 100,100.
        Assert.Equal((90, "100,100 100,101 100,102"), (totem.Spatial.Rotation, _park.ValidCells));
        // Three more turns make four in all, which is 0 degrees again.
        for (var i = 0; i < 3; i++)
            _park.Click(_park.Buttons.RotateButton);
        Assert.Equal((0, "100,100 101,100 102,100"), (totem.Spatial.Rotation, _park.ValidCells));
        _park.Click(_park.Buttons.RotateButton);
        _park.Click(_park.Buttons.CancelButton);
        Assert.Equal((0, false, 3), (totem.Spatial.Rotation, totem.Spatial.Flipped, totem.Spatial.OccupiedCells.Bounds.Width));
        Assert.Empty(texts);
    }

    [Fact]
    public void An_object_keeps_to_the_ground_that_its_kind_is_made_for()
    {
        var focus = Hand.Listen<FocusMessage>();
        var cave = Hand.Add(100, 100, 2, 1, entity =>
        {
            entity.AddModule(new GameObjectDefinition { ValidPlacementCells = { [1] = new CellSet(90, 95, 4, 1, 0, 1) } });
            entity.AddModule(new ParkObjectDataProvider(entity, new VOParkObjectTemplate { id = "cave" }, new VOBuilding(), GameEntityTypeDrask.BUILDINGS));
            entity.AddModule(new ConstructionPlacableModule(entity, Hand.Own));
        });
        Hand.Input.StartInputMode(new MoveEntityInputMode(cave, false, true));
        // The cave starts outside its permitted row, cells 90 to 93 at 95, so the move begins by
        // placing it on the first of them and focusing there.
        Assert.Equal((Cell.GetCell(90, 95, 0), 1), (cave.Spatial.Cell, focus.Count));
        Hand.Step(12);
        Hand.Tap(Hand.PixelOf(101, 101));
        // The ground is open, but not in the cave's own set, so both cells are bad. The tap moved
        // the cave without a second focus.
        Assert.Equal(("", "101,101 102,101"), (_park.ValidCells, _park.InvalidCells));
        Assert.Single(focus);
    }

    [Fact]
    public void Where_villagers_work_nothing_is_picked_up()
    {
        var popups = Hand.Listen<ShowPopupMessage>();
        var hut = _park.AddBuilding(100, 100, 2, 2);
        var walking = true;
        // The fake reads the variable at each call, so changing walking later changes its answer.
        var work = Tuppets.Tests.Fake.Of<Villagers.IWorkingPlace>(("IsWorkerWalking", _ => walking), ("WorkingPlaceData", _ => null));
        hut.AddModule(work);
        _park.PickUp(hut);
        Assert.Same(Hand.Hand, _park.Mode);
        Assert.Equal("<move_forbidden_popup_content>", ((StandardNotificationData)popups.Single().Data).Content);
        walking = false;
        _park.PickUp(hut);
        Assert.IsType<MoveEntityInputMode>(_park.Mode);
    }

    [Fact]
    public void A_park_that_is_given_up_takes_the_move_with_it()
    {
        var hut = _park.AddBuilding(100, 100, 2, 2);
        _park.PickUp(hut);
        // The hut is gone before the message comes, so the move has to end without an object in
        // the park to put back.
        Hand.Own.Own.EntityManager.RemoveEntity(hut);
        Hand.Bus.Publish(new DeInitializeApplicationMessage(this));
        Hand.Step();
        Assert.Equal((Hand.Hand, ""), (_park.Mode, _park.ValidCells));
    }
}
