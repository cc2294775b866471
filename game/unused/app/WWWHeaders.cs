/*
 * Adds fields to a dictionary of HTTP headers. The Add methods change the dictionary they are
 * given and return that same one, so calls can be chained.
 */
using System.Text;

namespace Tuppets.App;

public static class WWWHeaders
{
    /// <summary>
    /// User "a" with password "b" gives "Basic YTpi". Characters outside ASCII are encoded as
    /// question marks, and a colon in the user name would move the point where the receiver splits
    /// the two.
    /// </summary>
    public static string CreateAuthorization(string aUserName, string aPassword)
        => "Basic " + Convert.ToBase64String(Encoding.ASCII.GetBytes(aUserName + ":" + aPassword));

    public static Dictionary<string, string> AddAuthorizationHeader(this Dictionary<string, string> aHeaders, string aUserName, string aPassword)
        => aHeaders.AddHeaderField("Authorization", CreateAuthorization(aUserName, aPassword));

    public static Dictionary<string, string> AddCookieHeader(this Dictionary<string, string> aHeaders, string aCookie) => aHeaders.AddHeaderField("Cookie", aCookie);

    /// <summary>A field that is there already is an error.</summary>
    public static Dictionary<string, string> AddHeaderField(this Dictionary<string, string> aHeaders, string aFieldName, string aValue)
    {
        aHeaders.Add(aFieldName, aValue);
        return aHeaders;
    }
}
