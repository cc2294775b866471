/*
 * Checks that LandBuilder notices a thing that moved while its page was being worked out, even
 * when it stands in its old place again. The shape keeps the matrix and look version from the
 * beginning, and Watch tells of each move in between.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class LandBuilderTests : IDisposable
{
    private readonly TestWorld _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void What_has_moved_and_come_back_while_its_page_was_worked_out_is_not_merged_yet()
    {
        var thing = new SceneObject("hut").Add<ModelView>();
        var builder = new LandBuilder(_test.World.System<WorldPainter>(), null!);
        var page = new ShownPage(LandPage.Of(thing.Object.Position));
        var shape = PageShape.Bare(page.Page) with { Things = [new StillThing(thing, thing.Object.WorldMatrix, Vector3.One, [], thing.LookVersion)] };
        thing.Still.Watch(thing);
        // Nothing has moved yet, so the thing is taken into the page.
        Assert.False(builder.Take(page, shape).IsStale);
        Assert.Same(page, thing.Still.Page);

        thing.Still.Page = null;
        // Up, watched, down, watched: the matrix equals the one in the shape again, so comparing
        // matrices alone would find nothing. Without the first Watch the move would go unseen.
        thing.Object.Position += Vector3.UnitY;
        thing.Still.Watch(thing);
        thing.Object.Position -= Vector3.UnitY;
        thing.Still.Watch(thing);
        Assert.True(builder.Take(page, shape).IsStale);
        Assert.Null(thing.Still.Page);
    }
}
