using System.Numerics;

namespace Tuppets.View;

/// <summary>
/// Lets the park coast on after the finger has lifted, with the average speed of its last moment. A finger that rested
/// before it lifted leaves nothing.
/// </summary>
/// <param name="dragNormPerSecond">The share of the speed that is lost in a second.</param>
/// <param name="dtMax">Seconds over which the average goes.</param>
/// <param name="minMagnitude">Shorter steps are left out.</param>
public sealed class InertiaScrolling(float dragNormPerSecond, float dtMax, float minMagnitude)
{
    private readonly float _minSqrMagnitude = minMagnitude * minMagnitude;
    private readonly Queue<double> _ts = new();
    private readonly Queue<Vector3> _dragsTimeNormalized = new();
    private bool _dragging;
    private Vector3 _dragNow;
    private float _dt;
    private Vector3 _floatNowTimeNormalized;
    private double _tAbsulute;

    /// <param name="dragging">The finger holds the ground.</param>
    /// <param name="drag">How far it went in this frame.</param>
    /// <param name="dTime">0 while the game stands still; such a frame has no speed.</param>
    public void Update(bool dragging, Vector3 drag, float dTime)
    {
        _dt = dTime;
        _tAbsulute += dTime;
        if (dragging && dTime > 0)
        {
            _ts.Enqueue(_tAbsulute);
            _dragsTimeNormalized.Enqueue(drag / dTime);
        }
        while (_ts.TryPeek(out var time) && time < _tAbsulute - dtMax)
        {
            _ts.Dequeue();
            _dragsTimeNormalized.Dequeue();
        }
        if (_dragging && !dragging)
        {
            _floatNowTimeNormalized = Vector3.Zero;
            foreach (var speed in _dragsTimeNormalized)
                _floatNowTimeNormalized += speed / _dragsTimeNormalized.Count;
            _ts.Clear();
            _dragsTimeNormalized.Clear();
        }
        else if (!_dragging)
        {
            _floatNowTimeNormalized *= 1 - (dragNormPerSecond * dTime);
        }
        (_dragging, _dragNow) = (dragging, drag);
    }

    /// <summary>How far the ground moves in this frame.</summary>
    public Vector3 GetDrag()
    {
        if (_dragging)
            return _dragNow;
        var step = _floatNowTimeNormalized * _dt;
        return step.LengthSquared() < _minSqrMagnitude ? Vector3.Zero : step;
    }

    public void Reset() => _floatNowTimeNormalized = Vector3.Zero;
}
