/*
 * Keeps the text of one request and its answer along with five moments, and works out spans and
 * coloured texts from them on each read. The moments must come from the same clock, and the spans
 * make sense only once all of them are set.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.Developer;

/// <summary>One request with its moments, in milliseconds.</summary>
public class DebugPanelDataset(int id, string request, long initTime)
{
    private const string Rule = "\n\n\n-----------------------------------------\n\n";

    public int Id { get; } = id;

    public string Request { get; } = request;

    public string Response { get; set; } = "";

    public long Senttime { get; set; }

    public long ResposeTime { get; set; }

    public long ParseStartTime { get; set; }

    public long ParseEndTime { get; set; }

    public long WaitTimeSpan => Senttime - initTime;

    public long SendTimeSpan => ResposeTime - Senttime;

    public long ParseTimeSpan => ParseEndTime - ParseStartTime;

    public long ProcessTime => ParseEndTime - Senttime;

    /// <summary>
    /// With creation at 100, sending at 120, the answer at 320 and parsing from 330 to 350, the
    /// three spans are 20, 200 and 20, the process time 230 and the total 250. The 10 ms between
    /// answer and parsing count in the total but in no span.
    /// </summary>
    public long TotalRequestTime => ParseEndTime - initTime;

    public string Times => Coloured(ProcessTime, $"{WaitTimeSpan}/{SendTimeSpan}/{ParseTimeSpan} ms");

    public string Details =>
        $"RequestId: {Id}\nExecutionTime: {Coloured(TotalRequestTime, $"{WaitTimeSpan} / {SendTimeSpan} / {ParseTimeSpan} ms")}{Rule}Request: \n\n{Request}{Rule}Response: \n\n{Indented()}\n\n";

    /// <summary>Green what is quick, red what is slow.</summary>
    public static string Coloured(float milliseconds, string text) => $"<color={(milliseconds > 1000 ? "red" : milliseconds > 250 ? "yellow" : "green")}>{text}</color>";

    private string Indented()
    {
        try
        {
            return JToken.Parse(Response).ToString(Formatting.Indented);
        }
        catch (JsonException failure)
        {
            // An answer that isn't JSON, such as an empty one, is shown as it came, below the
            // parser's message.
            return failure.Message + "\n\n" + Response;
        }
    }
}
