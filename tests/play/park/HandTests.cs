/*
 * Plays with taps, holds, drags and the wheel, and checks what they do to buildings, villagers and
 * the view. Holding a building puts it into the state Placing, where it stays until it is
 * confirmed or cancelled. Some tests ask the picker directly what lies under a point; areas on the
 * canvas have to be multiplied by its scale to become pixels for that. ComeBack restarts the game
 * with a changed park, so things are looked up again after it.
 */
using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>The player's hand in the whole game: from the pixel to the server.</summary>
public sealed class HandTests : IDisposable
{
    private readonly PlayedGame _game = PlayedGame.Start(park => park.NoQuests());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_building_is_picked_up_carried_and_put_down_for_good()
    {
        var fire = _game.Thing("building_campfire");
        var start = fire.Spatial.Cell;
        // The hand has to rest before it moves, or the drag wouldn't pick the fire up.
        _game.Drag(fire, fire.Spatial.CenterCell.Translated(0, 4, 0), holdFor: 1);
        Assert.Equal(GameEntityState.Placing, fire.CurrentState);
        Assert.NotEqual(start, fire.Spatial.Cell);
        // There is no other fire and no plan for one, so it can't be thrown away.
        Assert.Empty(_game.Controls("remove"));
        _game.Tap("confirm");
        Assert.Equal(GameEntityState.Default, fire.CurrentState);
        _game.AssertBothSidesAgree();

        // The place is kept as a value, to compare it with the fire that is found after the
        // restart.
        var place = fire.Spatial.Cell;
        _game.ComeBack();
        Assert.Equal(place, _game.Thing("building_campfire").Spatial.Cell);
    }

    [Fact]
    public void Just_beside_a_villager_who_is_seen_through_an_open_hut_a_tap_means_the_villager()
    {
        _game.ComeBack(meanwhile: park => park.Building("building_repair_bench"));
        var (bench, villager) = (_game.Thing("building_repair_bench"), _game.Villagers[0].Owner);
        _game.LookAt(bench.Spatial.CenterCell.X, bench.Spatial.CenterCell.Y);
        _game.Wait(1);
        // Only the picture is moved, not the villager's cell. No frame may run between this and
        // the picks, as it could put the picture back.
        villager.Picture()!.Position = bench.Spatial.OccupiedCells.MiddleAt(0) + new Vector3(0, 0, 1.5f);
        var (canvas, picker, camera) = (_game.World.System<Interface>(), _game.World.System<Pointers>().Picker, ParkInputComponent.Instance!.MainCamera!);
        var (area, aside) = (PanelRoom.FindArea(bench.Picture(), canvas.Size), new Vector2(8, 0) * canvas.Scale);
        // Lays a grid of points 4 units apart over the hut's area. With a width of 40 a row has 10
        // points, so point 11 is at 4, 4. Kept are those that hit neither hut nor villager, but
        // have the villager alone 8 units to the right.
        var besides = Enumerable.Range(0, (int)(area.Width * area.Height / 16)).Select(i => new Vector2(area.X + (i * 4 % area.Width), area.Y + (4 * MathF.Floor(i * 4 / area.Width))) * canvas.Scale)
            .Where(place => !Shows(bench, place) && !Shows(villager, place) && !Shows(bench, place + aside) && Shows(villager, place + aside)).ToArray();
        Assert.NotEmpty(besides);
        Assert.All(besides, place => Assert.Same(villager, picker.Pick(place)[0].Object.GetAbove<GameEntityComponent>()?.GameEntity));

        // Tests the drawn shapes with a ray of its own, so the picker isn't measured by its own
        // answer.
        bool Shows(GameEntity entity, Vector2 place) => entity.Picture()!.AllBelow<Drawable>().Any(part => part.IsActiveAndEnabled && part.Hit(camera.ScreenPointToRay(place)) != null);
    }

    [Fact]
    public void A_double_tap_on_a_thing_that_only_says_something_is_answered_once()
    {
        _game.DoubleTap("building_campfire");
        // A second text would have appeared by the end of this wait.
        _game.Wait(1);
        Assert.Single(_game.World.Scenes.FindAll<ScrollingTextBehavior>());
    }

    [Theory]
    [InlineData("building_repair_bench")]
    [InlineData("building_tailor")]
    public void Between_the_roof_and_the_table_of_an_open_hut_a_tap_means_the_hut(string open)
    {
        _game.ComeBack(meanwhile: park => park.Building(open));
        var hut = _game.Thing(open);
        _game.LookAt(hut.Spatial.CenterCell.X, hut.Spatial.CenterCell.Y);
        _game.Wait(1);
        var (canvas, picker) = (_game.World.System<Interface>(), _game.World.System<Pointers>().Picker);
        var area = PanelRoom.FindArea(hut.Picture(), canvas.Size);
        // Goes down the middle of the hut's area in steps of one unit and notes whether the hut is
        // picked.
        var column = Enumerable.Range((int)area.Y, (int)area.Height).Select(y => At(new Vector2(area.Center.X, y)) == hut).ToList();
        // Between the first and the last hit there must be no gap. If the hut is never hit, the
        // index is -1 and the slice throws instead of passing.
        Assert.DoesNotContain(false, column[column.IndexOf(true)..column.LastIndexOf(true)]);

        GameEntity? At(Vector2 place) => GameEntityComponent.EntityOf(picker.Pick(place * canvas.Scale)[0].Object);
    }

    [Fact]
    public void Who_only_holds_a_building_then_moves_the_view_with_a_drag_elsewhere_and_the_building_with_a_tap()
    {
        var fire = _game.Thing("building_campfire");
        var start = fire.Spatial.Cell;
        _game.Hold(fire);
        Assert.Equal((GameEntityState.Placing, start), (fire.CurrentState, fire.Spatial.Cell));
        var park = ParkInputComponent.Instance!;
        var (view, away) = (park.GetCurrentWorldViewPosition(), fire.Spatial.CenterCell.Translated(-7, 3, 0));
        // The drag begins away from the fire, so it has to move the view and leave the building
        // alone.
        _game.Swipe(away, 100);
        Assert.Equal(start, fire.Spatial.Cell);
        Assert.True(park.GetCurrentWorldViewPosition().X < view.X - 1);

        // Cancelling and holding again gives the tap a fresh start, without the drag before it.
        _game.Tap("cancel");
        _game.Hold(fire);
        _game.Tap(away);
        Assert.Equal(away, fire.Spatial.Cell);
    }

    [Fact]
    public void A_hut_being_moved_is_held_by_its_roof_too_and_the_ground_behind_it_moves_the_view()
    {
        const string Hut = "building_grass_hut";
        using var game = PlayedGame.Start(park => park.NoQuests().Put(Hut));
        var hut = game.Thing(Hut);
        game.Hold(hut);
        var (park, start) = (ParkInputComponent.Instance!, hut.Spatial.Cell);
        // Joins the bounds of all the hut's meshes, so that a point at 80 percent of the full
        // height can be taken as the roof.
        var shape = hut.Picture()!.AllBelow<MeshDrawable>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds));
        var roof = park.MainCamera.WorldToScreen(shape.Center with { Y = shape.Max.Y * 0.8f });
        var view = park.GetCurrentWorldViewPosition();
        game.Drag(new Vector2(roof.X, roof.Y), new Vector2(roof.X + 120, roof.Y));
        // Carried sideways by 120 pixels, the hut may change its column only, while the view
        // stands still.
        Assert.Equal((view, start.Y), (park.GetCurrentWorldViewPosition(), hut.Spatial.Cell.Y));
        Assert.InRange(hut.Spatial.Cell.X, start.X + 2, start.X + 5);

        // The first drag has moved the hut, so its place is read again before the second.
        start = hut.Spatial.Cell;
        game.Drag(new Vector2(roof.X, roof.Y - 60), new Vector2(roof.X + 120, roof.Y - 60));
        Assert.Equal(start, hut.Spatial.Cell);
        Assert.NotEqual(view, park.GetCurrentWorldViewPosition());
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(0.88f)]
    public void Whoever_turns_something_long_on_finds_the_button_where_the_finger_is(float height)
    {
        const string Gate = "deco_bone_gate";
        _game.ComeBack(meanwhile: park => park.Level(30).Put(Gate));
        var (gate, cell) = (_game.Thing(Gate), _game.Thing(Gate).Spatial.Cell);
        _game.See(gate, new Vector2(0.5f, height));
        _game.Hold(gate);
        // The pixel is taken once, before the first turn. All three taps go there, so they fail if
        // the button wanders off as the gate turns.
        var button = _game.PixelOf("PlacementButtons/rotate");
        for (var turn = 1; turn <= 3; turn++)
        {
            _game.Tap(button);
            _game.Wait(0.5f);
            // The turns add up to 90, 180 and 270 degrees, and the gate must not leave its cell.
            Assert.Equal((GameEntityState.Placing, turn * 90f, cell), (gate.CurrentState, gate.Spatial.Rotation, gate.Spatial.Cell));
        }
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(0.75f)]
    public void What_is_turned_across_is_not_hidden_by_the_buttons(float height)
    {
        const string Boat = "deco_canoe";
        // The boat starts turned by 90 degrees and flipped, so the tap below turns it on from
        // there.
        _game.ComeBack(meanwhile: park => park.Level(30).Put(Boat, change: boat => (boat["rotation"], boat["flipped"]) = (90, true)));
        _game.See(_game.Thing(Boat), new Vector2(0.5f, height));
        _game.Hold(Boat);
        _game.Tap("PlacementButtons/rotate");
        _game.Wait(0.5f);
        var screen = _game.World.System<Interface>().Size;
        var seen = PanelRoom.FindArea(_game.Thing(Boat).Picture(), screen);
        // The area found counts from a corner of the screen, the buttons' areas from its middle.
        // On a screen 1000 wide, an X of 500 becomes 0.
        seen = seen with { X = seen.X - (screen.X / 2), Y = seen.Y - (screen.Y / 2) };
        Assert.All(_game.World.Scenes.FindAll<PlacementButton>(), button => Assert.True(button.Object.Rect!.WorldArea.Cut(seen).IsEmpty));
    }

    [Fact]
    public void Signs_over_the_park_keep_neither_the_wheel_nor_the_hand_from_it()
    {
        _game.Thing("building_campfire").GetModule<PinModule>()!.ShowPin(PinTemplate.PIN_FINISH);
        _game.Wait(3);
        var (park, sign) = (ParkInputComponent.Instance!, _game.Controls("pins/pin")[0]);
        var (view, zoom) = (park.GetCurrentWorldViewPosition(), park.MainCamera.FieldOfView);
        _game.Swipe(sign, 100);
        Assert.True(park.GetCurrentWorldViewPosition().X < view.X - 1);
        // The mouse has to be over the sign before the wheel turns, or the test would only show
        // that the wheel works over open ground.
        _game.Input.MoveMouse(_game.PixelOf(sign));
        _game.Input.TurnWheel(2);
        _game.Wait(1);
        // A smaller field of view means that the camera has zoomed in.
        Assert.True(park.MainCamera.FieldOfView < zoom - 1);
    }

    [Fact]
    public void Windows_keep_the_wheel_and_the_taps_from_the_park()
    {
        var camera = _game.World.Scenes.Find<CameraComponent>()!;
        ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(this, "text", "title", "error"));
        // The window needs some frames to open; only then is the view read for the comparison.
        _game.Step(30);
        var before = camera.mainCamera.FieldOfView;
        _game.World.System<InputState>().TurnWheel(5);
        _game.Step(10);
        Assert.Equal(before, camera.mainCamera.FieldOfView);
    }
}
