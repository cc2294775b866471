/*
 * Each test starts its own played game, shows pins through a `PinModule` and then compares the
 * drawn signs with what the camera sees. Places from the camera come as shares of the screen,
 * while signs lie in canvas units, mostly measured from the middle of the screen, so the tests
 * convert before they compare. The last test is about taps instead: it asks `PinUIRenderManager`
 * whether a pin is still wanted. `Mover` is a helper that keeps the view moving from within the
 * game's own frames.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tests.Play;

public class PinFollowTests
{
    [Fact]
    public void Signs_stay_on_their_objects_in_every_frame_of_a_moving_view()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var entity = ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities().First(thing => thing.HasModule<BuildingDataProvider>());
        entity.GetModule<PinModule>()!.ShowPin(new PinConfig("icon_finish", PinBaseType.Info, float.PositiveInfinity));
        game.Step();
        var sign = game.World.Scenes.Find<EntityInfoComponent>()!;
        var camera = game.World.Scenes.Find<CameraComponent>()!.mainCamera;
        var mover = new SceneObject("mover").Add<Mover>();
        mover.View = camera.Object.Parent;
        var ground = entity.Spatial.OccupiedCells.Bounds;
        // Cell rows run along negative Z in the world, hence the minus signs; the point is the
        // middle of the building's ground, raised by 2.
        var roof = new Vector3(ground.X + (ground.Width / 2f), 2, -ground.Y - (ground.Height / 2f));
        for (var frame = 0; frame < 20; frame++)
        {
            game.Step();
            var seen = camera.WorldToViewport(roof);
            // Taking off a half puts the origin in the middle of the canvas, as the sign's
            // position has it: seen at 0.75 on a canvas 1000 wide, the roof is at 250.
            var place = (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * game.World.System<Interface>().Size;
            Assert.True(Vector2.Distance(place, new Vector2(sign.Object.Position.X, sign.Object.Position.Y)) < 0.05f, $"{place} {sign.Object.Position}");
        }
    }

    [Fact]
    public void A_sign_at_the_edge_of_the_screen_is_whole_and_no_button_covers_it()
    {
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests());
        var entity = ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities().First(thing => thing.HasModule<BuildingDataProvider>());
        entity.GetModule<PinModule>()!.ShowPin(new PinConfig("icon_finish", PinBaseType.Info, float.PositiveInfinity) { ShowOffSceen = true });
        game.LookAt((int)entity.Spatial.OccupiedCells.Bounds.X, (int)entity.Spatial.OccupiedCells.Bounds.Y);
        game.Wait(1);
        var sign = game.World.Scenes.FindAll<Pin>().Single(pin => pin.PinType == "icon_finish").Object;
        var (ui, view) = (game.World.System<Interface>(), game.World.Scenes.Find<CameraComponent>()!.mainCamera.Object.Parent!);
        // The starting place is kept, and each step is set from it, so the shifts don't add up.
        var (middle, atEdge) = (view.LocalPosition, 0);
        for (var right = -40; right <= 40; right += 5)
        {
            for (var down = -24; down <= 24; down += 6)
            {
                view.LocalPosition = middle + new Vector3(right, 0, down);
                // The sign gets twelve frames to settle after each jump of the view.
                game.Step(12);
                var area = sign.Rect!.WorldArea;
                var (low, high) = (new Vector2(area.X, area.Y) + (ui.Size / 2), new Vector2(area.Right, area.Top) + (ui.Size / 2));
                // Only signs within one unit of an edge, or beyond it, are tested; the rest are
                // passed over.
                if (low.X > 1 && low.Y > 1 && high.X < ui.Size.X - 1 && high.Y < ui.Size.Y - 1)
                    continue;
                atEdge++;
                Assert.True(low.X > -1 && low.Y > -1 && high.X < ui.Size.X + 1 && high.Y < ui.Size.Y + 1, $"{low} {high}");
                var pixel = ui.ToScreen(area.Center);
                // The first hit is the one on top, and it has to be the sign or a part of it.
                Assert.True(ui.HitsAt(pixel) is [var top, ..] && top.Object.IsWithin(sign), $"{pixel}");
            }
        }
        // Of 153 places more than 20 must bring the sign to an edge, or the checks above would
        // have proved too little.
        Assert.True(atEdge > 20, $"{atEdge}");
    }

    [Fact]
    public void Bubbles_and_arrows_end_just_above_the_head_at_every_age()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().AddVillager(phase: 1).AddVillager(phase: 2).AddVillager(phase: 4));
        foreach (var villager in game.Villagers)
            villager.Owner.GetModule<PinModule>()!.ShowPin(new PinConfig("icon_finish", PinBaseType.Speech, float.PositiveInfinity));
        game.Get<IMessageBus>().Publish(new ShowEntityHighlightArrowsMessage(this, [.. game.Villagers.Select(villager => villager.Owner)], [], [], new Vector3(0, 240, 0), true, 0));
        game.Wait(1);
        var (camera, canvas) = (game.World.Scenes.Find<CameraComponent>()!.mainCamera, game.World.System<Interface>().Size);
        foreach (var pin in game.World.Scenes.FindAll<Pin>().Where(pin => pin.PinType == "icon_finish"))
            AssertOverHead(pin.Config!.PinProvider!.Entity, pin.Object.Parent!, 1.25f);
        foreach (var arrow in game.World.Scenes.FindAll<EntityHighlightArrow>())
            AssertOverHead(arrow.Entity!, arrow.Object, 1.5f);

        void AssertOverHead(GameEntity villager, SceneObject sign, float most)
        {
            var figure = ((MeshRenderModule)villager.Renderer!).PrefabInstance!.GetBelow<Figure>()!;
            var (feet, head) = (Seen(figure.Object.Position), Seen(figure.Object.Position with { Y = figure.Bounds.Max.Y }));
            // The share is 0 at the feet and 1 at the top of the head. With feet at 100 and head
            // at 180, a sign at 190 gives 1.125, which passes for both limits.
            Assert.InRange((sign.Rect!.AnchoredPosition.Y - feet) / (head - feet), 1, most);
        }

        float Seen(Vector3 place) => camera.WorldToViewport(place).Y * canvas.Y;
    }

    [Fact]
    public void A_sign_that_comes_under_the_finger_in_a_double_tap_waits_for_a_tap_of_its_own()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var (pins, tick) = (game.Thing("building_campfire").GetModule<PinModule>()!, new PinConfig("icon_finish", PinBaseType.Info, float.PositiveInfinity));
        pins.ShowPin(tick);
        game.Wait(1);
        // The pixel has to be read while the pin is shown, because the first tap comes when it is
        // hidden.
        var place = game.PixelOf(game.PinOver("building_campfire", "icon_finish")!);
        pins.HidePin(tick);
        game.Wait(1);
        game.Tap(place);
        pins.ShowPin(tick);
        // No time is waited between the two taps, so this one lands on a pin that wasn't there for
        // the first. It must not use the pin up; the tap after a second's wait must.
        game.Tap(place);
        Assert.True(PinUIRenderManager.Instance!.IsPinWanted(tick));
        game.Wait(1);
        game.Tap(place);
        Assert.False(PinUIRenderManager.Instance!.IsPinWanted(tick));
    }

    public sealed class Mover : Component
    {
        public SceneObject? View;

        /// <summary>
        /// Nothing moves until `View` is set, which the test does after adding the component.
        /// </summary>
        protected override void Update() => View?.LocalPosition += new Vector3(0.31f, 0, -0.17f);
    }
}
