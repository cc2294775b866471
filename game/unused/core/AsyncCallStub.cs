namespace Tuppets.Core;

#pragma warning disable CS9113 // It is made like a real call, but never sends anything.
/// <summary>The two events of a call without any transfer.</summary>
public class AsyncCallStub<T>(string method, string url)
#pragma warning restore CS9113
{
    public event Action<T>? onComplete;

    public event Action<WebError>? onError;

    public void FireResult(T result) => onComplete?.Invoke(result);

    public void FireError(WebError error) => onError?.Invoke(error);
}
