/*
 * Turns the words of the command line into settings that only Read can change. Read walks the
 * words once, left to right; an option that needs a value takes the next word through the local
 * Next, and a repeated option keeps its last value. Bad input ends in a FormatException or
 * OverflowException, which Program.Main answers with the message, the help and exit code 2, so a
 * half-filled object never gets out.
 */
using System.Globalization;
using System.IO;

namespace Tuppets.Desktop;

/// <summary>What the command line says, with defaults for all that it leaves out.</summary>
public sealed class Options
{
    public const string Help = """
        --size WIDTHxHEIGHT   size of the window; without it 1280x720, or what suits the display
        --full                fills the screen, until the settings say otherwise
        --endpoint URL        plays on that server instead of the one on this machine
        --data FOLDER         where parks and settings are kept
        --practice-store      a store that takes no money, with sample offers and news
        --picture FILE        plays up to the loaded park, saves what the window shows and ends
        --window BUTTON       with --picture: first opens the window behind that button, such as settings
        --verbose             leaves the long lines of the log whole, such as what the server answers
        """;

    public int Width { get; private set; } = 1280;

    public int Height { get; private set; } = 720;

    /// <summary>That size and no other, however the last window was left.</summary>
    public bool HasSize { get; private set; }

    public bool IsFullScreen { get; private set; }

    public bool HasPracticeStore { get; private set; }

    public bool IsVerbose { get; private set; }

    /// <summary>
    /// Empty means that Program starts a server of its own; anything else has passed the check in
    /// Read, so later code may build a Uri from it.
    /// </summary>
    public string Endpoint { get; private set; } = "";

    /// <summary>
    /// DoNotVerify gives the path even where the folder doesn't exist yet; Program creates it when
    /// it claims the folder.
    /// </summary>
    public string DataFolder { get; private set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Tuppets");

    public string Picture { get; private set; } = "";

    /// <summary>
    /// Has an effect only along with Picture, since the visitor that taps this button is asked only
    /// while a picture is due.
    /// </summary>
    public string WindowButton { get; private set; } = "";

    public static Options Read(IReadOnlyList<string> words)
    {
        var options = new Options();
        for (var i = 0; i < words.Count; i++)
        {
            // Moves i on to the value, so the loop doesn't take it for an option. With "--data" as
            // the last word, i reaches Count and words[i - 1] names the option in the message.
            string Next() => ++i < words.Count ? words[i] : throw new FormatException($"{words[i - 1]} needs a value.");
            switch (words[i])
            {
                // "800x600" splits into two parts and matches. "800" doesn't and falls to the
                // default case; i has moved by then, so the message quotes "800" and not "--size".
                case "--size" when Next().Split('x') is [var width, var height]:
                    options.Width = int.Parse(width, CultureInfo.InvariantCulture);
                    options.Height = int.Parse(height, CultureInfo.InvariantCulture);
                    options.HasSize = true;
                    if (options.Width < 1 || options.Height < 1)
                        throw new FormatException($"A window can't be {width} by {height}.");
                    break;
                case "--full":
                    options.IsFullScreen = true;
                    break;
                case "--practice-store":
                    options.HasPracticeStore = true;
                    break;
                case "--verbose":
                    options.IsVerbose = true;
                    break;
                case "--endpoint":
                    options.Endpoint = Next();
                    // Relative addresses and other schemes end here, before anything tries to
                    // connect.
                    if (!Uri.TryCreate(options.Endpoint, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
                        throw new FormatException($"\"{options.Endpoint}\" is no address of a server.");
                    break;
                case "--data":
                    options.DataFolder = Path.GetFullPath(Next());
                    break;
                case "--window":
                    options.WindowButton = Next();
                    break;
                case "--picture":
                    options.Picture = Path.GetFullPath(Next());
                    break;
                // "--help" lands here too when it comes with other words, as Main handles it only
                // when it stands alone.
                default:
                    throw new FormatException($"\"{words[i]}\" is not understood.");
            }
        }
        return options;
    }
}
