using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>Products that were spent hop up and vanish: a few one by one, many as a number.</summary>
public class UseResourceEffect(Sprite? sprite, Vector3 from, int amount) : MoveSpriteVisualEffect(sprite, from, from, "DroppedResourceEffect")
{
    private const int MostSingle = 4;

    public override void Start()
    {
        if (amount > MostSingle)
        {
            Hop(amount, true);
            return;
        }
        for (var i = 1; i <= amount; i++)
            Hop(null, i == amount);
    }

    private void Hop(int? number, bool isLast)
    {
        var aside = World.Current.Random.Next(-2, 2);
        BuildObject(number)?.StartMove(From + (new Vector3(aside, 1, 0) * RandomMoveTo.OverlayUnit), false, isLast ? OnDone : null, false, true);
    }
}
