using System.Text;

namespace Tuppets.Core;

public static class ExceptionExtensions
{
    private static readonly char[] _lineEnds = ['\n', '\r'];

    /// <summary>The error and its inner errors with their stack traces, each a tab deeper than the one around it.</summary>
    public static string GetFormatted(this Exception error)
    {
        var text = new StringBuilder();
        var depth = 0;
        for (Exception? current = error; current != null; current = current.InnerException, depth++)
        {
            text.Append('\t', depth).Append(current.Message).Append('\n');
            var trace = current.StackTrace ?? "";
            foreach (var line in trace.Split(_lineEnds, StringSplitOptions.RemoveEmptyEntries))
                text.Append('\t', depth).Append(line).Append('\n');
        }
        return text.ToString();
    }
}
