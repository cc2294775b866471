/*
 * Builds the scene template of a building from its plan, its look and the models found in the
 * tree. AddBuilding works out which variants a template holds, and its local Write puts together
 * the views, the spots, the worn ground and the working cells before it stores the text. State
 * flags tie the pieces together: a view is shown or hidden by them, and the particles at its
 * anchors carry the same ones. AddBuilding returns false before it has written anything if the
 * first model is missing, so that the caller can fall back to a plain template.
 */
using System.Xml.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Looks;

// Buildings: a whole model for each stage and state, and the spots that these models name.
public sealed partial class ParkLooks
{
    /// <summary>
    /// One word serves as the ending of the model name, as the state flag and as the ending of the
    /// template name, so a change here touches all three.
    /// </summary>
    private const string Free = "free";

    /// <summary>A model and the flags under which it is seen.</summary>
    private sealed record Variant(string Model, string Required, string Forbidden);

    /// <returns>False for a building without a model.</returns>
    private static bool AddBuilding(ContentTree tree, XElement thing, BuildingPlan plan, XElement look, string ground)
    {
        var id = Text(thing, "id");
        // A model named by the look is taken whole, not split at spaces, because the names of the
        // later stages are derived from it.
        var first = Text(look, "models") is { Length: > 0 } named ? named : ModelOf(id);
        if (!tree.HasResource(Models + first))
            return false;
        void Write(string name, params Variant[] variants)
        {
            // A template that the tree already has wins, and then no cells are worked out under
            // this name either.
            if (tree.Has($"{Templates}{name}.xml"))
                return;
            // A model that is missing is left to the checks.
            var template = new XElement("object", new XAttribute("name", name), new XElement("VisualGameEntityBinding"), variants.Where(variant => tree.HasResource(Models + variant.Model)).Select(variant => Shown(tree, variant)));
            // The spots must be in the template before AddWorkingGround is called, since it looks
            // for them there and does nothing if it finds none.
            template.Add(BuildingSpots(tree, first, plan), new XElement("object", new XAttribute("name", "ground"), new XElement("GroundMark", new XAttribute("Change", "Worn"), new XAttribute("Size", ground), new XAttribute("Radius", "1.5"))));
            if (plan.Type == "production")
                template.Add(new XElement("use", new XAttribute("template", "Prefabs/ParkKinds/working")));
            // Counting ends at the first missing model, so that a place in the list is also the
            // number of its stage: with stage 1 missing, stage 2 is left out too.
            var stages = Enumerable.Range(0, plan.LastStage + 1).Select(stage => BuildingPlan.ModelOf(first, stage)).TakeWhile(model => tree.HasResource(Models + model));
            AddWorkingGround(tree, thing, template, [.. stages], plan.HasSpotsForEachStage);
            // These elements have a parent already, so Add copies them, and the same look can go
            // into several templates.
            template.Add(look.Elements("object"));
            tree.AddText($"{Templates}{name}.xml", template + "\n");
        }
        if (plan.Type == "extension")
        {
            Variant free = new($"{first}-{Free}", Free, "");
            Write(id, new(first, "", Free), free);
            Write(id + "_charged", new(first + "-charged", "", Free), free);
            // Without a required flag the free model is seen from the start in its own template.
            Write($"{id}_{Free}", free with { Required = "" });
            return true;
        }
        // The first model is also the one for a picture without any flag.
        var flags = Enumerable.Range(1, plan.LastStage).Select(stage => $"upgrade_{id}_{stage}").ToArray();
        // With a last stage of 2, the first model is forbidden by "upgrade_{id}_1|upgrade_{id}_2",
        // and the two later models each require their own flag. With a last stage of 0 nothing is
        // forbidden.
        Write(id, [new(first, "", string.Join('|', flags)), .. flags.Select((flag, i) => new Variant(BuildingPlan.ModelOf(first, i + 1), flag, ""))]);
        return true;
    }

    private static XElement Shown(ContentTree tree, Variant variant)
    {
        // The same attributes go into several elements below; LINQ to XML copies an attribute that
        // already has a parent, and skips the nulls.
        XAttribute?[] flags = [variant.Required.Length > 0 ? new("RequiredStateFlags", variant.Required) : null, variant.Forbidden.Length > 0 ? new("ForbiddenStateFlags", variant.Forbidden) : null];
        return new XElement("object",
            new XAttribute("name", variant.Model),
            new XElement("ModelView", new XAttribute("Model", Models + variant.Model), variant.Required.Length > 0 ? new XAttribute("enabled", "false") : null),
            new XElement("VisualStateComponent", flags),
            from anchor in ModelParts.AnchorsOf(FileOf(tree, variant.Model))
            let living = "Prefabs/ParkAnchors/" + anchor.Split('_')[0]
            where tree.HasResource(living)
            select new XElement("use", new XAttribute("template", living), new XAttribute("name", anchor),
                new XElement("Particles", new XAttribute("PlaysAtStart", "false")), new XElement("ModelAnchor"), new XElement("VisualStateParticleSystemComponent", flags)));
    }

    /// <summary>Those who build the next stage hammer where the others work.</summary>
    private static IEnumerable<XElement> BuildingSpots(ContentTree tree, string first, BuildingPlan plan)
    {
        // Add returns false for a spot equal to one seen before, so a place that two stages share
        // is given out once, with the lower stage as its level.
        var known = new HashSet<ModelSpot>();
        for (var stage = 0; stage <= plan.LastStage && tree.HasResource(Models + BuildingPlan.ModelOf(first, stage)); stage++)
        {
            // Forgetting the earlier spots makes a stage list its own in full, even where they
            // repeat.
            if (plan.HasSpotsForEachStage)
                known.Clear();
            foreach (var spot in ModelParts.SpotsOf(FileOf(tree, BuildingPlan.ModelOf(first, stage))).Where(known.Add))
            {
                yield return SpotOf(spot, stage);
                // The last stage has no next one to build. With spots for each stage, those of the
                // kind "default" get no builder's copy.
                if (stage < plan.LastStage && (spot.Kind != "default" || !plan.HasSpotsForEachStage))
                    yield return SpotOf(spot with { Kind = "upgrade_building", Activity = "lumbering" }, stage);
            }
        }
    }

    /// <summary>
    /// UpgradeLevel is read back by AddWorkingGround, which uses it to pick the obstacles of that
    /// stage, and "at" must keep its three numbers parted by spaces for the same reason.
    /// </summary>
    private static XElement SpotOf(ModelSpot spot, int stage) => new("object",
        new XAttribute("name", "work"),
        new XAttribute("at", $"{Number(MathF.Round(spot.X, 2))} 0 {Number(MathF.Round(spot.Z, 2))}"),
        new XAttribute("turn", spot.Turn),
        new XElement("AnimationSpotComponent", new XAttribute("Activity", spot.Activity), new XAttribute("ActivityType", spot.Kind), new XAttribute("UpgradeLevel", stage)));

    private static string FileOf(ContentTree tree, string model) => tree.FullSourceOf($"resources/{Models}{model}.glb");
}
