using System.Diagnostics;
using System.Text;

namespace Tuppets.Tools;

/// <summary>A part of the game in a process of its own, which can be killed and started again.</summary>
public sealed class Victim(Action<string> hear, params string[] words) : IDisposable
{
    private readonly StringBuilder _errors = new();
    private Process? _process;

    public bool IsRunning => _process is { HasExited: false };

    /// <summary>What it complained about since its last start.</summary>
    public string Errors
    {
        get
        {
            lock (_errors)
                return _errors.ToString();
        }
    }

    public void Start()
    {
        if (IsRunning)
            return;
        lock (_errors)
            _errors.Clear();
        var start = new ProcessStartInfo("dotnet") { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        // A killed process would leave its debugging sockets behind.
        start.Environment["DOTNET_EnableDiagnostics"] = "0";
        foreach (var word in (string[])[typeof(Victim).Assembly.Location, "kills", .. words])
            start.ArgumentList.Add(word);
        _process = Process.Start(start)!;
        _process.OutputDataReceived += (_, line) => hear(line.Data ?? "");
        _process.ErrorDataReceived += (_, line) =>
        {
            lock (_errors)
                _errors.AppendLine(line.Data);
        };
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
    }

    /// <summary>Ends it without a warning. All that it has said until then is heard.</summary>
    public void Kill()
    {
        if (_process is null)
            return;
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
        _process = null;
    }

    public void Dispose() => Kill();
}
