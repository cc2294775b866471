using System.Numerics;
using Engine;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.View;

// Where villagers crowd, so would their pins; and what a place answers comes before what it shows all the time.
public partial class PinUIRenderManager
{
    // Where the most is seen; pins grow with the view.
    private const float LeastGap = 40;

    // Who has gone comes back a little later, lest a pin flickers.
    private const float LeastGapToReturn = 46;
    private const float FadesPerSecond = 5;
    private const int LastRank = 3;

    private readonly List<Vector2> _taken = [];

    /// <summary>Pins that can wait fade where others stand; of several that can wait the nearest is seen. At the edges, where far places lie on top of each other, every pin can wait.</summary>
    private void ThinOut()
    {
        _taken.Clear();
        _taken.AddRange(EntityHighlightRenderComponent.Places);
        for (var rank = 0; rank <= LastRank; rank++)
        {
            for (var i = _visiblePinPins.Count - 1; i >= 0; i--)
            {
                if (RankOf(_visiblePinPins[i].Pin) == rank)
                    Fade(_visiblePinPins[i].Pin, canWait: rank > 0);
            }
        }
    }

    private void Fade(Pin pin, bool canWait)
    {
        if (pin.Object.Parent!.Get<CanvasGroup>() is not { } group)
            return;
        var isSeen = !IsTalkedOver(pin);
        if (isSeen)
        {
            var place = PlaceOf(pin);
            isSeen = !canWait || (!(pin.Config?.GivesWay == true && IsCovered(pin, group.BlocksPointer)) && !_taken.Exists(other => IsCrowded(pin, other - place, group.BlocksPointer)));
            if (isSeen)
                _taken.Add(place);
        }
        group.BlocksPointer = isSeen;
        var step = World.Time.Delta * FadesPerSecond;
        group.Alpha = Math.Clamp(group.Alpha + (isSeen ? step : -step), 0, 1);
    }

    /// <summary>Something stands too near. Over the park pins may overlap a little; in the row along an edge each is seen whole.</summary>
    private static bool IsCrowded(Pin pin, Vector2 apart, bool wasSeen)
    {
        var (root, more) = (pin.Object.Parent!, wasSeen ? 0 : LeastGapToReturn - LeastGap);
        var size = root.Rect!.Size * root.LocalScale.X;
        return apart.Length() < (LeastGap + more) * root.LocalScale.X
            || (root.Get<EntityInfoComponent>() is { IsAside: true } && MathF.Abs(apart.X) < size.X + more && MathF.Abs(apart.Y) < size.Y + more);
    }

    /// <summary>It would lie on a panel, or the display would hide a part of it.</summary>
    private static bool IsCovered(Pin pin, bool wasSeen)
    {
        var area = AreaOf(pin.Object.Parent!).Grown(wasSeen ? 0 : LeastGapToReturn - LeastGap);
        return IngameInfoManager.Instance?.IsBehindPins(area) == true || !HudRoom.IsFree(area, HudRoom.Covered);
    }

    private static int RankOf(Pin pin) => pin.Config switch
    {
        { GivesWay: true } => LastRank,
        { } config when pin.Object.Parent!.Get<EntityInfoComponent>() is { IsAside: true } => config.StandsForEntity ? 2 : 1,
        _ => 0,
    };

    /// <summary>Whether its place just says something, such as what tool it needs.</summary>
    private bool IsTalkedOver(Pin pin) =>
        pin.Config is { PinBaseType: not PinBaseType.Speech, PinProvider: { } provider } && _providers.TryGetValue(provider, out var pins) && pins.Wanted.Exists(IsAnswer);

    private static bool IsAnswer(PinConfig config) => config.PinBaseType == PinBaseType.Speech && float.IsFinite(config.LifeTime);

    private static Vector2 PlaceOf(Pin pin) => pin.Object.Parent!.Rect!.AnchoredPosition;

    /// <summary>What a pin covers, from the lower left corner of the canvas.</summary>
    private static Area AreaOf(SceneObject root)
    {
        var (rect, scale) = (root.Rect!, root.LocalScale.X);
        var corner = rect.AnchoredPosition - (rect.Size * rect.Pivot * scale);
        return new Area(corner.X, corner.Y, rect.Width * scale, rect.Height * scale);
    }
}
