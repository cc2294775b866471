using System.IO;
using Microsoft.Data.Sqlite;

namespace Tuppets.Server.Storage;

/// <summary>Opens the file of parks. A copy from its last sound start or end lies beside it and steps in when the file is damaged.</summary>
public static class ParksFile
{
    private const int Corrupt = 11;
    private const int NoDatabase = 26;

    private static readonly string[] Endings = ["-wal", "-shm", ""];

    /// <param name="tell">Hears what the player has to know.</param>
    /// <exception cref="StorageFault">Neither the file nor its copy can be used.</exception>
    public static Database Open(string file, Action<string> tell)
    {
        var copy = file + ".copy";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            // SQLite would begin a new file in place of one that is gone or cut down to nothing, and that would become the copy.
            var isLost = File.Exists(copy) && new FileInfo(file) is not { Exists: true, Length: > 0 };
            if (!isLost && OpenIfSound(file) is { } database)
            {
                KeepCopy(database, file);
                return database;
            }
            if (!File.Exists(copy))
                throw new StorageFault($"The saved game {file} is damaged, and there is no copy of it. Move it away to begin a new village.");
            var aside = SetAside(file);
            File.Copy(copy, file);
            database = OpenIfSound(file) ?? throw new StorageFault($"The saved game {file} is damaged, and so is its copy. Move both away to begin a new village.");
            var (fault, rest) = File.Exists(aside) ? ("damaged", $" The damaged file is kept as {aside}.") : ("gone", "");
            tell($"The saved game was {fault}. The village goes on from the copy made when the game was last started or closed.{rest}");
            return database;
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new StorageFault($"The saved game {file} can't be opened for writing. {failure.Message}", failure);
        }
    }

    /// <summary>Ends the use of the file. What was played since the start would be missing in the older copy.</summary>
    public static void Close(Database database, string file)
    {
        KeepCopy(database, file);
        database.Dispose();
    }

    private static Database? OpenIfSound(string file)
    {
        try
        {
            // A new one is made here, since what SQLite puts beside the file takes over its rights.
            File.Open(file, FileMode.OpenOrCreate).Dispose();
            foreach (var path in Endings.Select(ending => file + ending).Where(File.Exists))
                OwnerOnly.Keep(path);
            return new Database(file);
        }
        catch (Exception failure) when (failure is InvalidDataException or SqliteException { SqliteErrorCode: Corrupt or NoDatabase })
        {
            return null;
        }
    }

    private static void KeepCopy(Database database, string file)
    {
        var fresh = file + ".copy.new";
        try
        {
            File.Delete(fresh);
            database.Run("VACUUM INTO $1", fresh);
            OwnerOnly.Keep(fresh);
            File.Move(fresh, file + ".copy", true);
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            // With no room for a new copy the older one stays, and the game is played all the same.
        }
    }

    private static string SetAside(string file)
    {
        var aside = Enumerable.Range(1, int.MaxValue - 1).Select(number => $"{file}.damaged-{number}").First(name => !Endings.Any(ending => File.Exists(name + ending)));
        foreach (var ending in Endings.Where(ending => File.Exists(file + ending)))
            File.Move(file + ending, aside + ending);
        return aside;
    }
}
