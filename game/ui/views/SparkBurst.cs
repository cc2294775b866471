/*
 * Builds a ring of short-lived child objects on each Play and lets one tween per child move,
 * shrink and turn it, then destroy it.
 */
using System.Numerics;
using Engine;
using Tuppets.App;

namespace Tuppets.Ui;

/// <summary>Little pictures that scatter from a place of the interface and vanish.</summary>
public class SparkBurst : Component
{
    private const float Seconds = 0.7f;

    public Sprite? Sprite { get; set; }

    public int Count { get; set; } = 8;

    /// <summary>How far the farthest fly.</summary>
    public float Reach { get; set; } = 48;

    public float Size { get; set; } = 20;

    public void Play()
    {
        for (var i = 0; i < Count; i++)
        {
            var spark = new SceneObject("spark", Object) { Rect = new UiRect { Size = new Vector2(Size) } };
            var icon = spark.Add<Icon>();
            icon.Sprite = Sprite;
            // Each spark has its own slice of the circle and a random place in it: of 8 sparks,
            // the one with index 2 flies between 90 and 135 degrees.
            var angle = (i + World.Random.NextSingle()) * MathF.Tau / Count;
            // The distance lies between 60 and 100 percent of Reach, so 28.8 to 48 by default.
            var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Reach * (0.6f + (0.4f * World.Random.NextSingle()));
            Tweens.Value(spark, 0, 1, Seconds, time =>
            {
                spark.Rect!.AnchoredPosition = way * Ease.OutCubic.At(time);
                // Shrinks slowly at first: three quarters of the size are left at half time,
                // nothing at the end.
                spark.LocalScale = new Vector3(new Vector2(1 - (time * time)), 1);
                icon.Angle = way.X * time * 4;
            }).Then(() => spark.Destroy());
        }
    }

    /// <summary>
    /// Takes all children, not only sparks, so nothing lasting should hang below this object.
    /// </summary>
    protected override void OnDisable() => Object.DestroyChildren();
}
