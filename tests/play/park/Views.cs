using System.Numerics;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Tests.Play;

internal static class Views
{
    /// <summary>Moves the view until a thing is seen at a place, as shares of the screen. Past the borders of the open land, which differ from level to level.</summary>
    public static void See(this PlayedGame game, GameEntity entity, Vector2 place)
    {
        var hand = ParkInputComponent.Instance!;
        for (var i = 0; i < 3; i++)
        {
            var there = hand.MainCamera.ViewportPointToRay(place).OnLevel()!.Value;
            hand.MainCameraParentTransformLocalPosition += (entity.Spatial.OccupiedCells.MiddleAt(0) - there) with { Y = 0 };
            game.Step();
        }
        game.Wait(0.4f);
    }
}
