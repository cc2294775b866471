using System.IO;

namespace Tuppets.Server.Storage;

/// <summary>Keeps the player's files from the other users of the machine. On Windows the user's own folders do so themselves.</summary>
public static class OwnerOnly
{
    private const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>A folder in which others may write is theirs as well, and stays as it is.</summary>
    public static void Keep(string path)
    {
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            var mode = File.GetUnixFileMode(path);
            if ((mode & UnixFileMode.OtherWrite) == 0 || !Directory.Exists(path))
                File.SetUnixFileMode(path, mode & Owner);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Some disks know no rights, and a borrowed folder keeps those that it has.
        }
    }
}
