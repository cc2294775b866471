/*
 * Loads asset bundles from a folder on disk or, failing that, through Web, and hands back a
 * request that the caller watches until IsDone. Load runs the iterator Steps up to its first
 * yield, so a cached bundle that opens is done before Load returns. The others wait in _running,
 * where each Tween moves them on by one step. Begin has to run first for the disk to be used,
 * since it sets IsCacheReady.
 */
using System.Collections;
using System.IO;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>A bundle on its way from the cache or the net.</summary>
public sealed class BundleRequest : IWaitable
{
    public bool IsDone { get; internal set; }

    /// <summary>The content; null after a fault.</summary>
    public BundleSource? Bundle { get; internal set; }

    public string Error { get; internal set; } = "";

    /// <summary>
    /// Without a web request, as when the bundle came from disk, this jumps from 0 to 1.
    /// </summary>
    public float Progress => Request?.Progress ?? (IsDone ? 1 : 0);

    internal WebRequest? Request { get; set; }
}

/// <summary>Asset bundles by address and version. A version once loaded is kept on disk and never fetched again.</summary>
public sealed class Bundles : WorldSystem
{
    private readonly List<(BundleRequest Bundle, IEnumerator Steps)> _running = [];

    /// <summary>False while the folder can't be written; then every bundle comes from the net.</summary>
    public bool IsCacheReady { get; private set; }

    private string Folder => Path.Combine(World.Settings.DataFolder, "bundles");

    public override void Begin()
    {
        if (World.Settings.DataFolder.Length == 0)
            return;
        try
        {
            Directory.CreateDirectory(Folder);
            IsCacheReady = true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            World.Log.Warn($"Bundles can't be kept: {fault.Message}");
        }
    }

    public bool IsCached(string url, int version) => IsCacheReady && File.Exists(FileOf(url, version));

    public BundleRequest Load(string url, int version, float timeout = 0)
    {
        var bundle = new BundleRequest();
        var steps = Steps(bundle, url, version, timeout);
        if (steps.MoveNext())
            _running.Add((bundle, steps));
        return bundle;
    }

    public override void Tween() => _running.RemoveAll(static running => !running.Steps.MoveNext());

    private IEnumerator Steps(BundleRequest bundle, string url, int version, float timeout)
    {
        var file = FileOf(url, version);
        // A damaged file is fetched anew while the game goes on waiting.
        if (IsCached(url, version) && SafeFile.TryRead(file, out var kept) && Open(bundle, kept, url))
        {
            bundle.IsDone = true;
            yield break;
        }
        bundle.Request = World.System<Web>().Get(url, timeout: timeout);
        while (!bundle.Request.IsDone)
            yield return null;
        // Bytes are written only after they have opened as a bundle, so an unreadable answer never
        // becomes a cached file.
        if (bundle.Request.IsNetworkError || bundle.Request.IsHttpError)
            bundle.Error = bundle.Request.Error;
        else if (Open(bundle, bundle.Request.Bytes, url) && IsCacheReady)
            SafeFile.Write(file, bundle.Request.Bytes);
        bundle.IsDone = true;
    }

    private static bool Open(BundleRequest bundle, byte[] bytes, string url)
    {
        try
        {
            bundle.Bundle = new BundleSource(bytes, url);
            bundle.Error = "";
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException or NotSupportedException)
        {
            bundle.Error = fault.Message;
        }
        // False for a damaged cached file sends Steps on to the net; the error left here is then
        // replaced by the outcome of the download.
        return bundle.Bundle != null;
    }

    /// <summary>
    /// Hashing turns any address into a valid file name of fixed length: version 7 gives 32 hex
    /// digits and ".7", so versions of one address lie side by side.
    /// </summary>
    private string FileOf(string url, int version) =>
        Path.Combine(Folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url)))[..32] + "." + version);
}
