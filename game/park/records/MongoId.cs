using System.Buffers.Binary;
using System.Text;
using System.Threading;
using Engine;

namespace Tuppets.Park;

/// <summary>The id of everything that the server knows: a text that nobody looks into.</summary>
public sealed class MongoId(string? value)
{
    private const int CounterLimit = 0xffffff;

    private static readonly Lock _counting = new();
    private static int? _counter;

    public string? Value { get; } = value;

    public static implicit operator string(MongoId id)
    {
        ArgumentNullException.ThrowIfNull(id);
        return id.Value!;
    }

    public static implicit operator MongoId(string? text) => new(text);

    public static implicit operator MongoId(int number) => new(FormattableString.Invariant($"{number}"));

    public static bool operator ==(MongoId? id, string? text) => id is null || text is null ? id is null && text is null : id.Value == text;

    public static bool operator !=(MongoId? id, string? text) => !(id == text);

    /// <summary>An id for an object that the server hasn't seen yet: time, device, chance and a counter.</summary>
    public static MongoId CreateNew()
    {
        var world = World.Current;
        var seconds = new DateTimeOffset(world.Time.DeviceUtc).ToUnixTimeSeconds();
        int counter;
        lock (_counting)
        {
            counter = GetNext3ByteCount(_counter);
            _counter = counter;
        }
        return Create(seconds, world.System<Device>().UniqueId, Random.Shared.Next(), counter);
    }

    public override bool Equals(object? obj) => obj switch
    {
        MongoId other => other.Value == Value,
        string text => text == Value,
        _ => false,
    };

    public override int GetHashCode() => Value?.GetHashCode() ?? 0;

    public override string ToString() => Value ?? "";

    internal static MongoId Create(long seconds, string device, int random, int counter)
    {
        Span<byte> bytes = stackalloc byte[12];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, (int)seconds);
        var name = Encoding.UTF8.GetBytes(device);
        for (var i = 0; i < name.Length; i++)
        {
            bytes[4 + i % 3] ^= name[i];
        }
        BinaryPrimitives.WriteUInt16LittleEndian(bytes[7..], (ushort)(random ^ (random >> 16)));
        // Its highest byte has no room.
        Span<byte> count = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(count, counter);
        count[..3].CopyTo(bytes[9..]);
        return new MongoId(Convert.ToHexStringLower(bytes));
    }

    internal static int GetNext3ByteCount(int? counter)
    {
        var next = (counter ?? Random.Shared.Next(-CounterLimit, CounterLimit)) + 1;
        return next >= CounterLimit ? -CounterLimit : next;
    }
}
