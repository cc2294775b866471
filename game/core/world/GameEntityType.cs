/*
 * Registers each entity type under its text in one static table. The constructor fills the table
 * and the cast from a string reads it, so a type must be constructed before its text is cast.
 */
using System.Collections.Concurrent;

namespace Tuppets.Core;

/// <summary>A kind of entity, known by its text. Each is created once.</summary>
public class GameEntityType
{
    private static readonly ConcurrentDictionary<string, GameEntityType> _types = new();

    public GameEntityType(string typeString)
    {
        TypeString = typeString;
        // A second type with the same text throws; the first stays registered.
        if (!_types.TryAdd(typeString, this))
            throw new InvalidOperationException($"GameEntityType {typeString} already exists!");
    }

    public string TypeString { get; }

    /// <summary>
    /// Null and unregistered text throw alike, so a cast never yields null.
    /// </summary>
    public static explicit operator GameEntityType(string? typeString) =>
        typeString != null && _types.TryGetValue(typeString, out var type)
            ? type
            : throw new InvalidCastException($"Cannot cast {typeString} to GameEntityType!");

    public static implicit operator string(GameEntityType type) => type.TypeString;

    public override bool Equals(object? obj) => obj is GameEntityType other && other.TypeString == TypeString;

    public override int GetHashCode() => TypeString.GetHashCode();

    public override string ToString() => TypeString;
}
