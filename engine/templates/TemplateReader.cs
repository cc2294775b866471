/*
 * Builds the pattern object in two steps. Read makes the root, and Fill walks down the elements,
 * adding objects, copies of used templates and components, whose members are set by name through
 * FillMembers, Assign and AddEntry. The set elements and the references with # wait in _links
 * until the tree stands, because their target may come further down. Most faults go into the
 * shared list and reading continues, so one run can show several. A reader serves one Read, as
 * _links is not emptied afterwards.
 */
using System.Collections;
using System.Reflection;
using System.Xml.Linq;

namespace Engine;

/// <summary>Turns a template's elements into a pattern object and notes every fault with its place.</summary>
internal sealed class TemplateReader(World world, string file, List<TemplateFault> faults)
{
    private readonly List<Action> _links = [];
    private SceneObject _root = null!;

    public void Read(XElement element, string name, Action<SceneObject> rootIsKnown)
    {
        _root = element.Name.LocalName == "use"
            ? Used(element, null)
            : new SceneObject(world, name, null, isPrototype: true);
        // This has to come before Fill. A reference to this same template asks for its Prototype,
        // which would still be null and begin to read the file again.
        rootIsKnown(_root);
        if (element.Name.LocalName is not ("object" or "use"))
            Fault(element, $"A template begins with <object> or <use>, not <{element.Name.LocalName}>.");
        Fill(_root, element);
        // What they set may hold links as well.
        for (var i = 0; i < _links.Count; i++)
            _links[i]();
    }

    /// <summary>
    /// The object's own attributes come before its children, since a child looks at its parent's
    /// rectangle to know whether it needs one.
    /// </summary>
    private void Fill(SceneObject place, XElement element)
    {
        ObjectAttributes.Apply(place, element, text => Fault(element, text));
        foreach (var child in element.Elements())
        {
            switch (child.Name.LocalName)
            {
                case "object":
                    Fill(new SceneObject(world, "object", place, isPrototype: true), child);
                    break;
                case "use":
                    Fill(Used(child, place), child);
                    break;
                case "set":
                    Reach(place, child);
                    break;
                default:
                    AddComponent(place, child);
                    break;
            }
        }
    }

    /// <summary>
    /// A missing template gives an empty object named after the path, so the rest of the element
    /// can still be read and checked.
    /// </summary>
    private SceneObject Used(XElement element, SceneObject? parent)
    {
        var path = (string?)element.Attribute("template") ?? "";
        var template = world.Assets.TryLoad<Template>(path);
        if (template is null)
        {
            Fault(element, $"There is no template \"{path}\".");
            return new SceneObject(world, path, parent, isPrototype: true);
        }
        // A copy, so that what the element changes doesn't reach the pattern of the used template.
        return Copier.CopyPrototype(template.Prototype, parent);
    }

    /// <summary>
    /// Below an object element a component is always added, so writing the same one twice gives
    /// two. Below use or set, the first component of exactly this type is changed, and one is added
    /// only if there is none.
    /// </summary>
    private void AddComponent(SceneObject place, XElement element)
    {
        var type = world.Assets.Types.Find<Component>(element.Name.LocalName);
        if (type is null)
        {
            Fault(element, $"There is no component {element.Name.LocalName}, or more than one: then name it with its namespace.");
            return;
        }
        // Of a used template the element changes the component that is there already.
        var component = (element.Parent?.Name.LocalName is "use" or "set" ? place.Components.FirstOrDefault(c => c.GetType() == type) : null) ?? place.AddAsleep(type);
        FillMembers(component, element, null);
    }

    /// <summary>
    /// An empty "on" means the object around the element. Without "component" the attributes belong
    /// to the object and the child elements are its components; with it, both belong to the members
    /// of that component, which has to exist already.
    /// </summary>
    private void Reach(SceneObject place, XElement element)
    {
        var on = (string?)element.Attribute("on") ?? "";
        var name = (string?)element.Attribute("component") ?? "";
        // Goes to the front, so it runs before the # references: these can then find names and
        // components that a set element brings. Only Fill leads here, so nothing is inserted while
        // Read runs through the list.
        _links.Insert(0, () =>
        {
            var target = on.Length == 0 ? place : FindNamed(place, on);
            if (target is null)
            {
                Fault(element, $"There is no object \"{on}\" to set something on.");
                return;
            }
            if (name.Length == 0)
            {
                ObjectAttributes.Apply(target, element, text => Fault(element, text), "on");
                foreach (var added in element.Elements())
                    AddComponent(target, added);
                return;
            }
            var component = target.Components.FirstOrDefault(c => c.GetType().Name == name || c.GetType().FullName == name);
            if (component is null)
                Fault(element, $"\"{on}\" has no component {name}.");
            else
                FillMembers(component, element, ["on", "component"]);
        });
    }

    /// <summary>
    /// The names in known are used by the element itself, so they are skipped instead of being
    /// reported as missing members. Child elements are entries for the member of their name.
    /// </summary>
    private void FillMembers(object target, XElement element, string[]? known)
    {
        foreach (var attribute in element.Attributes())
        {
            var name = attribute.Name.LocalName;
            if (known?.Contains(name) == true)
                continue;
            if (name == "enabled" && target is Component component)
            {
                component.Enabled = (bool)attribute;
                continue;
            }
            var member = Members.Find(target.GetType(), name);
            if (member is null)
                Fault(attribute, $"{target.GetType().Name} has no public {name}.");
            else
                Assign(target, member, attribute.Value, attribute);
        }
        foreach (var entry in element.Elements())
        {
            var member = Members.Find(target.GetType(), entry.Name.LocalName);
            if (member is null)
                Fault(entry, $"{target.GetType().Name} has no public {entry.Name.LocalName}.");
            else
                AddEntry(target, member, entry);
        }
    }

    private void Assign(object target, Member member, string text, XObject source)
    {
        if (text.StartsWith('#') && typeof(Thing).IsAssignableFrom(member.Type))
        {
            // The named object may not exist yet. If it isn't found later, Linked notes the fault
            // and the member keeps the value it had.
            _links.Add(() =>
            {
                if (Linked(text, member.Type, source) is { } thing)
                    member.Set(target, thing);
            });
            return;
        }
        try
        {
            member.Set(target, Value(text, member.Type, source));
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException or OverflowException or TargetInvocationException)
        {
            // Reflection wraps what a setter throws, so the inner message is the one that says
            // what was wrong.
            Fault(source, $"{member.Name}: {(fault.InnerException ?? fault).Message}");
        }
    }

    private object? Value(string text, Type type, XObject source)
    {
        if (!text.StartsWith('@') || !(type == typeof(Template) || typeof(Thing).IsAssignableFrom(type)))
            return TextValue.Read(text, type, world, message => Fault(source, message));
        var template = world.Assets.TryLoad<Template>(text[1..]);
        if (template is null)
            Fault(source, $"There is no template \"{text[1..]}\".");
        if (template is null || type == typeof(Template))
            return template;
        if (type == typeof(SceneObject))
            return template.Prototype;
        var component = template.Prototype.Get(type);
        if (component is null)
            Fault(source, $"The root of \"{text[1..]}\" has no {type.Name}.");
        return component;
    }

    private object? Linked(string text, Type type, XObject source)
    {
        var target = FindNamed(_root, text);
        if (target is null)
        {
            Fault(source, $"There is no object \"{text}\" in this template.");
            return null;
        }
        if (type == typeof(SceneObject))
            return target;
        var component = target.Get(type);
        if (component is null)
            Fault(source, $"\"{text}\" has no {type.Name}.");
        return component;
    }

    // An element inside a component is an entry of its list, array, map or record of that name.
    private void AddEntry(object target, Member member, XElement entry)
    {
        var type = member.Type;
        if (type.IsArray)
        {
            var element = type.GetElementType()!;
            var old = (Array?)member.Get(target);
            // An array can't grow, so each entry makes one that is longer by one: with two items
            // there, the new array has three and the entry belongs at index 2.
            var grown = Array.CreateInstance(element, (old?.Length ?? 0) + 1);
            old?.CopyTo(grown, 0);
            member.Set(target, grown);
            Item(entry, element, item => grown.SetValue(item, grown.Length - 1));
            return;
        }
        var value = member.Get(target);
        // A list, map or record that is still null is created here; an interface or abstract class
        // can't be, and ends as a fault below.
        if (value is null && type is { IsInterface: false, IsAbstract: false })
        {
            value = Activator.CreateInstance(type);
            member.Set(target, value);
        }
        switch (value)
        {
            case IList list when type.IsGenericType:
                var at = list.Add(type.GenericTypeArguments[0].IsValueType ? Activator.CreateInstance(type.GenericTypeArguments[0]) : null);
                Item(entry, type.GenericTypeArguments[0], item => list[at] = item);
                break;
            case IDictionary map when type.IsGenericType && entry.Attribute("key") is { } key:
                var mapKey = TextValue.Read(key.Value, type.GenericTypeArguments[0], world, message => Fault(key, message));
                if (mapKey != null)
                    Item(entry, type.GenericTypeArguments[1], item => map[mapKey] = item);
                break;
            // A map arrives here when the entry has no key.
            case null or IDictionary:
                Fault(entry, $"{member.Name} can't take an entry here.");
                break;
            default:
                FillMembers(value, entry, null);
                // A struct came out of Get as a boxed copy, so without this its new values would
                // be lost.
                if (type.IsValueType)
                    member.Set(target, value);
                break;
        }
    }

    // An entry is either one value (attribute "value") or a record with the attributes as its members.
    private void Item(XElement entry, Type type, Action<object?> put)
    {
        // If the type has a member called value, the attribute is meant for that member and the
        // entry is read as a record.
        if (entry.Attribute("value") is { } single && Members.Find(type, "value") is null)
        {
            if (single.Value.StartsWith('#') && typeof(Thing).IsAssignableFrom(type))
                _links.Add(() => put(Linked(single.Value, type, single)));
            else
                put(Value(single.Value, type, single));
            return;
        }
        // None of these can be built from attributes: they need a text, a reference or a concrete
        // class.
        if (type.IsAbstract || type.IsInterface || type == typeof(string) || typeof(Thing).IsAssignableFrom(type))
        {
            Fault(entry, $"This entry needs a value of the class {type.Name}.");
            return;
        }
        var record = Activator.CreateInstance(type)!;
        // The key was already used for the map, so it is skipped, unless the record has a key
        // member, which then gets it as well.
        FillMembers(record, entry, entry.Parent != null && Members.Find(type, "key") is null ? ["key"] : null);
        put(record);
        // Storing a struct copies it. References among its members are filled into this box by
        // links queued just before, so it is stored again after them.
        if (type.IsValueType)
            _links.Add(() => put(record));
    }

    // A path may begin anywhere below.
    private static SceneObject? FindNamed(SceneObject place, string text)
    {
        var name = text.TrimStart('#');
        if (place.Name == name)
            return place;
        var slash = name.IndexOf('/');
        // For "panel/title" the whole path is tried from here first; then "panel" is looked for at
        // any depth and "title" is followed from there.
        return slash < 0 ? place.FindBelow(name) : place.Find(name) ?? place.FindBelow(name[..slash])?.Find(name[(slash + 1)..]);
    }

    private void Fault(XObject source, string text) => faults.Add(TemplateFault.At(file, source, text));
}
