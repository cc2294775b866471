/*
 * Hands out ids in a mixed order by feeding a running counter through one permutation shared by
 * all objects. Ids of deserialized objects are collected in _used, and the constructor skips them.
 */
using System.Runtime.Serialization;

namespace Tuppets.App;

/// <summary>A number that no other object of this run has, stored ones included.</summary>
public class Uid
{
    private static readonly HashSet<int> _used = [];
    private static MathUtilities.Permutation? _permutation;
    private static int _counter;

    public Uid()
    {
        _permutation ??= new MathUtilities.Permutation(int.MaxValue, new MathUtilities.RandomSequence());
        do
            Id = _permutation.GetPermutatedIndex(_counter++);
        while (_used.Contains(Id));
    }

    public int Id { get; set; }

    public static implicit operator int(Uid uid) => uid.Id;

    public static implicit operator uint(Uid uid) => (uint)uid.Id;

    /// <summary>
    /// The serializer calls this after filling in the members, so Id is the stored number by now.
    /// </summary>
    [OnDeserialized]
    internal void OnDeserialized(StreamingContext context) => _used.Add(Id);
}
