using System.Xml.Linq;

namespace Tuppets.Content.Looks;

/// <summary>Carries into a template what the line of its look adds by itself: further objects and settings, and components for parts of its model.</summary>
internal static class LookExtras
{
    public static void Add(XElement template, XElement look)
    {
        template.Add(look.Elements().Where(extra => extra.Name.LocalName is not ("component" or "part")));
        foreach (var part in look.Elements("part"))
        {
            var name = (string)part.Attribute("name")!;
            // A part that follows the object's state has its object already.
            if (template.Elements("object").FirstOrDefault(known => (string?)known.Attribute("name") == name) is not { } place)
                template.Add(place = new XElement("object", new XAttribute("name", name), new XElement("ModelPart", new XAttribute("Of", "#body"))));
            place.Add(part.Elements());
        }
    }
}
