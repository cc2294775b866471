/*
 * Checks when LandPages has land pages built and painted: what is in the picture first, the
 * surroundings after, changes only once they rest, and nothing deep in the mist. Look moves the
 * camera and finds the visible pages, Prepare does a round of work, and Settle repeats it until
 * the builder is left alone. The nested Builder takes the place of the real one, notes its calls
 * and can hold results back. Time passes only through Step, so a change that has to rest needs a
 * Step before Settle.
 */
using System.Numerics;
using System.Threading.Tasks;

namespace Engine.Tests;

public sealed class LandPagesTests : IDisposable
{
    /// <summary>
    /// Land this far apart falls on the same place in the light picture, so one pushes out the
    /// other.
    /// </summary>
    private const int WholePicture = LandLight.Columns * LandPage.Size;

    private readonly TestWorld _test = new();
    private readonly Builder _builder = new();
    private readonly LandPages _pages;
    private readonly Camera _camera;

    public LandPagesTests()
    {
        _pages = new LandPages(_test.World, _builder);
        // A fog without a mask leaves the land open; tests about mist cover it again with their
        // own.
        _pages.Cover(new Fog(new LandPlan([]), null));
        _camera = new SceneObject("eye").Add<Camera>();
        _camera.Object.Rotation = Angles.FromEuler(45, 0, 0);
        Look(100);
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void The_picture_is_complete_at_once_and_what_lies_around_it_follows_until_all_is_done()
    {
        // A single call has to be enough for all that is visible.
        _pages.Prepare();
        Assert.NotEmpty(_pages.Visible);
        Assert.All(_pages.Visible, page => Assert.True(page.HasGround));
        var painted = _builder.Painted.Count;
        Settle();
        Assert.True(_builder.Painted.Count > painted);
        // No page is painted twice, so none is lit too early and then again.
        Assert.Equal(_builder.Painted.Distinct(), _builder.Painted);
        // Each page meets the shadows of all around it.
        Assert.Equal(9, _builder.FewestCasters);
    }

    [Fact]
    public void Lands_far_apart_take_each_others_place_and_come_back()
    {
        _pages.Prepare();
        Settle();
        // A copy, since Visible changes with the next Look.
        var home = _pages.Visible.ToArray();
        Look(100 + WholePicture);
        _pages.Prepare();
        Assert.All(_pages.Visible, page => Assert.True(page.HasGround));
        // At least one page at home had to give up its place, or the way back would prove nothing.
        Assert.Contains(home, page => !page.HasGround);
        Settle();

        // Only the builds are cleared. Back home, pages may be painted again but not built again,
        // as their shapes were kept.
        _builder.Built.Clear();
        Look(100);
        _pages.Prepare();
        Assert.Equal(home, _pages.Visible);
        Assert.All(home, page => Assert.True(page.HasGround));
        Settle();
        Assert.Empty(_builder.Built);
    }

    [Theory]
    [InlineData(16 / 9f, 37.5f)]
    [InlineData(4 / 3f, 50)]
    [InlineData(8 / 9f, 50)]
    public void All_that_a_window_shows_has_room_at_once(float aspect, float fieldOfView)
    {
        _test.World.System<Screen>().SetSize((int)(900 * aspect), 900, false);
        (_camera.FieldOfView, _camera.Object.Rotation) = (fieldOfView, Angles.FromEuler(42, 0, 0));
        // The camera goes along both axes across the length of one page, so the edge of the
        // picture cuts the pages at different places and their number changes. If there were too
        // little room, visible pages would push each other out and Settle would reach its limit.
        for (var step = 0; step < LandPage.Size; step += 5)
        {
            _camera.Object.Position = new Vector3(100 + step, 30.65f, -130 - step);
            _pages.FindVisible(new CameraView(_camera));
            _pages.Prepare();
            Settle();
            Assert.All(_pages.Visible, page => Assert.True(page.HasGround));
        }
    }

    [Fact]
    public void A_change_is_worked_out_once_it_has_come_to_rest_and_lit_where_it_is()
    {
        _pages.Prepare();
        Settle();
        // Forgets the first round, so that the lists below hold only what the change causes.
        _builder.Forget();
        var middle = new LandPage(6, 6);
        // By the end 0.9 s have passed since the first change but only 0.3 s since the last, and
        // each new one starts the wait again. The next step makes it 0.6 s, which is enough.
        for (var i = 0; i < 3; i++)
        {
            _pages.Disturb(new GroundSpot(GroundSpotKind.Worn, middle.Middle, new Vector2(2), 0));
            _test.Step(1, 0.3f);
            _pages.Prepare();
        }
        Assert.Empty(_builder.Built);
        _test.Step(1, 0.3f);
        Settle();
        // The spot lies in the middle of its page, so no neighbour is built or painted with it.
        Assert.Equal([middle], _builder.Built);
        Assert.Equal([middle], _builder.Painted);
    }

    [Fact]
    public void A_patch_across_two_pages_goes_from_both_at_once_though_what_made_it_still_moves_on_one()
    {
        _pages.Prepare();
        Settle();
        _builder.Forget();
        var (left, right) = (new LandPage(6, 6), new LandPage(7, 6));
        // The first spot sits on the border and touches both pages, the later ones only the right.
        // The left page has been at rest for longer each time but has to wait, or its half of the
        // first patch would change alone.
        for (var x = right.Low.X; x < right.High.X - 4; x += 2)
        {
            _pages.Disturb(new GroundSpot(GroundSpotKind.Worn, new Vector2(x, right.Middle.Y), new Vector2(1), 0));
            _test.Step(1, 0.3f);
            _pages.Prepare();
            Assert.Empty(_builder.Built);
        }
        _test.Step(1, 0.3f);
        Settle();
        Assert.Equal([left, right], _builder.Built.OrderBy(page => page.X));

        _builder.Forget();
        // From here on builds stay open until Finish, so the two pages can be ready at different
        // times.
        _builder.IsSlow = true;
        _pages.Disturb(new GroundSpot(GroundSpotKind.Worn, right.Middle with { X = right.Low.X }, new Vector2(1), 0));
        _test.Step(1, 0.5f);
        _pages.Prepare();
        // Only one of the two shapes is there now. Painting it would show half a patch, so nothing
        // may be painted before the second.
        _builder.Finish(1);
        _pages.Prepare();
        Assert.Empty(_builder.Painted);
        _builder.Finish();
        _pages.Prepare();
        // Distinct, because a page may be painted more than once here; only which pages matters.
        Assert.Equal([left, right], _builder.Painted.Distinct().OrderBy(page => page.X));
    }

    [Fact]
    public void The_cover_stays_until_the_picture_is_complete_and_shows_nothing_old()
    {
        var screen = _test.World.System<Screen>();
        // With open builds the first call can't finish, so IsPreparing has to stay true.
        _builder.IsSlow = true;
        _pages.PrepareBehindCover();
        Assert.True(screen.IsPreparing);
        Assert.Empty(_builder.Painted);
        _builder.Finish();
        Await();
        Assert.All(_pages.Visible, page => Assert.True(page.HasGround));

        // Nothing is drawn in this test, so it marks the pages as seen by hand.
        foreach (var page in _pages.Visible)
            page.WasSeen = true;
        _pages.Disturb(new GroundSpot(GroundSpotKind.Worn, _pages.Visible[0].Page.Middle, new Vector2(2), 0));
        // The pages still have ground, but on one of them it is old, and that has to hold the
        // cover too.
        _pages.PrepareBehindCover();
        Assert.True(screen.IsPreparing);
        // Lets the change come to rest, so that the next call begins its build. The cover stays
        // until this is finished.
        _test.Step(1, 1);
        _pages.PrepareBehindCover();
        Assert.True(screen.IsPreparing);
        _builder.Finish();
        Await();

        void Await()
        {
            // Finishes in every round, as a call may have opened new builds. The limit turns
            // endless waiting into a failed test.
            for (var i = 0; i < 1000 && screen.IsPreparing; i++)
            {
                _pages.PrepareBehindCover();
                _builder.Finish();
            }
            Assert.False(screen.IsPreparing);
        }
    }

    [Fact]
    public void A_page_that_cannot_be_worked_out_stays_bare_alone_and_is_told_once()
    {
        // The constructor has already called Look, so Visible is filled before the first Prepare.
        _builder.Broken = _pages.Visible[0].Page;
        _pages.Prepare();
        Settle();
        Assert.All(_pages.Visible, page => Assert.True(page.HasGround));
        // Settle calls Prepare many times, and still there may be only one error line, with the
        // message of the exception.
        Assert.Contains("no ground", Assert.Single(_test.Lines, line => line.StartsWith("Error", StringComparison.Ordinal)));
    }

    [Fact]
    public void Nothing_is_done_deep_in_the_mist_and_what_it_leaves_holds_up_no_frame()
    {
        _pages.Clear();
        _pages.Cover(Mist(110));
        // Visible depends on the fog as well as on the camera, so Look has to follow each Cover.
        Look(100);
        _pages.Prepare();
        Settle();
        // The mist begins at 110. Pages at its edge may be built, but none that begins at 150 or
        // beyond.
        Assert.All(_builder.Built, page => Assert.True(page.Low.X < 150));
        Assert.DoesNotContain(_pages.Visible, page => page.Page.Low.X > 150);

        Look(180);
        Assert.Empty(_pages.Visible);
        _builder.Forget();
        _builder.IsSlow = true;
        // The mist draws back to 250, which opens the land at 180 that was never built.
        _pages.Cover(Mist(250));
        Look(180);
        Assert.NotEmpty(_pages.Visible);
        // The builds are still open. Prepare has to return without painting and leave the pages as
        // not ready.
        _pages.Prepare();
        Assert.Empty(_builder.Painted);
        // The clouds stay over it.
        Assert.DoesNotContain(_pages.Visible, page => _pages.IsReady(page.Page.Middle));
        // Set before Finish, so that pages asked for from now on are done at once; Finish
        // completes only those already open.
        _builder.IsSlow = false;
        _builder.Finish();
        _test.Step(1, 1);
        Settle();
        Assert.All(_pages.Visible, page => Assert.True(page.HasGround));
        Assert.All(_pages.Visible, page => Assert.True(_pages.IsReady(page.Page.Middle)));
    }

    [Fact]
    public void Behind_the_cover_another_park_is_made_ready_though_it_lay_in_the_mist_before()
    {
        _pages.Clear();
        _pages.Cover(Mist(110));
        Look(100);
        _pages.Prepare();
        Settle();
        // The cover has to be up before the mist changes. Without it the same new land would be
        // left for later, as in the test before.
        _test.World.System<Screen>().IsCovered = true;
        _pages.Cover(Mist(250));
        Look(180);
        _pages.PrepareBehindCover();
        for (var i = 0; i < 1000 && _test.World.System<Screen>().IsPreparing; i++)
            _pages.PrepareBehindCover();
        Assert.NotEmpty(_pages.Visible);
        Assert.All(_pages.Visible, page => Assert.True(page.HasGround));
    }

    [Fact]
    public void Only_land_on_which_the_mist_has_changed_is_worked_out_anew()
    {
        _pages.Clear();
        _pages.Cover(Mist(110));
        Look(100);
        _pages.Prepare();
        Settle();
        _builder.Forget();
        _pages.Cover(Mist(130));
        _test.Step(1, 1);
        Settle();
        // Columns 110 to 129 have opened, and this page begins among them. Pages that end at 108
        // or before lie wholly on land that was open already, and building them again would be
        // wasted.
        Assert.Contains(_builder.Built, page => page.Low.X == 112);
        Assert.All(_builder.Built, page => Assert.True(page.High.X > 108));
    }

    [Fact]
    public void A_page_in_the_picture_is_left_out_only_where_the_mist_hides_all_of_it()
    {
        // Sixteen borders, each one column farther, so that the mist starts at different places
        // within a page.
        foreach (var border in Enumerable.Range(110, 16))
        {
            var fog = Mist(border);
            _pages.Clear();
            _pages.Cover(fog);
            Look(130);
            // Takes 17 by 17 points from the low corner, one apart: i = 20 is 3 to the right and 1
            // up. If the fog is thinner than 1 at a single one, something of the page shows and it
            // may not be left out.
            foreach (var page in _pages.InPicture.Except(_pages.Visible))
                Assert.DoesNotContain(Enumerable.Range(0, 17 * 17), i => fog.Thickness(page.Page.Low.X + (i % 17), page.Page.Low.Y + (i / 17)) < 1);
        }
    }

    /// <summary>Open land up to a column.</summary>
    private static Fog Mist(int from)
    {
        var mask = new Texture(256, 256);
        // Pixels run row by row, so i % 256 is the column. Black is open and white is mist: with
        // 110, columns 0 to 109 are open.
        mask.SetPixels(0, 0, 256, 256, [.. Enumerable.Range(0, 256 * 256).Select(i => i % 256 < from ? Color.Black : Color.White)]);
        return new Fog(new LandPlan([]), mask);
    }

    private void Look(float x)
    {
        _camera.Object.Position = new Vector3(x, 22, -122);
        // Moving the camera alone changes nothing in Visible; only this call does.
        _pages.FindVisible(new CameraView(_camera));
    }

    /// <summary>Goes on until nothing more happens; two pages that push each other out would never end.</summary>
    private void Settle()
    {
        // Three rounds in a row without a call to the builder count as rest. Time stands still
        // here, and builds held back by IsSlow aren't finished, so it can come to rest with work
        // still open.
        for (var (i, idle) = (0, 0); idle < 3; i++)
        {
            Assert.True(i < 1000, "It never comes to rest.");
            var before = _builder.Count;
            _pages.Prepare();
            idle = _builder.Count == before ? idle + 1 : 0;
        }
    }

    /// <summary>Only notes what it is told to do, and that all it needs is there.</summary>
    private sealed class Builder : ILandBuilder
    {
        /// <summary>
        /// Builds held back by IsSlow, oldest first, each with the shape it will give.
        /// </summary>
        private readonly List<(TaskCompletionSource<PageShape> Task, PageShape Shape)> _open = [];

        public bool IsSlow { get; set; }

        public LandPage? Broken { get; set; }

        /// <summary>
        /// Rises with each call to Build, Take and BakeGround, and Forget leaves it alone: Settle
        /// tells by it whether a round did anything.
        /// </summary>
        public int Count { get; private set; }

        public int FewestCasters { get; private set; } = int.MaxValue;

        public List<LandPage> Built { get; } = [];

        public List<LandPage> Painted { get; } = [];

        public void Forget()
        {
            Built.Clear();
            Painted.Clear();
        }

        public void Finish(int most = int.MaxValue)
        {
            foreach (var (task, shape) in _open.Take(most))
                task.SetResult(shape);
            // Math.Min keeps the range within the list when fewer builds are open than asked for,
            // as with the default.
            _open.RemoveRange(0, Math.Min(most, _open.Count));
        }

        public Task<PageShape> Build(ShownPage page, bool isPainted)
        {
            Count++;
            Built.Add(page.Page);
            // The failure comes through the task, not as a throw from the call, and the call has
            // been noted by then.
            if (page.Page == Broken)
                return Task.FromException<PageShape>(new InvalidOperationException("no ground"));
            var shape = PageShape.Bare(page.Page);
            if (!IsSlow)
                return Task.FromResult(shape);
            _open.Add((new TaskCompletionSource<PageShape>(), shape));
            return _open[^1].Task.Task;
        }

        public (Bounds Changed, bool IsStale) Take(ShownPage page, PageShape shape)
        {
            Count++;
            // Reports no changed area and never a stale shape, so nothing is built again because
            // of Take.
            return (Bounds.Empty, false);
        }

        public void BakeGround(ShownPage page, Area part, IEnumerable<ShownPage> around)
        {
            Count++;
            FewestCasters = Math.Min(FewestCasters, around.Count());
            Painted.Add(page.Page);
        }
    }
}
