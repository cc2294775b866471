using System.IO;

namespace Engine;

/// <summary>Writes files so that a crash leaves the old content or the new one, never half of it.</summary>
public static class SafeFile
{
    public static void Write(string path, byte[] bytes, bool isPrivate = false)
    {
        var beside = path + ".new";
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
