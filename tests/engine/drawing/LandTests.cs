using System.Numerics;

namespace Engine.Tests;

public sealed class LandTests : IDisposable
{
    private const string Valley = """
        <land>
          <tone name="mud" main="Soil" sunny="Earth" deep="#000000"/>
          <ground tone="mud" area="16 0 16 16" soft="2"/>
          <river along="8 -10 1.5, 8 30 1.5"/>
          <hill along="44 -20 6, 44 40 6"/>
          <growth area="0 0 32 16" models="Models/stone" gap="1" chance="1" clumps="0"/>
          <thing model="Models/stone" at="2 3" turn="90" size="2"/>
        </land>
        """;

    private readonly TestWorld _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Water_cliffs_and_colours_lie_where_the_file_says()
    {
        var plan = Plan();
        Assert.True(plan.Dry(8, 8) < 0);
        Assert.True(plan.Dry(12, 8) > 0);
        Assert.Equal(LandPlan.WaterLevel, plan.Height(8, 8));
        Assert.Equal(0, plan.Height(20, 8));
        Assert.Contains(plan.Height(44, 8), LandPlan.Terraces);
        Assert.Equal(Palette.Grass, plan.Tone(new Vector2(4, 8)).Main);
        Assert.Equal(Palette.Soil, plan.Tone(new Vector2(24, 8)).Main);
    }

    [Fact]
    public void A_page_holds_what_stands_still_on_it_and_grows_the_same_each_time()
    {
        var plan = Plan();
        var stone = _test.World.Assets.Load<Model>("Models/stone")!;
        var hut = new SceneObject("hut") { Position = new Vector3(14, 0, -8) }.Add<ModelView>();
        hut.Model = stone;
        var still = new StillThing(hut, hut.Object.WorldMatrix, Vector3.One, hut.Pieces.ToArray(), 0);
        PageShape Build(params GroundSpot[] spots) => new PageBuilder(
            new PageSource(plan, new Fog(plan, null), new Dictionary<string, Model> { ["Models/stone"] = stone }, spots, [still]), new LandPage(0, 0)).Build();

        var shape = Build();
        Assert.Equal(stone.Parts[0].Mesh.Triangles.Length, shape.Ranges[hut].Sum(range => range.Count));
        Assert.Equal(Count(shape), Count(Build()));
        Assert.True(Count(shape) > 50 * 36);

        // Where something is built, the undergrowth gives way.
        var cleared = Build(new GroundSpot(GroundSpotKind.Worn, new Vector2(13, 8), new Vector2(3, 8), 0));
        Assert.True(Count(cleared) < Count(shape));
        Assert.Equal(shape.Ranges[hut].Sum(range => range.Count), cleared.Ranges[hut].Sum(range => range.Count));
        Assert.All(shape.Scenery, piece => Assert.All(piece.Indices, index => Assert.True(index < piece.Corners.Length)));
    }

    [Fact]
    public void Mist_lies_over_locked_cells_beyond_a_clear_edge()
    {
        var mask = new Texture(64, 64);
        mask.SetPixels(0, 0, 64, 64, Enumerable.Repeat(Color.White, 64 * 64).ToArray());
        mask.SetPixels(10, 20, 20, 10, Enumerable.Repeat(Color.Black, 200).ToArray());
        var fog = new Fog(Plan(), mask);
        Assert.True(fog.Outside(new Vector2(20, 25)) < -3);
        Assert.Equal(0, fog.Outside(new Vector2(10, 25)), 0.6f);
        Assert.Equal(10, fog.Outside(new Vector2(40, 25)), 1f);
        Assert.Equal(0, fog.Thickness(31, 25));
        Assert.Equal(1, fog.Thickness(55, 25));
    }

    [Fact]
    public void A_wrong_word_is_reported_with_its_line()
    {
        _test.Write("Land/odd.land", "<land>\n  <river along=\"1 2\"/>\n</land>");
        Assert.Null(_test.World.Assets.Load<LandFile>("Land/odd"));
        Assert.Contains(_test.Lines, line => line.Contains("line 2") && line.Contains("half the width"));
    }

    private static int Count(PageShape shape) => shape.Scenery.Sum(piece => piece.Indices.Length);

    private LandPlan Plan()
    {
        _test.Write("Land/valley.land", Valley);
        return new LandPlan([_test.World.Assets.Load<LandFile>("Land/valley")!]);
    }
}
