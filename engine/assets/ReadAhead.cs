using System.Collections.Concurrent;
using System.IO;
using System.Threading.Tasks;

namespace Engine;

/// <summary>
/// Reads on other threads the models, clips and pictures that the last start asked for, while this one still waits for its server.
/// The list is a guess and no more: what it lacks or has wrong is read when it is asked for, as always.
/// </summary>
public sealed class ReadAhead : IDisposable
{
    private readonly Assets _assets;
    private readonly string _list;
    private readonly Dictionary<(Type Kind, string Place), Lazy<Asset?>> _ready = [];
    private readonly ConcurrentQueue<Lazy<Asset?>> _waiting = [];
    private readonly List<string> _asked = [];
    private readonly Task[] _workers;

    /// <param name="list">The file in which one start leaves its list to the next.</param>
    public ReadAhead(Assets assets, string list)
    {
        (_assets, _list) = (assets, list);
        foreach (var line in ReadList())
        {
            if (line.Split('\t') is [var kind, var path] && !path.Contains('\0'))
                Plan(kind, path);
        }
        assets.Ahead = this;
        _workers = [.. Enumerable.Range(0, Math.Clamp(Environment.ProcessorCount - 2, 1, 3)).Select(_ => Task.Factory.StartNew(Work, TaskCreationOptions.LongRunning))];
    }

    /// <summary>The start is over: writes the list for the next one. A start that is broken off leaves the old list.</summary>
    public void Finish()
    {
        Dispose();
        try
        {
            File.WriteAllLines(_list, _asked);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The next start is slower, that is all.
        }
    }

    /// <summary>Drops what nobody has asked for.</summary>
    public void Dispose()
    {
        if (_assets.Ahead != this)
            return;
        _assets.Ahead = null;
        _waiting.Clear();
        // What they are still reading would never be let go of.
        Task.WaitAll(_workers);
        foreach (var ready in _ready.Values.Where(ready => ready.IsValueCreated))
            ready.Value?.Release();
        _ready.Clear();
    }

    /// <summary>The asset if it was on the list; waits for it while it is being read.</summary>
    internal T? Take<T>(AssetFile file)
        where T : Asset
    {
        _asked.Add($"{typeof(T).Name}\t{file.Path}");
        return _ready.Remove((typeof(T), file.Place), out var ready) ? (T?)ready.Value : null;
    }

    private string[] ReadList()
    {
        try
        {
            return File.Exists(_list) ? File.ReadAllLines(_list) : [];
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    // The kinds whose readers need nothing but their file.
    private void Plan(string kind, string path)
    {
        switch (kind)
        {
            case nameof(Model):
                Plan(new ModelReader(), path);
                break;
            case nameof(FigureModel):
                Plan(new FigureModelReader(), path);
                break;
            case nameof(Clip):
                Plan(new ClipReader(), path);
                break;
            case nameof(Texture):
                Plan(new TextureReader(), path);
                break;
        }
    }

    private void Plan<T>(IAssetReader<T> reader, string path)
        where T : Asset
    {
        if (_assets.FindFile(path) is not { } file)
            return;
        var ready = new Lazy<Asset?>(() => Try(() => Unpack(_assets.Read(reader, file))));
        if (_ready.TryAdd((typeof(T), file.Place), ready))
            _waiting.Enqueue(ready);
    }

    private void Work()
    {
        while (_waiting.TryDequeue(out var next))
            _ = next.Value;
    }

    private static Asset Unpack(Asset asset)
    {
        (asset as Texture)?.Unpack();
        return asset;
    }

    private static Asset? Try(Func<Asset> read)
    {
        try
        {
            return read();
        }
        catch (Exception)
        {
            // Whoever asks for it reads it again, and hears what is wrong.
            return null;
        }
    }
}
