using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Lets the picture of an entity give under the player's finger and spring back.</summary>
/// <param name="magnitude">What the picture loses of its scale.</param>
/// <param name="duration">Seconds during which it is squeezed again and again.</param>
public sealed class GameEntityWobbleModule(Vector3 magnitude, float duration) : IGameEntityModule
{
    private const float Half = 0.1f;

    private Vector3 _restScale;

    public Vector3 Magnitude { get; set; } = magnitude;

    public float Duration { get; set; } = duration;

    public GameEntity Owner { get; set; } = null!;

    public void Play(SceneObject shown)
    {
        if (_restScale == Vector3.Zero)
        {
            _restScale = shown.LocalScale;
        }
        else
        {
            Tweens.Cancel(shown);
            shown.LocalScale = _restScale;
        }
        var (rest, low) = (_restScale, _restScale - Magnitude);
        var end = 0f;
        for (var start = 0f; start < Duration; start += 2 * Half)
        {
            shown.ScaleTo(low, Half, Ease.Linear).After(start);
            shown.ScaleTo(rest, Half, Ease.Linear).After(start + Half);
            end = start + (2 * Half);
        }
        shown.ScaleTo(rest, 0, Ease.Linear).After(MathF.Max(end, Duration));
    }
}
