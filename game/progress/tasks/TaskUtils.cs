using System.Globalization;
using Tuppets.App;

namespace Tuppets.Progress;

public static class TaskUtils
{
    /// <summary>The parameter that holds the target of most types.</summary>
    public const string Amount = "amount";

    public static float GetNumber(Dictionary<string, string> taskParams, string name = Amount) => float.Parse(taskParams[name], CultureInfo.InvariantCulture);

    /// <summary>The number behind the last colon.</summary>
    public static float GetTarget(string task) => float.Parse(task.AsSpan(task.LastIndexOf(':') + 1), CultureInfo.InvariantCulture);

    public static string GetTaskText(string taskName, string task) =>
        Loca.Get("task_" + taskName, "amount", GetTarget(task).ToString(CultureInfo.InvariantCulture));
}
