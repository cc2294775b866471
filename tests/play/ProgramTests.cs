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

    /// <summary>As ./play starts it, and as ./check has published it for those who have no SDK.</summary>
    public static TheoryData<string> Programs => Environment.GetEnvironmentVariable("TUPPETS_PUBLISHED") is { Length: > 0 } published ? ["", published] : [""];

    public void Dispose() => Directory.Delete(_folder, true);

    [Theory]
    [MemberData(nameof(Programs))]
    public async System.Threading.Tasks.Task It_draws_the_park_and_a_window_without_a_fault_or_a_stand_in(string published)
    {
        var file = System.IO.Path.Combine(_folder, "picture.png");
        string[] words = published.Length > 0 ? [published] : ["dotnet", typeof(Folders).Assembly.Location];
        words = [.. words, "--data", _folder, "--picture", file, "--window", "settings"];
        if (OperatingSystem.IsLinux())
            words = ["xvfb-run", "-a", "-s", "-screen 0 1280x720x24", .. words];
        using var program = Process.Start(new ProcessStartInfo(words[0], words[1..]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var (output, errors) = (program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        if (!program.WaitForExit(TimeSpan.FromMinutes(5)))
            program.Kill(entireProcessTree: true);

        var told = $"{await output}\n{await errors}";
        var complaints = told.Split('\n').Concat(await File.ReadAllLinesAsync(System.IO.Path.Combine(_folder, "game.log"))).Where(line => Complaint().IsMatch(line)).ToArray();
        Assert.True(complaints.Length == 0, string.Join('\n', complaints));
        Assert.True(program.HasExited && program.ExitCode == 0, told);

        var picture = Texture.FromFile(await File.ReadAllBytesAsync(file));
        Assert.True(Colours(picture.GetPixels(440, 210, 400, 300)) > 100, "The window is empty.");
        Assert.True(Colours(picture.GetPixels(0, 200, 60, 320)) > 100, "The park beside it is empty.");

        static int Colours(Color[] pixels) => pixels.Distinct().Count();
    }

    // A missing picture, model or template is an error line; the graphics library tells of shaders in its own words.
    [GeneratedRegex(@"^[\d:.]+ (Error|Exception|Assert|\[Call\]|\[Batch\])|Warning: .*(stands in|no atlas|failed to load|has no clip)|^(WARNING|ERROR): (SHADER|FBO|TEXTURE)")]
    private static partial Regex Complaint();
}
