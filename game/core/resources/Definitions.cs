/*
 * Keeps values in a dictionary by key. Adding under a key that is present replaces its value,
 * while reading one that is absent throws.
 */
namespace Tuppets.Core;

/// <summary>What was loaded or read, by name.</summary>
public class Definitions<K, V>
    where K : notnull
{
    protected readonly Dictionary<K, V> defs = [];

    public void AddDefinition(K key, V def) => defs[key] = def;

    public bool Contains(K key) => defs.ContainsKey(key);

    public IEnumerable<K> GetKeys() => defs.Keys;

    public V GetEntry(K key) => defs.TryGetValue(key, out var def) ? def : throw new KeyNotFoundException("Key " + key + " not found");

    public IEnumerable<V> GetEntries() => defs.Values;
}
