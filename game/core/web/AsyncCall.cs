namespace Tuppets.Core;

/// <summary>
/// One method of the server, used for every request to it. Its handlers belong to the method, not to a request: each
/// outcome reaches all of them.
/// </summary>
public abstract class AsyncCall<T>(BaseService service, string url) : IAsyncCall
{
    // Takes the callbacks of the open requests off again.
    private Action? _forget;

    public event Action<T>? OnComplete;

    public event Action<WebError>? OnError;

    public BaseService Service { get; } = service;

    /// <summary>What follows the endpoint in the address.</summary>
    public string Url { get; } = url;

    public string ContentType { get; protected set; } = "application/x-www-form-urlencoded; charset=utf-8";

    public virtual void HandleError(string errorText) => FireError(new WebError { message = errorText });

    public virtual void HandleTimeout(string errorText) => FireTimeout(new WebError { message = errorText });

    public void HandleDropped() => _forget?.Invoke();

    /// <summary>Reads the reply; ends in <see cref="FireResult"/> or <see cref="FireError"/>.</summary>
    public abstract void HandleResult(WebMessage message, string resultText);

    public virtual void FireError(WebError error) => OnError?.Invoke(error);

    public virtual void FireTimeout(WebError error) => OnError?.Invoke(error);

    /// <summary>Fills in content type, address and body.</summary>
    public abstract void PrepareMessage(WebMessage message, object?[] parameters);

    public void FireResult(T result) => OnComplete?.Invoke(result);

    /// <summary>Sends a request with callbacks that hear of one outcome only: the next one of this method.</summary>
    public void Call(Action<T>? callback, Action<WebError>? errorCallback, params object?[] parameters)
    {
        OnComplete += Complete;
        OnError += Fail;
        _forget += Forget;
        var message = Service.RemoteServices.CreateMessage();
        PrepareMessage(message, parameters);
        Service.RemoteServices.QueueMessage(this, message);

        void Complete(T result) => RunOnce(() => callback?.Invoke(result));

        void Fail(WebError error) => RunOnce(() => errorCallback?.Invoke(error));

        void RunOnce(Action tell)
        {
            try
            {
                tell();
            }
            finally
            {
                Forget();
            }
        }

        void Forget()
        {
            OnComplete -= Complete;
            OnError -= Fail;
            _forget -= Forget;
        }
    }
}
