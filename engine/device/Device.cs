using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>What the program knows of the machine it runs on, and the few things it asks of it.</summary>
public sealed class Device : WorldSystem
{
    private string? _uniqueId;

    /// <summary>Called when the game wants to end; the window closes after the frame.</summary>
    public event Action? QuitAsked;

    /// <summary>Opens an address; tests listen instead.</summary>
    public Action<string>? OpenUrlWith { get; set; }

    /// <summary>Switches the window; none without one.</summary>
    public Action<bool>? FullScreenWith { get; set; }

    /// <summary>Version "a.b.c" of the program.</summary>
    public string AppVersion { get; set; } = "1.0.0";

    public string Platform { get; set; } =
        OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux";

    /// <summary>The player's language as an English word, like "English" or "German".</summary>
    public string Language { get; set; } = CultureInfo.InstalledUICulture is { IsNeutralCulture: false } culture && culture.Parent.Name.Length > 0
        ? culture.Parent.EnglishName.Split(' ')[0] : "English";

    public string Model { get; set; } = RuntimeInformation.ProcessArchitecture.ToString();

    public string OperatingSystemText { get; set; } = RuntimeInformation.OSDescription;

    public int ScreenWidth { get; set; }

    public int ScreenHeight { get; set; }

    /// <summary>At 0 the world is drawn with fewer points; the interface stays sharp.</summary>
    public int QualityLevel { get; set; } = 2;

    public bool IsFullScreen { get; private set; }

    public bool HasQuit { get; private set; }

    /// <summary>The same for every start of this installation, and different on every other.</summary>
    public string UniqueId => _uniqueId ??= FindUniqueId();

    public override void Begin()
    {
        ScreenWidth = World.Settings.ScreenWidth;
        ScreenHeight = World.Settings.ScreenHeight;
    }

    public void SetFullScreen(bool full)
    {
        IsFullScreen = full;
        FullScreenWith?.Invoke(full);
    }

    /// <summary>Opens a web page in the player's browser. Other addresses are refused.</summary>
    public void OpenUrl(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || (address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps && address.Scheme != Uri.UriSchemeMailto))
        {
            World.Log.Warn($"\"{url}\" is no page to open.");
            return;
        }
        if (OpenUrlWith != null)
        {
            OpenUrlWith(url);
            return;
        }
        try
        {
            using var opened = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
        }
        catch (Exception fault) when (fault is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            World.Log.Warn($"The page can't be opened: {fault.Message}");
        }
    }

    public void Quit()
    {
        HasQuit = true;
        QuitAsked?.Invoke();
    }

    private string FindUniqueId()
    {
        if (World.Settings.DataFolder.Length == 0)
            return "0123456789abcdef0123456789abcdef";
        var file = Path.Combine(World.Settings.DataFolder, "device");
        var isReadable = SafeFile.TryRead(file, out var bytes);
        if (bytes.Length == 32)
            return Encoding.ASCII.GetString(bytes);
        var id = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        if (isReadable)
            SafeFile.Write(file, Encoding.ASCII.GetBytes(id), isPrivate: true);
        return id;
    }
}
