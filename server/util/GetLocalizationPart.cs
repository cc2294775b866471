/*
 * Hands out the texts of a language in slices, each with a checksum.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Util;

public sealed class GetLocalizationPart : Method
{
    public JObject Answer(int size, int offset, string? checksum, string language)
    {
        var (texts, current) = Tables.Texts.Part(language, offset, size);
        var reply = new JObject { ["checksum_matches"] = checksum == current, ["checksum"] = current };
        // On a match loca is left out, so the caller has to use the texts it already holds.
        if (checksum != current)
            reply["loca"] = texts;
        return reply;
    }
}
