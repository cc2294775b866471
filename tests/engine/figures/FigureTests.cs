/*
 * Checks how a Figure builds its skin from the parts of a model, how skins are merged and copied,
 * and what FigurePainter holds at the end. Parts come in groups of variants such as hair_a and
 * hair_b, of which one is worn. With HasPartObjects each part is an object in the scene that can
 * be switched on and off; otherwise one FigureSkin on the figure's own object lists the chosen
 * parts.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class FigureTests : FigureWorld
{
    [Fact]
    public void Parts_stand_in_the_scene_and_merge_into_one_skin()
    {
        var figure = Make(hasPartObjects: true);
        var root = figure.Object;
        Assert.Equal(["body_geometry", "face_geometry", "grip_r"], root.Children.Select(child => child.Name));
        Assert.Equal(["hair_a", "hair_b"], root.Find("face_geometry/hair")!.Children.Select(child => child.Name));
        Assert.Equal([true, false], root.Find("body_geometry/body")!.Children.Select(child => child.ActiveSelf));
        // Changes the hair by hand, so that the merge has to go by what is switched on and not by
        // the first of each group.
        root.Find("face_geometry/hair/hair_a")!.SetActive(false);
        root.Find("face_geometry/hair/hair_b")!.SetActive(true);

        var baked = FigureSkin.Merge(root.AllBelow<FigureSkin>(), root, "baked_geometry");
        root.Find("body_geometry")!.Destroy();
        root.Find("face_geometry")!.Destroy();
        // The step lets the destruction take effect, so that the painter is left with the baked
        // skin alone.
        Run(1);
        Assert.Equal(["body_a", "cloth_a", "hair_b"], baked.Parts);
        Assert.Equal(baked, Assert.Single(World.System<FigurePainter>().Skins));
        // The bounds must now come from the baked skin, since the objects it was made from are
        // gone.
        Assert.Equal(1.6f, figure.Bounds.Max.Y, 3);
    }

    [Fact]
    public void Named_parts_are_chosen_and_the_others_take_their_first()
    {
        var figure = Make(parts: ["body_b"]);
        // Only the body is named, so cloth and hair fall back to their first variant.
        Assert.Equal(["body_b", "cloth_a", "hair_a"], figure.Get<FigureSkin>()!.Parts);
    }

    [Fact]
    public void A_copy_has_its_own_pose_and_place_and_one_set_of_anchors()
    {
        var figure = Make();
        var skin = figure.Get<FigureSkin>()!;
        // The skin starts out with a material shared with the model. Without its own copy the
        // colour below would change the model for other figures as well.
        skin.Material = skin.Material!.Copy();
        skin.Material.SetColor("_ColorC", new Color(200, 100, 50));
        var copy = Things.Copy(figure.Object);
        copy.Position = new Vector3(0, 100, 0);
        copy.SetLayer("UI3D");
        Run(1);
        // The grip is copied along with the figure. A second one made when the copy wakes up would
        // show here.
        Assert.Single(copy.Children);
        // The colour was set as _ColorC and is found as ColorC: both names mean the same entry.
        Assert.Equal(new Color(200, 100, 50), copy.Get<FigureSkin>()!.Material!.GetColor("ColorC"));
        Assert.NotEqual(new Color(200, 100, 50), figure.Model!.Material.GetColor("ColorC"));
        // The grip is at height 1, so 100 + 1 for the copy, while the first figure's stays where
        // it was.
        Assert.Equal(101, copy.Find("grip_r")!.Position.Y, 3);
        Assert.Equal(1, figure.Object.Find("grip_r")!.Position.Y, 3);
        Assert.InRange(copy.Get<Figure>()!.Bounds.Center.Y, 100, 102);
        Assert.Equal(2, World.System<FigurePainter>().Skins.Count);
        copy.SetActive(false);
        // Switching the copy off takes its skin from the painter's list.
        Assert.Single(World.System<FigurePainter>().Skins);
    }

    [Fact]
    public void A_missing_model_has_a_stand_in_and_one_line()
    {
        var first = new SceneObject("lost").Add<Figure>();
        first.Model = World.Assets.Load<FigureModel>("nobody");
        new SceneObject("lost too").Add<Figure>().Model = World.Assets.Load<FigureModel>("nobody");
        Run(2);
        // Two figures ask for the same missing model, and the log still has one line.
        Assert.Single(Lines);
        Assert.True(first.Bounds.Size.Y > 1);
    }

    private Figure Make(bool hasPartObjects = false, string[]? parts = null)
    {
        var place = new SceneObject("boy");
        // Parts and options must be set before the figure builds itself, so the object stays off
        // until then.
        place.SetActive(false);
        var figure = place.Add<Figure>();
        figure.HasPartObjects = hasPartObjects;
        figure.Parts = parts ?? [];
        figure.Model = World.Assets.Load<FigureModel>("boy");
        place.SetActive(true);
        return figure;
    }
}
