using System.Diagnostics;
using System.IO;
using Engine;
using Tuppets.Core;

namespace Modules.Cache;

/// <summary>What the caches of all kinds of replies share.</summary>
public abstract class AbstractCache
{
    /// <summary>False switches all of them off.</summary>
    public static bool USE_CACHING = true;
}

/// <summary>
/// Keeps replies of the server from run to run. Whoever asks again sends the checksum along, and when the server finds it
/// still right, the reply is read from here.
/// </summary>
/// <typeparam name="DataType">The reply.</typeparam>
/// <typeparam name="CacheType">The record in which it is kept.</typeparam>
public abstract class AbstractCache<DataType, CacheType> : AbstractCache
    where CacheType : CacheData<DataType>, new()
{
    protected readonly string _cacheName;
    protected readonly string _folder;
    private readonly Dictionary<string, CacheType> _data = [];
    private readonly Dictionary<string, bool> _existingFiles = [];

    protected AbstractCache(string cacheName, string? folder = null)
    {
        _cacheName = cacheName;
        _folder = folder ?? World.Current.Settings.DataFolder;
    }

    public void Write(string identifier, DataType data, string? checkSum)
    {
        if (!USE_CACHING)
            return;
        var record = CreateData(identifier, data, checkSum);
        InternalWrite(identifier, record);
        SetData(identifier, record);
    }

    /// <summary>None when there is none, or none that can be read.</summary>
    public CacheType? Read(string identifier)
    {
        if (!USE_CACHING || !HasData(identifier))
            return null;
        if (_data.TryGetValue(identifier, out var known))
            return known;
        try
        {
            Logger.Log("[Cache]start reading " + identifier + "...");
            var watch = Stopwatch.StartNew();
            var record = InternalRead(identifier);
            Logger.Log($"[Cache]reading {identifier} done. Took {watch.ElapsedMilliseconds}ms");
            SetData(identifier, record);
            return record;
        }
        catch (Exception fault)
        {
            Logger.Log("[Cache]Error during reading - trying to delete cache, now: " + fault.Message, LogLevel.Warning);
            ClearCache(identifier);
            return null;
        }
    }

    /// <summary>None when there is no record: the server then sends everything.</summary>
    public string? GetChecksum(string identifier) => HasData(identifier) ? Read(identifier)?.Checksum : null;

    public void SetData(string identifier, CacheType data)
    {
        _data[identifier] = data;
        _existingFiles[identifier] = true;
    }

    public virtual CacheType CreateData(string identifier, DataType data, string? checkSum)
        => new() { Identifier = identifier, Data = data, Checksum = checkSum };

    protected abstract void InternalWrite(string identifier, CacheType record);

    protected abstract CacheType InternalRead(string identifier);

    public virtual bool HasData(string identifier)
    {
        if (!USE_CACHING)
            return false;
        if (_data.ContainsKey(identifier))
            return true;
        if (!_existingFiles.TryGetValue(identifier, out var exists))
        {
            var file = GetFileName(identifier);
            exists = _existingFiles[identifier] = _folder.Length > 0 && File.Exists(file);
            Logger.Log((exists ? "[Cache]File exists: " : "[Cache]File does not exist: ") + file);
        }
        return exists;
    }

    public virtual void ClearCache(string identifier)
    {
        if (_folder.Length > 0)
            SafeFile.Delete(GetFileName(identifier));
        _data.Remove(identifier);
        _existingFiles[identifier] = false;
    }

    public virtual string GetFileName(string identifier) => Path.Combine(_folder, _cacheName + "_" + identifier);

    /// <summary>Nothing is written in a world that keeps nothing.</summary>
    protected void WriteFile(string identifier, byte[] bytes)
    {
        if (_folder.Length > 0)
            SafeFile.Write(GetFileName(identifier), bytes);
    }

    protected byte[] ReadFile(string identifier) => File.ReadAllBytes(GetFileName(identifier));
}
