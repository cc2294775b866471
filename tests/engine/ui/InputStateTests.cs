/*
 * Checks how raw key, mouse and finger events turn into what a frame sees. Events are set on
 * InputState at any moment, but the tests read them only after a step, which makes them visible
 * frame by frame.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class InputStateTests : IDisposable
{
    private readonly TestWorld _test = new();
    private readonly InputState _input;

    public InputStateTests() => _input = _test.World.System<InputState>();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_press_and_release_between_two_frames_is_seen_in_two()
    {
        // Both key events come before the first step, yet each gets a frame. The mouse move queued
        // behind the release waits with it, so there is no mouse until the second step.
        _input.SetKey(Key.Space, true);
        _input.SetKey(Key.Space, false);
        _input.MoveMouse(new Vector2(5, 6));
        _test.Step();
        Assert.True(_input.WentDown("space") && _input.IsHeld(Key.Space));
        Assert.False(_input.HasMouse);
        _test.Step();
        Assert.True(_input.WentUp(Key.Space) && !_input.IsHeld(Key.Space));
        Assert.Equal(new Vector2(5, 6), _input.Mouse);
        _test.Step();
        Assert.False(_input.WentUp(Key.Space));
    }

    [Fact]
    public void A_finger_goes_through_its_phases()
    {
        var phases = new List<TouchPhase>();
        _input.SetFinger(7, true, new Vector2(10, 10));
        Note();
        _input.SetFinger(7, true, new Vector2(14, 10));
        // Two moves within one frame become one: the delta is 16 - 10 = 6.
        _input.SetFinger(7, true, new Vector2(16, 10));
        Note();
        Assert.Equal(new Vector2(6, 0), _input.Touches[0].Delta);
        Note();
        _input.SetFinger(7, false, new Vector2(16, 10));
        Note();
        _test.Step();
        Assert.Equal([TouchPhase.Began, TouchPhase.Moved, TouchPhase.Stationary, TouchPhase.Ended], phases);
        Assert.Empty(_input.Touches);

        // Steps before it reads, and needs a touch in the list. An ended finger is still there for
        // one frame, then gone.
        void Note()
        {
            _test.Step();
            phases.Add(_input.Touches[0].Phase);
        }
    }

    /// <summary>
    /// A bare digit is the key in the main row, one in brackets that of the keypad; an unknown name
    /// gives None and no exception.
    /// </summary>
    [Theory]
    [InlineData("left shift", Key.LeftShift)]
    [InlineData("F5", Key.F5)]
    [InlineData("return", Key.Return)]
    [InlineData("7", Key.Digit7)]
    [InlineData("[7]", Key.Keypad7)]
    [InlineData("no such key", Key.None)]
    public void Keys_have_names(string name, Key key) => Assert.Equal(key, Keys.Parse(name));
}
