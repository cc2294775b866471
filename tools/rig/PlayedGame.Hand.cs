using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Tools;

// What a player does with mouse and keys. It goes in at the bottom: whatever lies on top gets it.
public sealed partial class PlayedGame
{
    private const int DragFrames = 10;

    public InputState Input => World.System<InputState>();

    /// <summary>Taps where it is seen, once it has come to rest. Throws if it stays covered or off the screen.</summary>
    public void Tap(Target target)
    {
        Grab(target);
        Release();
    }

    public void DoubleTap(Target target)
    {
        var pixel = PixelOf(target);
        Tap(pixel);
        // What the first half opens or closes is half way by then.
        Wait(Pointers.DoubleTapSeconds / 2);
        Tap(pixel);
    }

    /// <summary>A long press.</summary>
    public void Hold(Target target, float seconds = 1)
    {
        Grab(target);
        Wait(seconds);
        Release();
    }

    /// <param name="holdFor">Seconds before the hand moves; an object of the park needs a long press to be picked up.</param>
    public void Drag(Target from, Target to, float holdFor = 0)
    {
        if (to.What is GameEntity or Cell || (to.What is string name && Controls(name).Length == 0 && Things(name).Length > 0))
            new Aim(this, to, isDrop: true).Find(mayScroll: true);
        Grab(from);
        Wait(holdFor);
        MoveTo(to);
        Release();
    }

    /// <summary>Drags by so many points to the right and down, as for the next page of a list.</summary>
    public void Swipe(Target from, float right, float down = 0)
    {
        var start = PixelOf(from);
        Grab(start);
        Glide(start + (new Vector2(right, -down) * World.System<Interface>().Scale));
        Release();
    }

    /// <summary>The button goes down there and stays down, for a gesture of several stretches or a look at its middle.</summary>
    public void Grab(Target target)
    {
        Input.MoveMouse(PixelOf(target));
        Step();
        Input.SetButton(0, true);
        Step();
    }

    /// <summary>Moves the pointer there over some frames, with or without something in hand.</summary>
    public void MoveTo(Target target)
    {
        var aim = new Aim(this, target, isDrop: true);
        Glide(aim.Find(mayScroll: false));
        // A villager has walked on meanwhile.
        Input.MoveMouse(aim.Now() ?? Input.Mouse);
        Step();
    }

    public void Release()
    {
        Input.SetButton(0, false);
        Step(2);
    }

    public void Press(Key key)
    {
        Input.SetKey(key, true);
        Step();
        Input.SetKey(key, false);
        Wait(0.5f);
    }

    /// <summary>The back key.</summary>
    public void Back() => Press(Key.Escape);

    public void Type(Target field, string text)
    {
        Tap(field);
        Input.Type(text);
        Step(2);
    }

    /// <summary>Closes popups with the back key until none is left.</summary>
    public void ClosePopups()
    {
        for (var left = 30; HasPopup; left--)
        {
            if (left == 0)
                throw Failure("The back key doesn't close the popups.");
            Back();
        }
    }

    /// <summary>Puts a cell into the middle of the screen.</summary>
    public void LookAt(int x, int y)
    {
        Get<IMessageBus>().Publish(new FocusMessage(Cell.GetCell(x, y, 0), this, tween: false));
        Step(2);
    }

    /// <summary>A pixel at which a tap reaches it. Scrolls the park or its list where that is needed.</summary>
    public Vector2 PixelOf(Target target) => new Aim(this, target).Find(mayScroll: true);

    /// <summary>Whether a tap would reach it right now, without scrolling.</summary>
    public bool CanTap(Target target) => new Aim(this, target).Now() != null;

    internal void Glide(Vector2 end)
    {
        var start = Input.Mouse;
        for (var frame = 1; frame <= DragFrames; frame++)
        {
            Input.MoveMouse(Vector2.Lerp(start, end, frame / (float)DragFrames));
            Step();
        }
    }
}
