using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>What a text over the park says, and over which place.</summary>
public interface IScrollingMessageStateProvider
{
    /// <summary>A text or the key of one; read again every frame.</summary>
    string Text { get; }

    Cell Cell { get; }

    Vector3 WorldPosition { get; }

    /// <summary>The text has to go before its time.</summary>
    event EventHandler? Kill;
}

/// <summary>How a text over the park looks.</summary>
public interface IScrollingMessageData
{
    Color StartColor { get; }

    Color EndColor { get; }

    /// <summary>Seconds until it is gone.</summary>
    float Time { get; }

    /// <summary>How far it rises, in units of the interface.</summary>
    float ScrollDistance { get; }

    IScrollingMessageStateProvider State { get; }

    Vector2 FixOffset { get; }

    Sprite? Icon { get; }
}

/// <summary>Lets a text rise from a place in the park and fade.</summary>
public class ShowScrollingMessageMessage(
    object sender,
    IScrollingMessageStateProvider state,
    Color startColor,
    Color endColor,
    float scrollDistance,
    float time,
    Vector2 fixOffset,
    Sprite? icon) : IMessage, IScrollingMessageData
{
    public const float StandardScrollDistance = 160;
    public const float StandardFadingTime = 3;

    public static readonly Vector2 StandardFixOffset = new(0, -60);

    public ShowScrollingMessageMessage(object sender, string text, Color color, Cell cell, Vector2 fixedOffset, Sprite? icon)
        : this(sender, new ScrollingMessageStateProvider(text, cell), color, color.WithAlpha(0), StandardScrollDistance, StandardFadingTime, fixedOffset, icon)
    {
    }

    /// <summary>Over an object, or somebody.</summary>
    public ShowScrollingMessageMessage(object sender, string text, Color color, GameEntity place)
        : this(sender, text, color, place.Spatial.CenterCell, Vector2.Zero, null)
    {
    }

    /// <summary>It lies over display and windows as well.</summary>
    public bool IsOnTop { get; init; }

    public object Sender => sender;

    public Color StartColor => startColor;

    public Color EndColor => endColor;

    public float Time => time;

    public float ScrollDistance => scrollDistance;

    public IScrollingMessageStateProvider State => state;

    public Vector2 FixOffset { get; } = fixOffset == Vector2.Zero ? StandardFixOffset : fixOffset;

    public Sprite? Icon => icon;

    /// <summary>Where the player has just let go of something.</summary>
    public static ShowScrollingMessageMessage AtPointer(object sender, string text) =>
        new(sender, text, Color.White, ParkInputComponent.Instance?.GetCurrentCell() ?? Cell.Empty, Vector2.Zero, null) { IsOnTop = true };
}

/// <summary>A text that stays the same.</summary>
public class ScrollingMessageStateProvider(string locakey, Cell cell) : IScrollingMessageStateProvider
{
    public event EventHandler? Kill
    {
        add { }
        remove { }
    }

    public string Text => locakey;

    public Cell Cell => cell;

    public Vector3 WorldPosition => new(cell.X, 0, -cell.Y);
}
