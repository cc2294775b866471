namespace Tuppets.Core;

/// <summary>Gets the outcome of a request.</summary>
public interface IAsyncCall
{
    void HandleResult(WebMessage message, string resultText);

    void HandleError(string errorText);

    void HandleTimeout(string errorText);

    /// <summary>Its requests have ended with their session; no outcome will come.</summary>
    void HandleDropped();
}
