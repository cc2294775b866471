/*
 * Applies the attributes of one element to its scene object. Apply first decides whether the
 * object needs a rectangle, then sorts the attributes and hands them to Set one by one. Set
 * answers false for a name it doesn't know and throws a FormatException for a bad value; Apply
 * turns both into a fault and goes on with the next attribute.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>The attributes of the objects themselves: name, state, layer and place.</summary>
internal static class ObjectAttributes
{
    private static readonly string[] RectWords = ["size", "stretch", "margin", "pivot"];

    // Some build on others, in whatever order a person writes them.
    private static readonly string[] Order = ["name", "at", "stretch", "pivot", "size", "margin"];

    public static void Apply(SceneObject place, XElement element, Action<string> fault, params string[] known)
    {
        // This has to precede the loop, because Set reads "at" and "turn" differently once there
        // is a rectangle. With no parent rectangle and no rectangle word, at="1 2 0" stays a
        // position, while at="left" makes one.
        if (place.Rect is null && IsForInterface(place, element))
            place.Rect = new UiRect();
        // Names missing from Order get index 6 and come last, in the order they were written,
        // since OrderBy is stable: margin, layer, at becomes at, margin, layer.
        foreach (var attribute in element.Attributes().OrderBy(attribute => Array.IndexOf(Order, attribute.Name.LocalName) is var at && at < 0 ? Order.Length : at))
        {
            var name = attribute.Name.LocalName;
            if (known.Contains(name) || (name == "template" && element.Name.LocalName == "use"))
                continue;
            try
            {
                if (!Set(place, name, attribute.Value))
                    fault($"An object has no attribute {name}.");
            }
            catch (FormatException problem)
            {
                fault($"{name}: {problem.Message}");
            }
        }
    }

    // In the interface every object has a rectangle; it begins where one of its words stands.
    private static bool IsForInterface(SceneObject place, XElement element) =>
        place.Parent?.Rect != null
        || element.Attributes().Any(attribute => RectWords.Contains(attribute.Name.LocalName))
        || ((string?)element.Attribute("at") is { } at && at.Any(char.IsLetter));

    private static bool Set(SceneObject place, string name, string text)
    {
        switch (name)
        {
            case "name":
                place.Name = text;
                return true;
            case "active":
                place.SetActive(text == "true" || (text == "false" ? false : throw new FormatException("true or false")));
                return true;
            case "layer":
                place.SetLayer(text);
                return true;
            // A space decides: "0 90 0" is three angles, "90" is a single turn.
            case "turn" when text.Contains(' '):
                var angles = Vector(text);
                place.LocalRotation = Angles.FromEuler(angles.X, angles.Y, angles.Z);
                return true;
            case "turn":
                place.LocalRotation = place.Rect is null ? Angles.Turned(Number(text)) : Angles.FromEuler(0, 0, Number(text));
                return true;
            case "scale":
                place.LocalScale = text.Contains(' ') ? Vector(text) : new Vector3(Number(text));
                return true;
            case "at" when place.Rect is null:
                place.LocalPosition = Vector(text);
                return true;
            // With a rectangle "at" ends here too, as one of its words.
            default:
                return place.Rect != null && place.Rect.SetWord(name, text);
        }
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Numbers throws unless there are exactly three, so default is never the answer.
    /// </summary>
    private static Vector3 Vector(string text) => TextValue.Numbers(text, 3) is [var x, var y, var z] ? new Vector3(x, y, z) : default;
}
