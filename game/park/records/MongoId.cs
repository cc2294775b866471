/*
 * Wraps an id as text, compares it by that text, and makes new ids of 24 hex digits. CreateNew
 * collects the clock, the device, a random number and the world's counter; Create packs them into
 * 12 bytes: four for the time, three for the device, two for chance, three for the counter.
 */
using System.Buffers.Binary;
using System.Text;
using Engine;

namespace Tuppets.Park;

/// <summary>The id of everything that the server knows: a text that nobody looks into.</summary>
public sealed class MongoId(string? value)
{
    /// <summary>
    /// The largest number that fits into three bytes, 16777215.
    /// </summary>
    private const int CounterLimit = 0xffffff;

    public string? Value { get; } = value;

    /// <summary>
    /// A null id throws, but an id without a value passes and gives null.
    /// </summary>
    public static implicit operator string(MongoId id)
    {
        ArgumentNullException.ThrowIfNull(id);
        return id.Value!;
    }

    public static implicit operator MongoId(string? text) => new(text);

    public static implicit operator MongoId(int number) => new(FormattableString.Invariant($"{number}"));

    /// <summary>
    /// Null equals null here, yet an id that merely lacks a value does not equal a null text.
    /// </summary>
    public static bool operator ==(MongoId? id, string? text) => id is null || text is null ? id is null && text is null : id.Value == text;

    public static bool operator !=(MongoId? id, string? text) => !(id == text);

    /// <summary>An id for an object that the server hasn't seen yet: time, device, chance and a counter.</summary>
    public static MongoId CreateNew()
    {
        var world = World.Current;
        var seconds = new DateTimeOffset(world.Time.DeviceUtc).ToUnixTimeSeconds();
        return Create(seconds, world.System<Device>().UniqueId, world.Random.Next(), world.System<Counter>().Next());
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
        // The lowest byte comes first, so the texts don't sort by age.
        BinaryPrimitives.WriteInt32LittleEndian(bytes, (int)seconds);
        var name = Encoding.UTF8.GetBytes(device);
        // Folds a name of any length into bytes 4 to 6: its fourth byte lands on byte 4 again.
        for (var i = 0; i < name.Length; i++)
            bytes[4 + i % 3] ^= name[i];
        // Mixes the upper half into the lower, so that all the bits count: 0x12345678 gives
        // 0x444C.
        BinaryPrimitives.WriteUInt16LittleEndian(bytes[7..], (ushort)(random ^ (random >> 16)));
        // Its highest byte has no room.
        Span<byte> count = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(count, counter);
        count[..3].CopyTo(bytes[9..]);
        return new MongoId(Convert.ToHexStringLower(bytes));
    }

    /// <summary>
    /// Starts over below zero before the limit is reached: 16777213 gives 16777214, and that gives
    /// -16777215.
    /// </summary>
    internal static int GetNext3ByteCount(int counter) => counter + 1 >= CounterLimit ? -CounterLimit : counter + 1;

    /// <summary>
    /// Belongs to the world, so ids made there within the same second still differ.
    /// </summary>
    private sealed class Counter : WorldSystem
    {
        private int _last;

        /// <summary>
        /// A start by chance makes it unlikely that two sessions count through the same numbers.
        /// </summary>
        public override void Begin() => _last = World.Random.Next(-CounterLimit, CounterLimit);

        public int Next() => _last = GetNext3ByteCount(_last);
    }
}
