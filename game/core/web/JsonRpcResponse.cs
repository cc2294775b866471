namespace Tuppets.Core;

/// <summary>The envelope of every reply.</summary>
public class JsonRpcResponse<T>
{
    public JsonRpcError? error;
    public T? result;
    public string? id;
    public string? jsonrpc;
}
