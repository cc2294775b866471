namespace Tuppets.Core;

/// <summary>Reads enumeration values from content and server data. What it doesn't know becomes the value 0.</summary>
public static class EnumConverter<TEnum>
    where TEnum : struct, Enum
{
    public static TEnum Convert(string? aString, bool ignoreCase = true)
    {
        if (!Enum.TryParse(aString, ignoreCase, out TEnum value))
        {
            Logger.Log("[Error:r]" + aString + " is not a member of the " + typeof(TEnum).FullName + " enumeration.");
            return default;
        }
        if (Enum.IsDefined(value) || value.ToString().Contains(','))
            return value;
        Logger.Log("[Error:r]" + aString + " is not an underlying value of the" + typeof(TEnum).FullName + "enumeration.");
        return default;
    }
}
