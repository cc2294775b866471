/*
 * Checks how XML templates become objects with components, how things are copied, and how faults
 * are reported. The texts name `Shelf`, its fields and `Mark` directly, so the XML and the classes
 * at the end must change together. Each test writes its templates before it builds or loads them.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class TemplateTests : IDisposable
{
    private readonly TestWorld _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_template_fills_members_links_and_lists()
    {
        _test.Write("row.xml", "<object name='row'><Shelf Title='row'/><object name='face'><Shelf Title='face'/></object></object>");
        // `#` leads to an object by name or path, also to one that comes later in the text, as
        // `low` does. `@` names a template. Inside `use`, `set` reaches a part of the used
        // template, and a component written directly changes the one already on its top object.
        _test.Write("pantry.xml", """
            <object name="pantry" at="1 0 -2" turn="90">
              <Shelf Title="Jam" Weight="1.5" Tint="#ff8000" Next="#low" Row="@row" Other="@row">
                <Notes value="sweet"/>
                <Notes value="red"/>
                <Marks At="1 2"><Friend value="x"/></Marks>
                <Prices key="jam" value="3"/>
              </Shelf>
              <object name="low" active="false"><Shelf Next="#pantry"/><object name="box"><object name="lid"><Shelf Next="#box/lid"/></object></object></object>
              <use template="row" name="second"><set on="#face" component="Shelf" Title="changed" Next="#low"/><set on="#face"><Shelf Weight="9"/><Canvas Order="3"/></set><Shelf Weight="7"/></use>
            </object>
            """);
        var pantry = _test.World.Assets.Build("pantry");
        // Comes first, because a fault in the text would otherwise show up as a puzzling null
        // further down.
        Assert.Empty(_test.Lines);

        var shelf = pantry.Get<Shelf>()!;
        Assert.Equal(("Jam", 1.5f, new Color(255, 128, 0)), (shelf.Title, shelf.Weight, shelf.Tint));
        Assert.Same(pantry.Find("low")!.Get<Shelf>(), shelf.Next);
        Assert.Same(shelf, shelf.Next!.Next);
        var lid = pantry.Find("low/box/lid")!.Get<Shelf>()!;
        // The path `#box/lid` starts below `low`, not at the top, and here leads the shelf back to
        // itself.
        Assert.Same(lid, lid.Next);
        Assert.Equal(["sweet", "red"], shelf.Notes);
        Assert.Equal(new Vector2(1, 2), Assert.Single(shelf.Marks).At);
        Assert.Equal(3, shelf.Prices["jam"]);
        var face = pantry.Find("second/face")!.Get<Shelf>()!;
        // Both forms of `set` act on the same shelf: one changed title and link, the other the
        // weight. The face had no canvas, so that one was added.
        Assert.Equal(("changed", 9, 3), (face.Title, face.Weight, face.Get<Canvas>()!.Order));
        // `#low` was written within `use` but means the object of the surrounding template; the
        // row has no such part.
        Assert.Same(shelf.Next, face.Next);
        Assert.Equal(("row", 7), (pantry.Find("second")!.Get<Shelf>()!.Title, pantry.Find("second")!.Get<Shelf>()!.Weight));
        Assert.False(shelf.Row!.IsAwake);
        Assert.True(Things.Copy(shelf.Row, pantry).IsAwake);
        Assert.Equal("face", shelf.Other!.Build().Find("face")!.Get<Shelf>()!.Title);
    }

    [Fact]
    public void Copies_lead_to_their_own_parts_and_share_the_rest()
    {
        var outside = new SceneObject("outside").Add<Shelf>();
        var original = new SceneObject("a").Add<Shelf>();
        // `b` lies below the copied object and `outside` does not. The copy must therefore link to
        // its own `b`, while that one still links to the same `outside`.
        original.Next = new SceneObject("b", original.Object).Add<Shelf>();
        original.Next.Next = outside;
        original.Marks.Add(new Mark { At = Vector2.One });
        var copy = Things.Copy(original);
        Assert.Same(copy.Object.Find("b")!.Get<Shelf>(), copy.Next);
        Assert.Same(outside, copy.Next!.Next);
        // Changing the copy shows whether the lists and the marks in them are its own: a shared
        // mark would carry the zero back to the original.
        copy.Marks[0].At = Vector2.Zero;
        copy.Notes.Add("new");
        Assert.Equal(Vector2.One, original.Marks[0].At);
        Assert.Empty(original.Notes);
    }

    /// <summary>
    /// Places are line and column, both counted from 1, and point at the name at fault. In the
    /// first case `&lt;object&gt;` takes eight columns and the bracket the ninth, so `Shelv` starts
    /// at 10; for a bad attribute it is the attribute's name.
    /// </summary>
    [Theory]
    [InlineData("<object><Shelv/></object>", "(1,10): There is no component Shelv")]
    [InlineData("<object>\n <Shelf Tittle='x'/></object>", "(2,9): Shelf has no public Tittle")]
    [InlineData("<object><Shelf Next='#nobody'/></object>", "(1,16): There is no object \"#nobody\"")]
    [InlineData("<object><Shelf Row='@nothing'/></object>", "There is no template \"nothing\"")]
    [InlineData("<object><Shelf Weight='heavy'/></object>", "Weight: ")]
    [InlineData("<object><Shelf Text='texts/none'/></object>", "There is no TextAsset \"texts/none\"")]
    [InlineData("<object colour='red'/>", "An object has no attribute colour")]
    [InlineData("<object><object></object>", "(1,")]
    [InlineData("<object><use template='row'/></object>", "There is no template \"row\"")]
    public void Faults_name_their_place(string text, string expected)
    {
        _test.Write("broken.xml", text);
        var fault = Assert.Single(_test.World.Assets.Load<Template>("broken")!.Faults);
        Assert.Contains(expected, fault.ToString());
    }

    [Fact]
    public void A_missing_template_leaves_an_empty_object_and_one_line()
    {
        Assert.Equal("lost", _test.World.Assets.Build("lost").Name);
        // The second request for the same missing template must not add another line.
        _test.World.Assets.Build("lost");
        Assert.Single(_test.Lines);
    }
}

/// <summary>
/// Its fields cover the kinds of values a template can fill: plain ones, links, assets, lists and a
/// dictionary. They are found by name, so they have to be public.
/// </summary>
public class Shelf : Component
{
    public string Title = "";
    public float Weight;
    public Color Tint;
    public Shelf? Next;
    public Shelf? Row;
    public Template? Other;
    public TextAsset? Text;
    public List<string> Notes = [];
    public List<Mark> Marks = [];
    public Dictionary<string, int> Prices = [];
}

/// <summary>
/// A class, and yet a copied shelf gets marks of its own instead of references to the old ones.
/// </summary>
[Inline]
public class Mark
{
    public Vector2 At;
    public string[] Friend = [];
}
