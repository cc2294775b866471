/*
 * Keeps ints, floats and strings in the engine's Preferences under the key plus a suffix, as
 * Base64 of text XORed with a secret. The typed setters turn their value into text for SetString,
 * and encoded entries come back through GetString, which runs the same Scramble again. Setup
 * therefore has to run with the same secret before writing and before reading. When no encoded
 * entry exists, the getters fall back to the value under the bare key.
 */
using System.Globalization;
using System.Text;
using Engine;

namespace Tuppets.App;

/// <summary>Preferences that nobody reads in passing. What has to stay secret belongs into the engine's protected store.</summary>
public static class PlayerPrefsEncrypted
{
    private const string Suffix = "_encoded";

    /// <summary>
    /// Each thread has its own copy, so Setup counts only for the thread that calls it. While it is
    /// null or empty, Scramble returns the text unchanged.
    /// </summary>
    [ThreadStatic]
    private static string? _secret;

    private static Preferences Plain => World.Current.System<Preferences>();

    /// <summary>Values are read with the secret with which they were written.</summary>
    public static void Setup(string newSecret) => _secret = newSecret;

    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetString(string key, string value)
    {
        // A value left under the bare key would otherwise stay readable beside the encoded one.
        Plain.Delete(key);
        Plain.Set(key + Suffix, Convert.ToBase64String(Encoding.UTF8.GetBytes(Scramble(value))));
    }

    public static int GetInt(string key, int defaultValue = 0)
    {
        if (!Plain.Has(key + Suffix))
            return Plain.GetInt(key, defaultValue);
        // Text that isn't a whole number, such as "1.5", gives the default instead of an
        // exception.
        return int.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;
    }

    public static float GetFloat(string key, float defaultValue = 0)
    {
        if (!Plain.Has(key + Suffix))
            return Plain.GetFloat(key, defaultValue);
        return float.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;
    }

    public static string GetString(string key)
        => Plain.Has(key + Suffix) ? Scramble(Encoding.UTF8.GetString(Convert.FromBase64String(Plain.GetText(key + Suffix)))) : Plain.GetText(key);

    public static bool HasKey(string key) => Plain.Has(key + Suffix) || Plain.Has(key);

    public static void DeleteKey(string key)
    {
        // Both places have to go: with the encoded entry alone removed, the getters would fall
        // back to the bare one.
        Plain.Delete(key + Suffix);
        Plain.Delete(key);
    }

    public static void DeleteAll() => Plain.DeleteAll();

    public static void Save() => Plain.Save();

    // Undoes itself.
    private static string Scramble(string text)
        => string.IsNullOrEmpty(_secret) ? text : string.Create(text.Length, text, (letters, source) =>
        {
            // The secret repeats along the text: with three letters in it, the fourth letter of
            // the text meets the first of the secret again.
            for (var i = 0; i < letters.Length; i++)
                letters[i] = (char)(source[i] ^ _secret[i % _secret.Length]);
        });
}
