/*
 * Starts the program as a process of its own and judges it by its exit code, its output, its log
 * and the pictures it writes. The tests go through the two Run methods: the first puts the command
 * together, with a virtual screen on Linux, and the second starts it and collects what it says.
 * Three tests choose their own screen, or none, and so pass by the first Run. All share _folder,
 * which serves as the data folder and holds pictures and copies.
 */
using System.Diagnostics;
using System.IO;
using System.Text.RegularExpressions;
using Engine;
using Tuppets.Desktop;

namespace Tuppets.Tests.Play;

/// <summary>The program that players start, with a real window and a real graphics driver. On Linux its screen is a virtual one.</summary>
public sealed partial class ProgramTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("program").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public System.Threading.Tasks.Task It_draws_the_park_and_a_window_without_a_fault_or_a_stand_in() => LookAt("");

    [PublishedFact]
    public System.Threading.Tasks.Task So_it_does_for_those_who_have_no_SDK() => LookAt(PublishedFactAttribute.Program);

    /// <summary>
    /// An empty string runs the built assembly with dotnet; otherwise it is the path of the
    /// published program.
    /// </summary>
    private async System.Threading.Tasks.Task LookAt(string published)
    {
        var file = System.IO.Path.Combine(_folder, "picture.png");
        // Full screen has been switched off before; asked for, it comes all the same.
        await File.WriteAllTextAsync(System.IO.Path.Combine(_folder, "preferences.json"), """{"fullscreen_enabled":"i:0"}""");
        var (code, told) = await Run(published, "--picture", file, "--window", "settings", "--size", "900x600", "--full");

        // Checked before the exit code, so that a failure shows the lines that explain it and not
        // just the whole output.
        var complaints = told.Split('\n').Concat(await File.ReadAllLinesAsync(System.IO.Path.Combine(_folder, "game.log"))).Where(line => Complaint().IsMatch(line)).ToArray();
        Assert.True(complaints.Length == 0, string.Join('\n', complaints));
        Assert.True(code == 0, told);

        var picture = Texture.FromFile(await File.ReadAllBytesAsync(file));
        // This is the size of the virtual screen and not the 900x600 that was asked for, so --full
        // wins over --size.
        Assert.Equal((1280, 720), (picture.Width, picture.Height));
        // The rectangle lies around the middle of the picture, at 640,360, where the window is. A
        // plain surface has few colours; a drawn one has well over a hundred.
        Assert.True(Colours(picture.GetPixels(440, 210, 400, 300)) > 100, "The window is empty.");
        Assert.True(Colours(picture.GetPixels(0, 200, 60, 320)) > 100, "The park beside it is empty.");

        static int Colours(Color[] pixels) => pixels.Distinct().Count();
    }

    [Theory]
    [InlineData("", UnixFileMode.OtherRead)]
    [InlineData("new", UnixFileMode.None)]
    public async System.Threading.Tasks.Task Only_what_it_has_made_itself_is_closed_to_others(string place, UnixFileMode others)
    {
        if (!OperatingSystem.IsLinux())
            return;
        // Read and enter for everybody, write only for the owner (755). With an empty place the
        // program gets this existing folder and must leave its mode alone; "new" doesn't exist
        // yet, so the program makes it and closes it to others.
        File.SetUnixFileMode(_folder, (UnixFileMode)0b111_101_101);
        var folder = System.IO.Path.Combine(_folder, place);
        // Ends where the window would open.
        await Run(new ProcessStartInfo("env", ["-u", "WAYLAND_DISPLAY", "DISPLAY=:none", "dotnet", typeof(Folders).Assembly.Location, "--data", folder]));
        Assert.Equal(others, new DirectoryInfo(folder).UnixFileMode & UnixFileMode.OtherRead);
        // The server may not have come to its own file yet.
        Assert.Equal(UnixFileMode.None, File.GetUnixFileMode(System.IO.Path.Combine(folder, "game.log")) & UnixFileMode.OtherRead);
    }

    [Fact]
    public async System.Threading.Tasks.Task A_second_one_says_in_a_window_that_the_first_is_running()
    {
        var file = System.IO.Path.Combine(_folder, "notice.png");
        // Holding this file without sharing is what a running program does, so the one started
        // next finds it taken. It has to stay open until that one has ended.
        using var first = File.Open(System.IO.Path.Combine(_folder, "in-use"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        var (code, told) = await Run("", "--picture", file);
        Assert.True(code == 1 && told.Contains("running already"), told);
        Assert.True(File.Exists(file));
    }

    /// <summary>Press and release come within one frame, of which the graphics library says nothing by itself.</summary>
    [LinuxFact]
    public async System.Threading.Tasks.Task A_click_as_brief_as_a_tap_on_a_touchpad_counts()
    {
        // With -displayfd 1 the server picks a free display number and writes it to its output
        // once it is ready. Reading that line therefore also waits for the start.
        using var screen = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "1280x720x24", "-noreset"]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        try
        {
            var display = ":" + await screen.StandardOutput.ReadLineAsync();
            using var program = new WatchedProgram(_folder, display);
            Assert.NotNull(program.Await(Desktop.Program.StartButton));
            using var desktop = new XDesktop(display);
            // The window leaves a tenth of so small a screen free, and is 1152x648.
            desktop.PointAt(576, 500);
            desktop.Click();
            Assert.NotNull(program.Await("Hide LoadingScreen"));
        }
        finally
        {
            // Disposing a Process doesn't end it. The desktop and the program are disposed at the
            // end of the try block, so they go before their screen does.
            screen.Kill();
        }
    }

    [PublishedFact]
    public async System.Threading.Tasks.Task A_copy_that_lacks_something_says_what()
    {
        var published = PublishedFactAttribute.Program;
        var place = Directory.CreateDirectory(System.IO.Path.Combine(_folder, "copy")).FullName;
        var copy = System.IO.Path.Combine(place, System.IO.Path.GetFileName(published));
        // Only the program file is copied, so the resources beside it are the first thing it
        // misses.
        File.Copy(published, copy);
        var (code, told) = await Run(copy);
        Assert.True(code == 1 && told.Contains("\"resources\" is missing"), told);

        // Now everything is there except what has sqlite in its name. The program gets past its
        // resources, and it is the server that can't start.
        foreach (var other in new DirectoryInfo(System.IO.Path.GetDirectoryName(published)!).EnumerateFileSystemInfos().Where(other => other.FullName != published && !other.Name.Contains("sqlite")))
            File.CreateSymbolicLink(System.IO.Path.Combine(place, other.Name), other.FullName);
        var notice = System.IO.Path.Combine(_folder, "notice.png");
        (code, told) = await Run(copy, "--picture", notice);
        Assert.True(code == 1 && told.Contains("server can't start") && told.Contains("e_sqlite3") && File.Exists(notice), told);
    }

    [LinuxFact]
    public async System.Threading.Tasks.Task Without_a_screen_it_says_so()
    {
        // Neither kind of screen can be found: the Wayland variable is removed, and DISPLAY names
        // none.
        var (code, told) = await Run(new ProcessStartInfo("env", ["-u", "WAYLAND_DISPLAY", "DISPLAY=:none", "dotnet", typeof(Folders).Assembly.Location, "--data", _folder]));
        Assert.True(code == 1 && told.Contains("No window can be opened"), told);
    }

    /// <summary>
    /// The data folder is handed over in every run, so the player's own data is not touched. With
    /// -a, xvfb-run looks for a free display number, which lets runs go side by side.
    /// </summary>
    private System.Threading.Tasks.Task<(int Code, string Told)> Run(string published, params string[] options)
    {
        string[] words = published.Length > 0 ? [published] : ["dotnet", typeof(Folders).Assembly.Location];
        // With a file of ours it has no folder to remove, which doesn't always work and would count as the program's own failure.
        if (OperatingSystem.IsLinux())
            words = ["xvfb-run", "-a", "-f", System.IO.Path.Combine(_folder, "screen"), "-s", "-screen 0 1280x720x24", .. words];
        return Run(new ProcessStartInfo(words[0], [.. words[1..], "--data", _folder, .. options]));
    }

    private static async System.Threading.Tasks.Task<(int Code, string Told)> Run(ProcessStartInfo start)
    {
        (start.RedirectStandardOutput, start.RedirectStandardError) = (true, true);
        using var program = Process.Start(start)!;
        // Both streams are read while the program runs. If one were left until the end, its pipe
        // could fill up and the program would wait for ever.
        var (output, errors) = (program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        // The whole tree must go, because the process started here may only be a wrapper around
        // the program. Once all of it has ended, the two reads end too.
        if (!program.WaitForExit(TimeSpan.FromMinutes(5)))
            program.Kill(entireProcessTree: true);
        var told = $"{await output}\n{await errors}";
        // Kill returns before the process is gone, and ExitCode throws as long as it is running.
        await program.WaitForExitAsync();
        return (program.ExitCode, told);
    }

    // A missing picture, model or template is an error line; the graphics library tells of shaders in its own words.
    [GeneratedRegex(@"^[\d:.]+ (Error|Exception|Assert|\[Call\]|\[Batch\])|Warning: .*(stands in|no atlas|failed to load|has no clip)|^(WARNING|ERROR): (SHADER|FBO|TEXTURE)")]
    private static partial Regex Complaint();
}
