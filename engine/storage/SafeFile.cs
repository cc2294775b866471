using System.IO;

namespace Engine;

/// <summary>The player's files: a crash leaves the old content or the new one, never half of it, and a fault of the disk is no reason to end the game.</summary>
public static class SafeFile
{
    /// <summary>What the file holds; nothing when there is none. False when it is there but can't be read: then it mustn't be written either.</summary>
    public static bool TryRead(string path, out byte[] bytes)
    {
        bytes = [];
        try
        {
            if (File.Exists(path))
                bytes = File.ReadAllBytes(path);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warn($"{path} can't be read and stays as it is: {fault.Message}");
            return false;
        }
    }

    /// <summary>Moves away a file that makes no sense, so that a new one can begin. False when that can't be done.</summary>
    public static bool SetAside(string path, string reason)
    {
        try
        {
            File.Move(path, path + ".damaged", true);
            World.Current.Log.Warn($"{path} is damaged and starts anew; the old one is kept beside it: {reason}");
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warn($"{path} is damaged ({reason}) and can't be moved away: {fault.Message}");
            return false;
        }
    }

    public static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warn($"{path} can't be deleted: {fault.Message}");
        }
    }

    /// <summary>Says in the log when it can't be done.</summary>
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
