/*
 * Compares the manifest of body parts with the text at the head of the figure models. Each group
 * is checked against four models, one for each life phase, and a part has to be named in those
 * models whose phase lies in its range. Without the manifest there is nothing to check.
 */
using System.Xml.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Every part that a villager can be made of is in the models of its sex and ages.</summary>
public sealed class BodyPartCheck : IContentCheck
{
    private const string Manifest = "cdn/assets/Manifests/bodyparts.xml";

    public IEnumerable<Fault> Check(ContentTree tree)
    {
        if (!tree.Has(Manifest))
            yield break;
        foreach (var group in tree.Xml(Manifest).Root!.Elements("bodyparts"))
            for (var phase = 1; phase <= 4; phase++)
            {
                // Gender "male" and phase 2 give the model "maleLifePhase2".
                string model = $"{(string?)group.Attribute("gender")}LifePhase{phase}", path = $"resources/Models/Figures/{model}.glb";
                if (!tree.Has(path))
                {
                    yield return tree.FaultAt(Manifest, group, $"There is no model {path}.");
                    continue;
                }
                var names = ModelText.Read(tree.FullSourceOf(path));
                // A part without minPhase or maxPhase is passed over, since a comparison with null
                // is false. The quotes around the id keep "arm" from being found in "armband".
                foreach (var part in group.Elements("parts").Elements("part"))
                    if ((int?)part.Attribute("minPhase") <= phase && phase <= (int?)part.Attribute("maxPhase") && !names.Contains($"\"name\":\"{(string?)part.Attribute("id")}\"", StringComparison.Ordinal))
                        yield return tree.FaultAt(Manifest, part, $"{model} has no part \"{(string?)part.Attribute("id")}\".");
            }
    }
}
