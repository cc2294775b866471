namespace Engine;

/// <summary>A thing read from content and shared by all who use it: a picture, a model, a sound, a text, a template.</summary>
public abstract class Asset
{
    public string Name { get; set; } = "";

    /// <summary>The path by which it was asked for, without ending.</summary>
    public string Path { get; internal set; } = "";

    /// <summary>Lets go of what it holds outside the program's memory.</summary>
    public virtual void Release()
    {
    }

    public override string ToString() => Path.Length > 0 ? Path : Name;
}

/// <summary>A file of an asset, from a folder or a bundle.</summary>
public sealed class AssetFile(string path, string place, Func<byte[]> read)
{
    private byte[]? _bytes;

    /// <summary>Path below the resource folder, with ending and forward slashes.</summary>
    public string Path { get; } = path;

    /// <summary>Where a person finds the file.</summary>
    public string Place { get; } = place;

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public byte[] Bytes => _bytes ??= read();

    /// <summary>Doesn't keep what it has read. Whoever asks again has it read anew.</summary>
    public void Forget() => _bytes = null;

    public string Text
    {
        get
        {
            using var reader = new System.IO.StreamReader(new System.IO.MemoryStream(Bytes));
            return reader.ReadToEnd();
        }
    }
}

/// <summary>Reads one class of assets. The implementing class is found by itself; it needs a constructor without parameters.</summary>
public interface IAssetReader<T>
    where T : Asset
{
    /// <summary>File endings with their dot, the preferred one first.</summary>
    IReadOnlyList<string> Endings { get; }

    T Read(AssetFile file, World world);

    /// <summary>An asset that is no file of its own, such as a sprite of an atlas; null: look for a file.</summary>
    T? Find(string path, World world) => null;

    /// <summary>What is shown in place of a missing or broken one; null where nothing can be.</summary>
    T? StandIn(string path, World world) => null;
}

/// <summary>A place with files: a folder, a bundle.</summary>
public interface IAssetSource
{
    AssetFile? Find(string path);

    /// <summary>All files whose path begins with the folder's.</summary>
    IEnumerable<AssetFile> List(string folder);
}
