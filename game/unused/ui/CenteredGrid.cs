using Engine;

namespace Tuppets.Ui;

/// <summary>A grid with a given number of columns, whose last row stands in the middle when it isn't full.</summary>
public class CenteredGrid : Grid
{
    protected override void Place()
    {
        base.Place();
        var last = Columns > 0 ? Items.Count % Columns : 0;
        var step = Cell.X + Spacing.X;
        for (var i = 0; i < last; i++)
        {
            var item = Items[Items.Count - last + i].Object;
            item.LocalPosition = item.LocalPosition with { X = (i * step) - ((last - 1) * step / 2) };
        }
    }
}
