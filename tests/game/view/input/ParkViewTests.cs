/*
 * Tests how the view over the park moves: dragging, zooming, coasting, flying to a place and
 * staying on the open ground. Many tests note which point of the ground lies under a pixel, move
 * the fingers or the wheel, and then check that this point still appears within a pixel of where
 * it belongs. Others read the position of the view or the camera's angle after a number of frames.
 * A smaller field of view means zoomed in.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View.Tests;

public sealed class ParkViewTests : IDisposable
{
    /// <summary>
    /// The middle of HandPark's default screen of 1280 by 720.
    /// </summary>
    private static readonly Vector2 _middle = new(640, 360);

    private readonly HandPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void The_ground_stays_under_the_finger_while_it_drags()
    {
        var pixel = _middle;
        _park.Press(pixel);
        // Taken at the press, before the first 9 pixels. A drag that dropped those pixels when it
        // began would end up too far off.
        var held = _park.GroundAt(pixel);
        _park.MoveTo(pixel += new Vector2(9, 0));
        foreach (var step in (Vector2[])[new(3, 1), new(60, -44), new(200, 130), new(-310, 40), new(-5, -200)])
        {
            _park.MoveTo(pixel += step);
            Assert.InRange(Vector2.Distance(_park.PixelOf(held), pixel), 0, 1);
        }
    }

    [Fact]
    public void Two_fingers_hold_the_ground_between_them_and_zoom()
    {
        _park.Fingers.SetFinger(0, true, _middle);
        _park.Step();
        _park.Fingers.SetFinger(1, true, _middle + new Vector2(200, 0));
        _park.Step();
        Vector2 first = _middle, second = first + new Vector2(200, 0);
        // Moves both fingers along and each of them outwards by the given pixels, so the gap grows
        // by twice that: 10 turns 200 into 220.
        void Spread(float by, Vector2 along)
        {
            (first, second) = (first + along - new Vector2(by, 0), second + along + new Vector2(by, 0));
            _park.Fingers.SetFinger(0, true, first);
            _park.Fingers.SetFinger(1, true, second);
            _park.Step();
        }
        Spread(10, default);
        Spread(2, default);
        // Noted only after two small spreads, when the gesture is already under way. The ten that
        // follow widen the gap from 224 to 304 pixels and shift its middle.
        var held = _park.GroundAt((first + second) / 2);
        var angle = _park.Camera.FieldOfView;
        for (var i = 0; i < 10; i++)
        {
            Spread(4, new Vector2(3, -5));
            Assert.InRange(Vector2.Distance(_park.PixelOf(held), (first + second) / 2), 0, 1);
        }
        Assert.True(_park.Camera.FieldOfView < angle);
        _park.Fingers.SetFinger(0, false, first);
        _park.Step();
        // The finger that stays goes on alone, without a jump.
        held = _park.GroundAt(second);
        for (var i = 0; i < 5; i++)
        {
            _park.Fingers.SetFinger(1, true, second += new Vector2(11, 3));
            _park.Step();
        }
        // One move is about 11.4 pixels long, so the limit of 16 forgives the loss of one move
        // while the drag starts anew, but not of two.
        Assert.InRange(Vector2.Distance(_park.PixelOf(held), second), 0, 16);
    }

    [Fact]
    public void The_wheel_zooms_towards_what_lies_under_it_within_limits()
    {
        var pixel = new Vector2(300, 500);
        _park.MoveTo(pixel);
        // The widest angle for this screen, so the test starts fully zoomed out.
        Assert.Equal(37.5f, _park.Camera.FieldOfView);
        var kept = _park.GroundAt(pixel);
        for (var i = 0; i < 40; i++)
        {
            _park.Fingers.TurnWheel(1);
            _park.Step();
            Assert.InRange(Vector2.Distance(_park.PixelOf(kept), pixel), 0, 1);
        }
        Assert.Equal(18.75f, _park.Camera.FieldOfView, 3);
        // 37.5 / 18.75 gives a zoom of 2, and at this narrow end the normalized value is 0.
        Assert.Equal((2, 0), (_park.Zoom.Zoom, _park.Zoom.ZoomNomalized));
        _park.Fingers.TurnWheel(-100);
        // Gives the zoom time to get back to the outer limit, which even 100 notches must not
        // exceed.
        _park.Step(60);
        Assert.Equal(37.5f, _park.Camera.FieldOfView, 3);
        Assert.InRange(Vector2.Distance(_park.PixelOf(kept), pixel), 0, 1);
    }

    /// <summary>
    /// The upper limit is twice the lower one in each row. From 4 to 3 down to narrower screens the
    /// limits stay at 25 and 50; the wide screen gets three quarters of that.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 18.75, 37.5)]
    [InlineData(1024, 768, 25, 50)]
    [InlineData(1010, 780, 25, 50)]
    [InlineData(960, 1080, 25, 50)]
    public void The_limits_follow_the_shape_of_the_screen(int width, int height, float least, float most)
    {
        using var park = new HandPark(width, height);
        Assert.Equal((least, most), (park.Zoom.MinFieldOfView, park.Zoom.MaxFieldOfView));
        // No frame runs between the new size and the check, so the limits must follow at once.
        park.World.System<Screen>().SetSize(1280, 720, false);
        Assert.Equal((18.75f, 37.5f), (park.Zoom.MinFieldOfView, park.Zoom.MaxFieldOfView));
    }

    [Fact]
    public void An_open_window_stops_the_zoom()
    {
        var window = new SceneObject("window");
        _park.Zoom.ZoomBlockingObjects.Add(window);
        _park.Fingers.TurnWheel(3);
        _park.Step(10);
        Assert.Equal(37.5f, _park.Camera.FieldOfView);
        // The window stays in the list; being inactive is enough to let the zoom through again.
        window.SetActive(false);
        _park.Fingers.TurnWheel(3);
        _park.Step(10);
        Assert.True(_park.Camera.FieldOfView < 37);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(10, false)]
    public void A_flick_lets_the_park_coast_unless_the_finger_rests_first(int restingFrames, bool coasts)
    {
        var pixel = _middle;
        _park.Press(pixel);
        for (var i = 0; i < 10; i++)
            _park.MoveTo(pixel += new Vector2(-30, 0));
        _park.Step(restingFrames);
        _park.Lift();
        var first = Advance();
        var second = Advance();
        Assert.Equal(coasts, first > 0.5f);
        // A tenth of the speed goes with each frame.
        Assert.Equal(first * 0.9f, second, 3);
        // A flight to a cell ends the coasting: once it has arrived, the view must stand still.
        _park.Bus.Publish(new FocusMessage(Cell.GetCell(100, 100, 0), this, true));
        _park.Step(12);
        Assert.Equal(0, Advance(), 3);

        float Advance()
        {
            var before = _park.View.Position.X;
            _park.Step();
            return _park.View.Position.X - before;
        }
    }

    [Fact]
    public void A_drag_while_the_game_stands_still_does_not_lose_the_view()
    {
        // With the time stopped a frame lasts 0 seconds. A speed got by dividing by that would be
        // infinite or not a number and would spoil the position once time runs again.
        _park.World.Time.Scale = 0;
        _park.Press(_middle);
        _park.MoveTo(_middle + new Vector2(50, 0));
        _park.MoveTo(_middle + new Vector2(90, 0));
        _park.Lift();
        _park.World.Time.Scale = 1;
        _park.Step(5);
        // The view started at 100.5, so a value below 100 also proves that the drag did move it.
        Assert.InRange(_park.View.Position.X, 90, 100);
    }

    [Fact]
    public void The_view_stays_on_the_open_ground()
    {
        _park.Own.Territory.AccessibleBounds = new Rectangle2D(80, 90, 40, 20, 0, 1);
        // Each margin counts half: 4 and 6 keep the middle 2 and 3 away from the low and the high
        // y, 8 and 10 keep it 4 and 5 away from the left and the right.
        _park.Hand.Margin = new Margin(4, 6, 8, 10);
        _park.Hand.MoveView(new Vector3(500, 0, 500));
        AssertMiddle(120 - 5, 90 + 2);
        _park.Hand.MoveView(new Vector3(-500, 0, -500));
        AssertMiddle(80 + 4, 110 - 3);
        // Where there is too little room, the right and the upper edge count.
        _park.Own.Territory.AccessibleBounds = new Rectangle2D(100, 100, 2, 2, 0, 1);
        _park.Hand.MoveView(Vector3.Zero);
        AssertMiddle(102 - 5, 100 + 2);

        void AssertMiddle(float x, float y)
        {
            var middle = _park.Hand.GetCurrentWorldViewPosition();
            Assert.Equal((x, y), (MathF.Round(middle.X, 2), MathF.Round(-middle.Z, 2)));
        }
    }

    /// <summary>
    /// Between a quarter and three quarters of the screen nothing moves. Beyond that it grows
    /// evenly up to 50 at the edge: 0.875 is halfway through the outer quarter and gives 25.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0.5, 0, 0)]
    [InlineData(0.75, 0.26, 0, 0)]
    [InlineData(0.875, 0.5, -25, 0)]
    [InlineData(1, 0, -50, 50)]
    public void Near_the_edge_what_is_held_moves_the_park(float x, float y, float alongX, float alongZ) =>
        Assert.Equal(new Vector3(alongX, 0, alongZ), ParkInputComponent.GetBorderScroll(new Vector2(x, y)));

    [Fact]
    public void The_view_flies_to_a_cell_until_the_player_touches_the_park()
    {
        _park.Bus.Publish(new FocusMessage(Cell.GetCell(130, 90, 0), this, true));
        _park.Step(5);
        // Still on its way from 100.5 to 130.5; after 11 frames in all it has arrived.
        Assert.InRange(_park.Hand.GetCurrentWorldViewPosition().X, 105, 125);
        _park.Step(6);
        Assert.Equal(Cell.GetCell(130, 90, 0), _park.Hand.GetCurrentWorldViewCell());

        _park.Bus.Publish(new FocusTransformMessage(new Vector3(60, 7, -50), this));
        _park.Step(3);
        // A mere touch without a drag ends the flight after its third frame, and the view must not
        // set off again afterwards.
        _park.Press(_middle);
        _park.Lift();
        var stopped = _park.View.Position;
        _park.Step(20);
        Assert.Equal(stopped, _park.View.Position);
    }

    [Fact]
    public void A_jump_may_leave_the_open_ground_and_a_flight_tries_again_until_it_is_there()
    {
        _park.Own.Territory.AccessibleBounds = new Rectangle2D(90, 90, 20, 20, 0, 1);
        _park.Bus.Publish(new FocusMessage(Cell.GetCell(150, 100, 0), this, false));
        // Without a flight the view is there at once, before any frame runs, and the bounds up to
        // 110 don't hold it back.
        Assert.Equal(150, _park.Hand.GetCurrentWorldViewCell().X);

        _park.Bus.Publish(new FocusMessage(Cell.GetCell(125, 100, 0), this, true));
        _park.Step(10);
        // The flight is stopped by the edge of the open ground, short of its goal.
        Assert.Equal(109, _park.Hand.GetCurrentWorldViewPosition().X, 1f);
        _park.Own.Territory.AccessibleBounds = null;
        // No new message is sent: the flight has kept its goal and reaches it when the bounds are
        // gone.
        _park.Step(25);
        Assert.Equal(125, _park.Hand.GetCurrentWorldViewPosition().X, 1f);
    }
}
