/*
 * Logs in to the portal or registers an account there by posting a form, and reports the outcome
 * through events. SetConnectionData has to come first, since both Login and Register read the key
 * from it. They only start a coroutine and return nothing, so subscribe to the events before
 * calling them. Exchange waits for the reply and decides between an account, an error code of the
 * portal and FailedUnknown.
 */
using System.Collections;
using Engine;
using Newtonsoft.Json;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>One exchange with the portal. It ends in exactly one of its two events.</summary>
public class PortalConnectionHandler
{
    private const float Timeout = 30;

    /// <summary>
    /// Null until SetConnectionData; Login and Register would fail on it with a
    /// NullReferenceException.
    /// </summary>
    private PortalConnectionData? _data;

    public event Action<PortalLoginResponse>? OnLoginComplete;

    public event Action<PortalErrorCode>? OnError;

    public void SetConnectionData(PortalConnectionData data) => _data = data;

    public void Login(string username, string password)
    {
        World.Current.Log.Write("portal communication starts: " + username);
        Start(new Dictionary<string, string> { ["action"] = "login", ["username"] = username, ["password"] = password, ["key"] = _data!.AppKey });
    }

    public void Register(string username, string password, string email)
    {
        World.Current.Log.Write("portal register starts: " + username);
        Start(new Dictionary<string, string>
        {
            ["action"] = "register",
            ["username"] = username,
            ["password"] = password,
            ["email"] = email,
            ["key"] = _data!.AppKey,
        });
    }

    private void Start(Dictionary<string, string> fields) => ServiceLocator.Get<ICoroutineStarter>().StartCoroutine(Exchange(fields));

    private IEnumerator Exchange(Dictionary<string, string> fields)
    {
        var request = World.Current.System<Web>().PostForm(_data!.BaseEndpoint, fields, Timeout);
        yield return request;
        // After a failed request the body isn't read, so the code is FailedUnknown whatever the
        // portal wrote.
        if (request.IsNetworkError || request.IsHttpError)
        {
            World.Current.Log.Write(request.Error);
            OnError?.Invoke(PortalErrorCode.FailedUnknown);
        }
        else if (Read<PortalLoginResponse>(request.Text) is { AccessToken.Length: > 0, Secret.Length: > 0 } account)
        {
            OnLoginComplete?.Invoke(account);
        }
        else
        {
            // The same text is now read as an error. A code of 102 arrives as
            // LoginInvalidCredentials; a missing code stays 0, which is no member of the enum, and
            // becomes FailedUnknown.
            OnError?.Invoke(Read<PortalLoginError>(request.Text) is { ErrorCode: not 0 } error ? error.ErrorCode : PortalErrorCode.FailedUnknown);
        }
    }

    private static T? Read<T>(string text)
        where T : class
    {
        try
        {
            return RemoteServices.Converter.DeserializeObject<T>(text);
        }
        catch (JsonException)
        {
            // Text that isn't JSON, such as an HTML page, counts as no answer, so Exchange still
            // raises OnError.
            return null;
        }
    }
}
