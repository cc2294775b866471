/*
 * Error part of a JsonRpcResponse, with the same three fields as WebError.
 */
namespace Tuppets.Core;

public class JsonRpcError
{
    public int code;
    public string? message;
    public object?[]? data;
}
