/*
 * Generates an object template for each model below Models/Tools and adds it to the tree as XML
 * text. The model's file name serves as the object's name, its asset identifier and the name of
 * the template file, so the three agree.
 */
using System.IO;
using System.Xml.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Looks;

/// <summary>A template for each thing that villagers hold, unless resources/Prefabs/Tools has one of its name.</summary>
public sealed class HeldThings : IContentText
{
    public void Add(ContentTree tree)
    {
        // Listed in full first, since the loop adds files to the same tree.
        foreach (var model in ResourceList.Below(tree, "Models/Tools").ToList())
        {
            var name = Path.GetFileName(model);
            var isBow = name.StartsWith("product_bow", StringComparison.Ordinal);
            // What shoots is held in the left; the right hand draws.
            var hand = isBow || name == "product_slingshot" ? "grip_l" : "grip_r";
            var template = new XElement("object",
                new XAttribute("name", name),
                new XElement("Figure", new XAttribute("Model", model)),
                new XElement("AssetIdentifier", new XAttribute("Identifier", name)),
                new XElement("AttachmentTarget", new XAttribute("TargetId", hand)));
            // The helper refers to its projectile as "#arrow", so the child object must keep the
            // name "arrow".
            if (isBow)
                template.Add(
                    new XElement("WeaponHelper", new XAttribute("Projectile", "#arrow"), new XAttribute("SecondsToStay", 0.6)),
                    XElement.Parse("""<object name="arrow" at="0 0 0.1" turn="90 0 0"><Figure Model="Models/Tools/arrow"/></object>"""));
            // A template already in the tree wins over the generated one.
            if (!tree.Has($"resources/Prefabs/Tools/{name}.xml"))
                tree.AddText($"resources/Prefabs/Tools/{name}.xml", template + "\n");
        }
    }
}
