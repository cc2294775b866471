/*
 * Checks with a blocking HEAD request whether an address answers with status 200. Malformed
 * addresses, failed connections and timeouts all come back as false instead of an exception.
 */
using System.Net;
using System.Net.Http;
using System.Threading.Tasks;

namespace Tuppets.App;

public static class NetworkHelper
{
    /// <summary>Asks the address for its headers and blocks until it answers, 15 seconds at most.</summary>
    public static bool IsUrlReachable(string url)
    {
        // A relative address passes this test, but the client has no base address, so Send throws
        // InvalidOperationException, which also ends as false.
        if (!Uri.IsWellFormedUriString(url, UriKind.RelativeOrAbsolute))
            return false;
        try
        {
            using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(15) };
            using var request = new HttpRequestMessage(HttpMethod.Head, url);
            using var response = client.Send(request);
            return response.StatusCode == HttpStatusCode.OK;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or InvalidOperationException or NotSupportedException)
        {
            return false;
        }
    }
}
