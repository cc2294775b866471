namespace Engine;

public enum LogKind
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}

/// <summary>The engine's log. Listeners hear every line on the main thread and may log themselves.</summary>
public sealed class Log
{
    /// <summary>Text, stack trace and kind of each line.</summary>
    public event Action<string, string, LogKind>? Written;

    public void Write(string text) => Tell(text, "", LogKind.Log);

    public void Warn(string text) => Tell(text, "", LogKind.Warning);

    public void Error(string text) => Tell(text, "", LogKind.Error);

    public void Exception(Exception fault) =>
        Tell($"{fault.GetType().Name}: {fault.Message}", fault.StackTrace ?? "", LogKind.Exception);

    private void Tell(string text, string stack, LogKind kind)
    {
        foreach (var listener in Written?.GetInvocationList() ?? [])
        {
            try
            {
                ((Action<string, string, LogKind>)listener)(text, stack, kind);
            }
            catch (Exception)
            {
                // A listener that fails must not take the others' lines with it.
            }
        }
    }
}
