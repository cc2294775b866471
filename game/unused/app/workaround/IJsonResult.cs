/*
 * Lets a decoded JSON document be taken as an object or an array, with null for the kind it is
 * not.
 */
namespace JsonWorkaround;

public interface IJsonResult
{
    JsonObject? ToObject();

    JsonArray? ToArray();
}
