/*
 * Checks where layout groups put their children and when they do so. Group builds a group with
 * children and steps once to lay them out; PlaceOf then reads a child's place as distances from
 * the upper left corner. Tests change the group or its children, step again and compare. Stairs
 * and SizeListener stand in for components of a game.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    private readonly UiWorld _ui = new();

    public void Dispose() => _ui.Dispose();

    private SceneObject Group<T>(float width, float height, Action<T> set, params Vector2[] children)
        where T : LayoutGroup
    {
        var group = _ui.Box("group", 0, 0, width, height);
        set(group.Add<T>());
        for (var i = 0; i < children.Length; i++)
            _ui.Box("child" + i, 0, 0, children[i].X, children[i].Y, group);
        _ui.Step();
        return group;
    }

    /// <summary>Left, top, width and height of a child, counted from the group's upper left corner.</summary>
    private static (float, float, float, float) PlaceOf(SceneObject group, int child)
    {
        // Rect areas count upwards, so the top is turned into a distance downwards. With centred
        // pivots, a child 40 wide at X 55 in a group 300 wide has its left at 55 - 20 + 150 = 185.
        var rect = group.Children[child].Rect!;
        var (area, outer, at) = (rect.Area, group.Rect!.Area, rect.Object.LocalPosition);
        return (at.X + area.X - outer.X, outer.Top - at.Y - area.Top, area.Width, area.Height);
    }

    [Fact]
    public void Rows_align_and_give_the_rest_to_those_who_grow()
    {
        var row = Group<Row>(300, 100, r => (r.Gap, r.Padding, r.Align) = (10, new Vector4(5, 0, 5, 0), LayoutAlign.Right), new(40, 20), new(60, 50));
        // Children and gap take 40 + 10 + 60 = 110, so right alignment starts at 300 - 5 - 110 =
        // 185. Heights are centred: (100 - 20) / 2 = 40.
        Assert.Equal((185, 40, 40, 20), PlaceOf(row, 0));
        Assert.Equal((235, 25, 60, 50), PlaceOf(row, 1));
        row.Children[0].Add<LayoutItem>().Grow = 1;
        _ui.Step();
        // The row has 290 within its padding, and the 180 left over go to the child that grows: 40
        // + 180 = 220.
        Assert.Equal((5, 40, 220, 20), PlaceOf(row, 0));
        row.Children[1].SetActive(false);
        row.Children[0].LocalScale = new Vector3(2);
        _ui.Step();
        // The hidden child gives up its width and its gap, and the scale of the other does not
        // enter the layout.
        Assert.Equal((5, 40, 290, 20), PlaceOf(row, 0));
    }

    [Theory]
    [InlineData(GridCorner.UpperLeft, GridAxis.Horizontal, 0, 0, 60, 0)]
    [InlineData(GridCorner.LowerRight, GridAxis.Horizontal, 120, 60, 60, 60)]
    [InlineData(GridCorner.UpperLeft, GridAxis.Vertical, 0, 0, 0, 60)]
    public void Grids_fill_from_their_corner(GridCorner corner, GridAxis axis, float x0, float y0, float x1, float y1)
    {
        var cell = new Vector2(50);
        // Three columns and two rows fill the grid exactly: 3 * 50 + 2 * 10 = 170 and 2 * 50 + 10
        // = 110. From the lower right corner the second cell therefore lies to the left, at 60.
        var grid = Group<Grid>(170, 110, g => (g.CellSize, g.Gap, g.Columns, g.StartCorner, g.StartAxis) = (cell, 10, 3, corner, axis), cell, cell, cell, cell, cell);
        Assert.Equal((x0, y0, 50, 50), PlaceOf(grid, 0));
        Assert.Equal((x1, y1, 50, 50), PlaceOf(grid, 1));
    }

    [Fact]
    public void A_column_of_wrapped_texts_is_as_high_as_they_are()
    {
        // Twenty letters of five units break into two lines in a width of 60.
        var column = Group<Column>(60, 0, c => c.Stretches = true);
        column.Add<FitSize>().Height = true;
        foreach (var text in new[] { "aaaa bbbb cccc dddd", "short" })
        {
            var row = _ui.Box(text, 0, 0, 10, 10, column);
            var label = row.Add<Label>();
            (label.Text, label.Size, label.Wraps) = (text, 10, true);
            row.Add<FitSize>().Height = true;
        }
        _ui.Step();
        // Two lines and one line, each 13.2 high at size 10. The second text starts below the
        // first two, at 26.4.
        Assert.Equal(3 * 13.2f, column.Rect!.Height, 0.01f);
        Assert.Equal(26.4f, PlaceOf(column, 1).Item2, 0.01f);
    }

    [Fact]
    public void Components_hear_of_a_new_size_once_and_callbacks_come_after_the_layout()
    {
        var row = Group<Row>(300, 100, r => r.Stretches = true, new Vector2(40, 20));
        var listener = row.Children[0].Add<SizeListener>();
        var seen = 0f;
        // Registered before the size changes, yet it must see the new height, because it runs only
        // after the layout.
        _ui.World.System<Interface>().AfterLayout(() => seen = row.Children[0].Rect!.Height);
        row.Rect!.Size = new Vector2(300, 80);
        _ui.Step(3);
        Assert.Equal(80, seen);
        // Three steps passed but the size changed once, so there is one entry.
        Assert.Equal([80f], listener.Heights);
    }

    [Fact]
    public void Groups_can_be_of_the_games_own_making()
    {
        var stairs = Group<Stairs>(100, 100, _ => { }, new(10, 10), new(10, 10));
        Assert.Equal((20, 20, 10, 10), PlaceOf(stairs, 1));
        _ui.Box("late", 0, 0, 10, 10, stairs);
        // Places the late child at once, without a step.
        stairs.Get<LayoutGroup>()!.LayoutNow();
        Assert.Equal((40, 40, 10, 10), PlaceOf(stairs, 2));
    }

    /// <summary>
    /// Puts child i at i * 20 to the right and down, and asks for 20 in both directions for each
    /// child.
    /// </summary>
    public sealed class Stairs : LayoutGroup
    {
        protected override Vector2 Measure() => new(Items.Count * 20);

        protected override void Place()
        {
            for (var i = 0; i < Items.Count; i++)
                Put(Items[i], i * 20, i * 20);
        }
    }

    public sealed class SizeListener : Component
    {
        public List<float> Heights { get; } = [];

        protected override void OnRectChanged() => Heights.Add(Object.Rect!.Height);
    }
}
