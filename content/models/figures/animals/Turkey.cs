/*
 * Models a turkey with a fanned tail and sets the numbers by which Bird moves it. Sculpt, called
 * from Beast's constructor, first sets the leg measures that Bones reads, then shapes clay on the
 * named bones, dyes the figure and assembles body and head. The clips come from Bird and Beast.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed class Turkey : Bird
{
    /// <summary>
    /// Only the clip folder departs from the class name; the model file and the cry still go by
    /// Name, which is turkey.
    /// </summary>
    public override string[] ClipSets => ["wildTurkey"];

    protected override Figure Sculpt(Figure figure)
    {
        (HipX, Hip, Stride, StepTime, Peck, Neck) = (.085f, .27f, .5f, .66f, 1.1f, .75f);
        Bones(V(0, .42f, -.02f), V(0, .56f, .19f), V(0, .80f, .28f), V(0, .945f, .345f), V(.21f, .52f, .02f), V(0, .52f, -.20f));
        var body = Make(Fur, "hips").Soft(.10f).Ball(V(0, .44f, -.02f), V(.25f, .235f, .29f)).Ball(V(0, .47f, .15f), V(.20f, .20f, .16f));
        var neck = Make(Bare, "neck", .016f).Soft(.05f).Limb(V(0, .55f, .20f), V(0, .78f, .27f), .095f, .055f).Bone("head")
            .Limb(V(0, .78f, .27f), V(0, .88f, .30f), .055f, .09f).Ball(V(0, .89f, .31f), V(.095f, .09f, .10f));
        var wattle = Make(Paint.Fixed(Dyes.Red), "head", .014f).Soft(.02f).Limb(V(0, .84f, .41f), V(0, .70f, .41f), .032f, .045f)
            .Limb(V(0, .93f, .40f), V(.0f, .86f, .47f), .022f, .028f).UpTo(2);
        var beak = Make(Third, "head", .014f).Limb(V(0, .885f, .38f), V(0, .865f, .475f), .042f, .010f);
        var fan = Make(Fur.Shade(.62f), "tail", .02f).Soft(.012f);
        var middle = V(0, .50f, -.22f);
        var lean = Turn(-.38f, 0, 0);
        for (var i = 0; i < 5; i++)
        {
            // The angle i * .37 runs from 0 to 1.48 radians, about 85 degrees from upright, and
            // lean tips the whole row back in one plane.
            var way = Vector3.Transform(V(MathF.Sin(i * .37f), MathF.Cos(i * .37f), 0), lean);
            fan.Limb(middle, middle + way * .46f, .035f, .098f, .30f, Vector3.Transform(Vector3.UnitZ, lean));
        }
        // A negative value means inside: ivory covers what lies more than .49 from the middle, and
        // the Second band runs from .35 to .42.
        fan.Dab(Of(p => .49f - Vector3.Distance(p, middle), V(-1, 0, -1), V(1, 2, 1)), Ivory)
            .Dab(Of(p => MathF.Abs(Vector3.Distance(p, middle) - .385f) - .035f, V(-1, 0, -1), V(1, 2, 1)), Second);
        var wing = Make(Fur.Shade(.72f), "wing_l").Pair().Soft(.03f).Ball(V(.235f, .45f, -.03f), V(.045f, .125f, .18f), Turn(.35f, 0, .12f))
            .Dab(Beyond(V(0, .42f, -.12f), V(0, -.5f, -1)), Second);
        return Assemble(Dye(figure, Dyes.Hair[1], Dyes.Hair[2], Dyes.Amber, Dyes.Slate),
            ("body", "body_a", [body, wing.Under(body), fan.Under(body).Fine(.7f), .. Legs(Third, .026f, .11f)]),
            ("head", "head_a", [neck.Under(body), wattle.Under(neck), beak.Under(neck), .. Eyes(V(.058f, .918f, .375f), .036f, .55f, Bare, .6f)]));
    }
}
