/*
 * Paints the last backdrop once more after the loading screen has gone, fades it out in real time,
 * then has the loading pictures released.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>The last picture of the loading screen, which melts away over the village.</summary>
public class Curtain : Graphic
{
    private const float Seconds = 0.7f;

    private float _left;

    public Curtain() => CatchesPointer = false;

    protected override void Awake() =>
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<LoadingScreenHiddenMessage>(_ => Open());

    protected override void Update()
    {
        if (_left <= 0)
            return;
        _left -= World.Time.RealDelta / Seconds;
        // A loading screen that has come back meanwhile may still draw these pictures, so they
        // stay.
        if (_left <= 0 && !World.System<Screen>().IsCovered)
            Backdrop.Forget(World);
    }

    private void Open()
    {
        _left = Backdrop.Last is null || _left > 0 ? _left : 1;
        Get<SoundSource>()?.Play();
    }

    protected override void Paint(Brush brush)
    {
        // Smoothstep: 0.25 left gives an alpha of 0.16 and 0.5 gives 0.5, so the fade starts and
        // ends gently.
        if (_left > 0 && Backdrop.Last is { } picture)
            Backdrop.Cover(brush, picture, Color.White.WithAlpha(_left * _left * (3 - (2 * _left))));
    }
}
