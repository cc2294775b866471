/*
 * Checks the text that Logger writes, read back through a RecordedLog, and the layout that
 * GetFormatted gives an exception with an inner one.
 */
namespace Tuppets.Core.Tests;

public class LoggerTests
{
    [Fact]
    public void Errors_of_the_server_are_logged_with_their_data()
    {
        using var log = new RecordedLog();
        Logger.Log(new WebError { message = "no bread" });
        Logger.Log(new WebError { message = "no bread", data = ["oven", 3] });
        Assert.Equal([("no bread\n", LogLevel.Error), ("no bread\noven\n3\n", LogLevel.Error)], log.Entries);
    }

    [Fact]
    public void Timings_tell_what_was_timed()
    {
        using var log = new RecordedLog();
        Logger.ResetTime();
        Logger.TimeLog("Baking");
        Assert.Matches(@"^\[time:m\]Baking took \d+ms ; \d+ Ticks$", Assert.Single(log.Texts));
    }

    [Fact]
    public void Inner_errors_are_indented()
    {
        Exception caught;
        try
        {
            throw new InvalidOperationException("outer", new ArgumentException("inner"));
        }
        catch (InvalidOperationException error)
        {
            caught = error;
        }
        var lines = caught.GetFormatted().Split('\n');
        Assert.Equal("outer", lines[0]);
        Assert.Contains(nameof(Inner_errors_are_indented), lines[1]);
        // The inner exception was created but never thrown, so it has no stack frames and fills
        // one line. The text ends with a line break, which Split turns into the empty last
        // element.
        Assert.Equal(["\tinner", ""], lines[2..]);
    }
}
