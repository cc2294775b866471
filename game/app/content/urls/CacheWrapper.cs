namespace Orvane.Cache;

/// <summary>The index of a cache, as its file holds it.</summary>
public class CacheWrapper
{
    public List<UrlEntityPair> CachedFiles { get; set; } = [];
}

public class StringObjectPair<T>
{
    public T Obj { get; set; } = default!;

    public string Key { get; set; } = "";
}

public class UrlEntityPair : StringObjectPair<CacheEntity>;

/// <summary>A file that was downloaded.</summary>
public class CacheEntity
{
    /// <summary>None: it is kept for good.</summary>
    public string? ExpireDate { get; set; }

    /// <summary>SHA-256 of the file.</summary>
    public string? Hash { get; set; }

    public string? FileName { get; set; }

    public string? Url { get; set; }

    /// <summary>Unix seconds.</summary>
    public int CreationTimestamp { get; set; }
}
