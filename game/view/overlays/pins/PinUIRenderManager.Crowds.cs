using System.Numerics;
using Engine;

namespace Tuppets.View;

// Pins that would heap up.
public partial class PinUIRenderManager
{
    // In widths of a pin.
    private const float Room = 2;

    private readonly List<Vector2> _seen = [];

    /// <summary>Shows a pin that stands for others, and those far enough from it. Another one follows when it has gone.</summary>
    private void ThinOut()
    {
        _seen.Clear();
        for (var i = _order.Count - 1; i >= 0; i--)
        {
            var root = _order[i].Pin.Object.Parent!;
            var group = root.Get<CanvasGroup>();
            if (_order[i].Pin.Config?.StandsForOthers != true)
            {
                // The display may have held one before.
                Reveal(group, true);
                continue;
            }
            var place = root.Rect!.AnchoredPosition;
            var room = Room * root.Rect.Size.X * root.LocalScale.X;
            var isSeen = !_seen.Exists(other => Vector2.DistanceSquared(other, place) < room * room);
            if (isSeen)
            {
                _seen.Add(place);
            }
            Reveal(group ?? root.Add<CanvasGroup>(), isSeen);
        }
    }

    private static void Reveal(CanvasGroup? group, bool isSeen)
    {
        if (group != null && group.BlocksPointer != isSeen)
        {
            (group.Alpha, group.BlocksPointer) = (isSeen ? 1 : 0, isSeen);
        }
    }
}
