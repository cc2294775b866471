/*
 * Checks how a land written as XML becomes a plan of heights and colours, a mist, page meshes and
 * a survey of cells. The tests of plan, mist and pages hand a text to Plan, which writes it into
 * the test world, loads it as an asset and wraps it in a LandPlan; the survey tests load their own
 * files and ask LandSurvey. Expected values are worked out by hand from the numbers in each text.
 * The land counts in x and y, while meshes have the same place at X and minus Z, so a comparison
 * with a mesh must turn the sign of y.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class LandTests : IDisposable
{
    /// <summary>
    /// A river's points are x, y and half the width, so this one covers x 6.5 to 9.5 along its
    /// whole length. The tests below ask at points chosen from these numbers; whoever moves a shape
    /// here must move those points too.
    /// </summary>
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

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so files and log lines of one test do
    /// not reach another through this field.
    /// </summary>
    private readonly TestWorld _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Water_cliffs_and_colours_lie_where_the_file_says()
    {
        var plan = Plan();
        // x 8 is the middle of the river and x 12 lies 2.5 beyond its bank, so the sign alone
        // tells water from land.
        Assert.True(plan.Dry(8, 8) < 0);
        Assert.True(plan.Dry(12, 8) > 0);
        Assert.Equal(LandPlan.WaterLevel, plan.Height(8, 8));
        Assert.Equal(0, plan.Height(20, 8));
        Assert.Contains(plan.Height(44, 8), LandPlan.Terraces);
        // (4, 8) lies outside the mud, which begins at x 16, and (24, 8) is the centre of it, too
        // far from a border for the softness of 2 to mix in grass.
        Assert.Equal(Palette.Grass, plan.Tone(new Vector2(4, 8)).Main);
        Assert.Equal(Palette.Soil, plan.Tone(new Vector2(24, 8)).Main);
    }

    [Fact]
    public void A_page_holds_what_stands_still_on_it_and_grows_the_same_each_time()
    {
        var plan = Plan();
        var stone = _test.World.Assets.Load<Model>("Models/stone")!;
        // Z -8 is y 8 in the land, so the hut stands at (14, 8).
        var hut = new SceneObject("hut") { Position = new Vector3(14, 0, -8) }.Add<ModelView>();
        hut.Model = stone;
        var still = new StillThing(hut, hut.Object.WorldMatrix, Vector3.One, hut.Pieces.ToArray(), 0);
        PageShape Build(params GroundSpot[] spots) => new PageBuilder(
            new PageSource(plan, new Fog(plan, null), new Dictionary<string, Model> { ["Models/stone"] = stone }, spots, [still]), new LandPage(0, 0)).Build();

        var shape = Build();
        // The ranges of the hut must add up to the index count of its model, so nothing is lost or
        // doubled when it is merged into the page.
        Assert.Equal(stone.Parts[0].Mesh.Triangles.Length, shape.Ranges[hut].Sum(range => range.Count));
        Assert.Equal(Count(shape), Count(Build()));
        // 1800 indices are 600 triangles. Without such a floor the equality above would also hold
        // for a page on which nothing grew.
        Assert.True(Count(shape) > 50 * 36);

        // Where something is built, the undergrowth gives way.
        var cleared = Build(new GroundSpot(GroundSpotKind.Worn, new Vector2(13, 8), new Vector2(3, 8), 0));
        Assert.True(Count(cleared) < Count(shape));
        // The hut at (14, 8) stands within the worn spot as well and yet keeps its full index
        // count.
        Assert.Equal(shape.Ranges[hut].Sum(range => range.Count), cleared.Ranges[hut].Sum(range => range.Count));
        Assert.All(shape.Scenery, piece => Assert.All(piece.Indices, index => Assert.True(index < piece.Vertices.Length)));
    }

    [Fact]
    public void Mist_lies_over_locked_cells_beyond_a_hazy_edge()
    {
        var mask = new Texture(64, 64);
        mask.SetPixels(0, 0, 64, 64, Enumerable.Repeat(Color.White, 64 * 64).ToArray());
        // The open block covers x 10 to 30 and y 20 to 30, with one point of the mask for one unit
        // of land.
        mask.SetPixels(10, 20, 20, 10, Enumerable.Repeat(Color.Black, 200).ToArray());
        var fog = new Fog(Plan(), mask);
        // The distance to the block is signed: (20, 25) is 5 inside its nearest edges, (10, 25) is
        // on an edge and (40, 25) is 10 beyond the right one.
        Assert.True(fog.Outside(new Vector2(20, 25)) < -3);
        Assert.Equal(0, fog.Outside(new Vector2(10, 25)), 0.6f);
        Assert.Equal(10, fog.Outside(new Vector2(40, 25)), 1f);
        Assert.Equal(0, fog.Thickness(29, 25));
        // 2 beyond the edge the mist has only begun, and 25 beyond it is full.
        Assert.InRange(fog.Thickness(32, 25), 0.2f, 0.35f);
        Assert.Equal(1, fog.Thickness(55, 25));
    }

    [Fact]
    public void The_mist_is_thin_around_the_landmarks_of_the_next_land_only()
    {
        var mask = new Texture(96, 64);
        mask.SetPixels(0, 0, 96, 64, Enumerable.Repeat(Color.White, 96 * 64).ToArray());
        mask.SetPixels(0, 0, 20, 64, Enumerable.Repeat(Color.Black, 20 * 64).ToArray());
        // The open land ends at x 20. The first landmark and the thing both lie 15 beyond it, so
        // only the kind of entry can make their mist differ. The second landmark is 50 away and
        // must stay covered.
        var fog = new Fog(Plan("""<land><landmark model="a" at="35 10"/><thing model="a" at="35 50"/><landmark model="a" at="70 10"/></land>"""), mask);
        Assert.InRange(fog.Thickness(35, 10), 0, 0.5f);
        Assert.InRange(fog.Thickness(35, 50), 0.95f, 1);
        Assert.Equal(1, fog.Thickness(70, 10));
    }

    [Fact]
    public void No_meadow_shows_between_two_grounds_that_touch()
    {
        var plan = Plan("""
            <land>
              <tone name="red" main="#ff0000" sunny="Sand" deep="Sand"/><ground tone="red" area="0 0 20 60" soft="4"/>
              <tone name="blue" main="#0000ff" sunny="Sand" deep="Sand"/><ground tone="blue" area="20 0 20 60" soft="4"/>
            </land>
            """);
        // The grounds meet at x 20. Neither pure red nor pure blue holds any green, so green here
        // could only come from a tone beneath them.
        for (var x = 12f; x < 28; x += 0.25f)
            Assert.Equal(0, plan.Tone(new Vector2(x, 30)).Main.Y, 0.01f);
    }

    [Fact]
    public void No_border_between_two_grounds_is_straight()
    {
        var plan = Plan("""<land><tone name="red" main="#ff0000" sunny="Sand" deep="Sand"/><ground tone="red" area="-40 -20 60 120" soft="4"/></land>""");
        // For each of 40 rows this searches x 5 to 54.75 in quarter steps for the first place
        // where red falls below 0.8. The area ends at x 20 on paper, but the places found must
        // spread over at least 3 and at most 14 units.
        var border = Enumerable.Range(20, 40).Select(y => Enumerable.Range(20, 200).First(x => plan.Tone(new Vector2(x / 4f, y)).Main.X < 0.8f) / 4f).ToArray();
        Assert.InRange(border.Max() - border.Min(), 3, 14);
    }

    [Theory]
    [InlineData("""<hill along="24 -40 18.5, 25 0 20, 24 42 18"/>""")]
    [InlineData("""<hill along="30 8 9" steps="1"/><hill along="37 8 6" on="1" steps="2"/><river along="20 2 1, 46 12 2"/>""")]
    public void The_ground_has_no_holes_and_no_terrace_hangs_in_the_air(string words)
    {
        var plan = Plan($"<land>{words}</land>");
        var page = new LandPage(2, 0);
        var shape = new PageBuilder(new PageSource(plan, new Fog(plan, null), new Dictionary<string, Model>(), [], []), page).Build();
        // Chunk runs within one piece at a time, because three indices make a triangle only with
        // the vertices of their own piece.
        var triangles = shape.Ground.Concat(shape.Water).SelectMany(piece => piece.Indices.Select(index => piece.Vertices[index].Position).Chunk(3)).ToList();
        for (var i = 0; i < 32 * 32; i++)
        {
            // 1024 points half a unit apart cover 16 by 16 units from the low corner. The shifts
            // of 0.15 and 0.3 keep them off the half-unit lines counted from that corner.
            var at = page.Low + (new Vector2((i % 32) + 0.3f, (i / 32) + 0.6f) / 2);
            // Taking the height from the corner itself leaves a test seen from above. Zero counts
            // as inside, so a point on a shared edge is covered, but a triangle wound the other
            // way does not cover the points within it.
            bool IsLeft(Vector3 from, Vector3 to) => Vector3.Cross(to - from, new Vector3(at.X, from.Y, -at.Y) - from).Y <= 0;
            Assert.Contains(triangles, corners => IsLeft(corners[0], corners[1]) && IsLeft(corners[1], corners[2]) && IsLeft(corners[2], corners[0]));
            // Wherever the second terrace reaches, the first must reach more than 1 further, so
            // the upper one has ground under its rim.
            Assert.True(plan.Cliff(1, at.X, at.Y) <= 0 || plan.Cliff(0, at.X, at.Y) > 1);
        }
    }

    [Fact]
    public void No_rock_in_the_sun_is_hatched_by_its_own_shadow()
    {
        const float pointsInTheSunsPicture = 32, mostSlack = 0.45f;
        var plan = Plan("""<land><hill along="40 8 5"/></land>""");
        var shape = new PageBuilder(new PageSource(plan, new Fog(plan, null), new Dictionary<string, Model>(), [], []), new LandPage(2, 0)).Build();
        var faces = shape.Scenery.SelectMany(piece => piece.Indices.Select(index => piece.Vertices[index]).Chunk(3)).ToList();
        // The loop below would pass without checking anything if the hill had made no faces.
        Assert.NotEmpty(faces);
        foreach (var face in faces)
        {
            var (a, b) = (FromTheSun(face[1].Position) - FromTheSun(face[0].Position), FromTheSun(face[2].Position) - FromTheSun(face[0].Position));
            var across = Vector3.Cross(a, b);
            // The shear lets the sun shine straight down, so this is the slope of the face as the
            // sun sees it. An upright face gives infinity, which is held at 12 below; a face
            // without area gives NaN and fails.
            var steepness = new Vector2(across.X, across.Z).Length() / MathF.Abs(across.Y);
            // Across one point of the shadow picture the depth changes by slope / 32, and the
            // slack in the alpha must exceed that. Slope 1 needs 0.03125, an alpha of at least 18;
            // the limit of 12 needs 0.375, an alpha of at least 213.
            Assert.True(face[0].Sun.A / 255f * mostSlack > MathF.Min(steepness, 12) / pointsInTheSunsPicture);
        }

        static Vector3 FromTheSun(Vector3 p) => p + new Vector3(Light.ShadowSlope.X * p.Y, 0, Light.ShadowSlope.Y * p.Y);
    }

    [Theory]
    [InlineData(8, 2, true)]
    [InlineData(8, 10, false)]
    [InlineData(20, 10, true)]
    [InlineData(23, 10, false)]
    [InlineData(40, 5, true)]
    [InlineData(40, 10, false)]
    public void Water_landmarks_and_woods_are_closed_but_fords_and_paths_lead_through(int x, int y, bool isClosed)
    {
        // The ford covers y 10 to 11 and the path runs along y 10.5, the middle of row 10, so (8,
        // 10) and (40, 10) are open while the same columns are closed in rows 2 and 5. (23, 10)
        // lies 3 from the landmark, past the 2 that it takes.
        _test.Write("Land/closed.land", """
            <land>
              <river along="8 -10 1.5, 8 30 1.5"/><ford area="5 10 7 1"/>
              <landmark model="a" at="20 10" takes="2"/>
              <wood area="34 0 12 20" models="a" gap="1.2" chance="1"/><path along="30 10.5 0.4, 50 10.5 0.4"/>
            </land>
            """);
        Assert.Equal(isClosed, new LandSurvey([_test.World.Assets.Load<LandFile>("Land/closed")!]).IsClosed(x, y));
    }

    [Fact]
    public void Ground_behind_a_cliff_or_a_tall_thing_is_hidden_from_the_camera()
    {
        _test.Write("Land/hidden.land", """<land><hill along="20 20 5" steps="1" rough="0"/><thing model="Models/stone" at="40.5 20.5" size="3"/></land>""");
        var survey = new LandSurvey([_test.World.Assets.Load<LandFile>("Land/hidden")!]);
        (int X, int Y)[] cells = [(20, 12), (20, 14), (20, 27), (40, 18), (40, 14), (40, 23)];
        var models = new Dictionary<string, Model> { ["Models/stone"] = _test.World.Assets.Load<Model>("Models/stone")! };
        // Behind means towards smaller y. The hill begins at y 15, so (20, 14) is hidden, (20, 12)
        // is far enough back to be seen and (20, 27) lies in front. The comparison also fixes the
        // order, which is that of the cells asked for.
        Assert.Equal([(20, 14), (40, 18)], survey.FindHidden(cells, models, 42));
    }

    [Fact]
    public void A_wrong_word_is_reported_with_its_line()
    {
        // A point of a river needs three numbers and this one has two. The load must end in null
        // and a line in the log, not in an exception.
        _test.Write("Land/odd.land", "<land>\n  <river along=\"1 2\"/>\n</land>");
        Assert.Null(_test.World.Assets.Load<LandFile>("Land/odd"));
        Assert.Contains(_test.Lines, line => line.Contains("line 2") && line.Contains("half the width"));
    }

    private static int Count(PageShape shape) => shape.Scenery.Sum(piece => piece.Indices.Length);

    private LandPlan Plan(string text = Valley)
    {
        // The path is the same for each call, which is enough as long as a test asks for one plan
        // only.
        _test.Write("Land/valley.land", text);
        return new LandPlan([_test.World.Assets.Load<LandFile>("Land/valley")!]);
    }
}
