/*
 * Turns a text into a value of the type that a member asks for. Read goes through its cases in a
 * fixed order, from plain types over vectors, assets and arrays to a public static Parse found by
 * reflection, and calls itself for each item of an array. A text that doesn't fit throws, which
 * the caller has to handle; a missing asset is told through the fault callback instead.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Reads the values that templates and other data files write as texts. Numbers are written as in code, whatever the player's language.</summary>
public static class TextValue
{
    /// <summary>
    /// A type without Parse is remembered as null, so it isn't searched again.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, MethodInfo?> Parsers = new();

    public static object? Read(string text, Type type, World world, Action<string> fault)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string) || type == typeof(object))
            return text;
        if (type == typeof(bool))
            return bool.Parse(text);
        // Spaces join flags: "Left Top" is parsed as "Left,Top", and case matters. This must stand
        // before the IConvertible case, since enums are IConvertible but ChangeType can't make one
        // from a text.
        if (type.IsEnum)
            return Enum.Parse(type, text.Replace(' ', ','), false);
        if (type == typeof(Vector2))
            return Numbers(text, 2) is [var x, var y] ? new Vector2(x, y) : null;
        if (type == typeof(Vector3))
            return Numbers(text, 3) is [var x, var y, var z] ? new Vector3(x, y, z) : null;
        if (type == typeof(Vector4))
            return Numbers(text, 4) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : null;
        if (typeof(IConvertible).IsAssignableFrom(type))
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        if (typeof(Asset).IsAssignableFrom(type))
            return LoadAsset(text, type, world, fault);
        if (type.IsArray)
            return ReadArray(text, type.GetElementType()!, world, fault);
        var parser = Parsers.GetOrAdd(type, t => t.GetMethod("Parse", BindingFlags.Static | BindingFlags.Public, [typeof(string)]));
        if (parser is null)
            throw new FormatException($"a text can't become a {type.Name}.");
        // Without this flag a FormatException from Parse would arrive wrapped in a
        // TargetInvocationException.
        return parser.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null);
    }

    public static float[] Numbers(string text, int count)
    {
        var numbers = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return numbers.Length == count ? numbers : throw new FormatException($"\"{text}\" should be {count} numbers.");
    }

    private static Array ReadArray(string text, Type element, World world, Action<string> fault)
    {
        // One | anywhere makes it the only separator, so items may hold spaces: "1 2|3 4" is two
        // Vector2, "1 2 3" three ints. An empty text gives an empty array.
        var parts = text.Split(text.Contains('|') ? '|' : ' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var array = Array.CreateInstance(element, parts.Length);
        for (var i = 0; i < parts.Length; i++)
            array.SetValue(Read(parts[i], element, world, fault), i);
        return array;
    }

    private static Asset? LoadAsset(string path, Type type, World world, Action<string> fault)
    {
        if (path.Length == 0)
            return null;
        // The type is known only at run time, so the generic methods are called by reflection, and
        // what they throw arrives wrapped.
        var has = (bool)typeof(Assets).GetMethod(nameof(Assets.Has))!.MakeGenericMethod(type).Invoke(world.Assets, [path])!;
        if (!has)
            fault($"There is no {type.Name} \"{path}\".");
        return (Asset?)typeof(Assets).GetMethod(nameof(Assets.Load))!.MakeGenericMethod(type).Invoke(world.Assets, [path]);
    }
}
