namespace Tuppets.Core;

/// <summary>What a backend call reports to its owner when it failed.</summary>
public class WebError
{
    public string? message;
    public int code;
    public object?[]? data;
}
