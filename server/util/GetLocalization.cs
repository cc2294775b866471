using Tuppets.Server.Calls;

namespace Tuppets.Server.Util;

public sealed class GetLocalization : Method
{
    // The game asks for a missing key at every look-up, so it also gets an answer for one that nobody knows.
    public object Answer(string key, string language) => new { hash = key, value = Tables.Texts.Find(language, key) ?? key };
}
