using System.IO;

namespace Engine;

/// <summary>Writes files so that a crash leaves the old content or the new one, never half of it.</summary>
public static class SafeFile
{
    /// <summary>Says in the log when it can't be done: a full disk is no reason to end the game.</summary>
    public static bool Write(string path, byte[] bytes, bool isPrivate = false)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            WriteBeside(path, path + ".new", bytes, isPrivate);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warn($"{path} can't be written: {fault.Message}");
            return false;
        }
    }

    private static void WriteBeside(string path, string beside, byte[] bytes, bool isPrivate)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(beside, options))
        {
            stream.Write(bytes);
            stream.Flush(true);
        }
        File.Move(beside, path, true);
    }
}
