namespace Engine;

/// <summary>The content of a world, found by path without ending. What is missing is said once in the log.</summary>
public sealed class Assets
{
    private readonly World _world;
    private readonly List<IAssetSource> _sources = [];
    private readonly Dictionary<(Type, string), Asset?> _known = [];
    private readonly Dictionary<Type, object> _readers = [];

    internal Assets(World world)
    {
        _world = world;
        Types = new TypeNames(world.Settings.Assemblies);
        _sources.AddRange(world.Settings.Resources.Select(folder => new FolderSource(folder)));
    }

    public TypeNames Types { get; }

    internal IEnumerable<Asset> Loaded => _known.Values.OfType<Asset>();

    internal ReadAhead? Ahead { get; set; }

    /// <summary>Adds a bundle or folder; what it holds wins over what was there.</summary>
    public void Mount(IAssetSource source)
    {
        _sources.Insert(0, source);
        foreach (var missing in _known.Where(entry => entry.Value is null).Select(entry => entry.Key).ToArray())
            _known.Remove(missing);
    }

    /// <summary>The asset of that path. A missing one gives its class's stand-in, or null, and a line in the log.</summary>
    public T? Load<T>(string path)
        where T : Asset => Load<T>(path, true);

    /// <summary>The asset of that path, or null without a word.</summary>
    public T? TryLoad<T>(string path)
        where T : Asset => Load<T>(path, false);

    public bool Has<T>(string path)
        where T : Asset =>
        _known.GetValueOrDefault((typeof(T), path)) != null || Reader<T>().Find(path, _world) != null || FindFile(Reader<T>(), path) != null;

    public IEnumerable<T> LoadAll<T>(string folder)
        where T : Asset
    {
        var reader = Reader<T>();
        return _sources.SelectMany(source => source.List(folder))
            .Where(IsRead<T>)
            .Select(file => Load<T>(WithoutEnding(file.Path, reader.Endings)))
            .OfType<T>().Distinct();
    }

    /// <summary>All files of that class's endings below a folder, unread.</summary>
    public IEnumerable<AssetFile> Files<T>(string folder = "")
        where T : Asset => _sources.SelectMany(source => source.List(folder)).Where(IsRead<T>);

    /// <summary>Reads an asset out of bytes that come from elsewhere; it is not kept here.</summary>
    public T Read<T>(AssetFile file)
        where T : Asset => Read(Reader<T>(), file);

    /// <summary>All assets of that class in a bundle; they are not kept here.</summary>
    public IEnumerable<T> ReadAll<T>(IAssetSource source)
        where T : Asset => source.List("").Where(IsRead<T>).Select(Read<T>);

    /// <summary>As the generic one, for a class that is known only when running.</summary>
    public Asset? TryLoad(Type type, string path) => (Asset?)Call(nameof(TryLoad), type, path);

    public IEnumerable<Asset> LoadAll(Type type, string folder) => (IEnumerable<Asset>)Call(nameof(LoadAll), type, folder)!;

    /// <summary>Builds the template of that path; an empty object stands in for a missing one.</summary>
    public SceneObject Build(string template, SceneObject? parent = null) =>
        Load<Template>(template)?.Build(parent) ?? new SceneObject(template, parent);

    /// <summary>Lets go of an asset; the next one who asks for it reads it again.</summary>
    public void Release(Asset asset)
    {
        foreach (var key in _known.Where(entry => entry.Value == asset).Select(entry => entry.Key).ToArray())
            _known.Remove(key);
        asset.Release();
    }

    /// <summary>Touches nothing of this class, so any thread may, if the reader needs nothing but its file.</summary>
    internal T Read<T>(IAssetReader<T> reader, AssetFile file)
        where T : Asset
    {
        var asset = reader.Read(file, _world);
        asset.Path = WithoutEnding(file.Path, reader.Endings);
        if (asset.Name.Length == 0)
            asset.Name = file.Name;
        return asset;
    }

    internal AssetFile? FindFile(string pathWithEnding) => _sources.Select(source => source.Find(pathWithEnding)).FirstOrDefault(file => file != null);

    private bool IsRead<T>(AssetFile file)
        where T : Asset => Reader<T>().Endings.Any(ending => file.Path.EndsWith(ending, StringComparison.Ordinal));

    private object? Call(string method, Type type, string path) =>
        typeof(Assets).GetMethod(method, 1, [typeof(string)])!.MakeGenericMethod(type).Invoke(this, [path]);

    private T? Load<T>(string path, bool isNeeded)
        where T : Asset
    {
        var key = (typeof(T), path);
        if (_known.TryGetValue(key, out var known))
            return (T?)known;
        var reader = Reader<T>();
        var asset = reader.Find(path, _world);
        var file = asset is null ? FindFile(reader, path) : null;
        if (file != null)
        {
            try
            {
                asset = Ahead?.Take<T>(file) ?? Read<T>(file);
            }
            catch (Exception fault)
            {
                _world.Log.Error($"{file.Place} can't be read: {fault.Message}");
            }
        }
        else if (asset is null && isNeeded)
        {
            _world.Log.Error($"There is no {typeof(T).Name} \"{path}\".");
        }
        else if (asset is null)
        {
            return null;
        }
        asset ??= reader.StandIn(path, _world);
        _known[key] = asset;
        return asset;
    }

    private AssetFile? FindFile<T>(IAssetReader<T> reader, string path)
        where T : Asset
    {
        foreach (var source in _sources)
        {
            foreach (var ending in reader.Endings)
            {
                if (source.Find(path + ending) is { } file)
                    return file;
            }
        }
        return null;
    }

    private IAssetReader<T> Reader<T>()
        where T : Asset
    {
        if (!_readers.TryGetValue(typeof(T), out var reader))
        {
            reader = Types.MakeReader(typeof(T)) ?? throw new InvalidOperationException($"Nothing reads assets of the class {typeof(T).Name}.");
            _readers[typeof(T)] = reader;
        }
        return (IAssetReader<T>)reader;
    }

    private static string WithoutEnding(string path, IReadOnlyList<string> endings)
    {
        var ending = endings.FirstOrDefault(e => path.EndsWith(e, StringComparison.Ordinal)) ?? "";
        return path[..^ending.Length];
    }
}
