using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>The player's hand in the whole game: from the pixel to the server.</summary>
public sealed class HandTests : IDisposable
{
    private readonly Village _village = new();

    private RunningGame Game => _village.Game;

    private GameEntity Campfire => _village.Parks.Own.EntityManager.GetEntities().Single(entity => entity.Renderer.SpriteName == "buildings.building_campfire");

    public void Dispose() => _village.Dispose();

    [Fact]
    public void A_building_is_picked_up_carried_and_put_down_for_good()
    {
        Enter();
        var fire = Campfire;
        var start = fire.Spatial.Cell;
        var hand = Game.World.System<InputState>();
        // Whoever walks past would be meant instead.
        Game.Until("nobody stands before the fire", () => Game.World.System<Pointers>().HitsAt(PixelOf(fire.Spatial.CenterCell))
            .TrueForAll(hit => hit.Object.Get<HumanActorController>() is null && hit.Object.GetAbove<HumanActorController>() is null));
        hand.MoveMouse(PixelOf(fire.Spatial.CenterCell));
        Game.Step();
        hand.SetButton(0, true);
        Game.Until("the campfire is in the hand", () => fire.CurrentState == GameEntityState.Placing, 1);
        for (var i = 0; i < 3; i++)
        {
            hand.MoveMouse(PixelOf(fire.Spatial.CenterCell.Translated(0, 2, 0)));
            Game.Step();
        }
        hand.SetButton(0, false);
        Game.Step(2);
        Assert.NotEqual(start, fire.Spatial.Cell);
        Game.Tap("confirm");
        Assert.Equal(GameEntityState.Default, fire.CurrentState);

        var place = fire.Spatial.Cell;
        var batches = ServiceLocator.Get<IBatchManager>();
        Game.Until("the move is saved", () => batches is { BatchesPending: false, LazyBatch.IsEmpty: true });
        Enter();
        Assert.Equal(place, Campfire.Spatial.Cell);
        Assert.Empty(_village.Faults);
    }

    [Fact]
    public void Windows_keep_the_wheel_and_the_taps_from_the_park()
    {
        Enter();
        var camera = Game.World.Scenes.Find<CameraComponent>()!;
        ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(this, "text", "title", "error"));
        Game.Step(30);
        var before = camera.mainCamera.FieldOfView;
        Game.World.System<InputState>().TurnWheel(5);
        Game.Step(10);
        Assert.Equal(before, camera.mainCamera.FieldOfView);
        Assert.Empty(_village.Faults);
    }

    private void Enter()
    {
        _village.Enter();
        _village.SkipLoadingScreen();
        Game.Step(20);
    }

    private Vector2 PixelOf(Cell cell)
    {
        var seen = Game.World.System<Cameras>().Main!.WorldToScreen(cell.ToVector3() + new Vector3(0.5f, 0, -0.5f));
        return new Vector2(seen.X, seen.Y);
    }
}
