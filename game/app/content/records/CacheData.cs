namespace Modules.Cache;

/// <summary>A reply of the server with the checksum that the server gave it.</summary>
public class CacheData<T>
{
    public string Identifier { get; set; } = "";

    public T Data { get; set; } = default!;

    public string? Checksum { get; set; }
}

/// <summary>A record whose file notices when it was damaged.</summary>
public class SerializedCacheData<T> : CacheData<T>;
