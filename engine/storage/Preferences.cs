using System.Globalization;
using System.IO;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Engine;

/// <summary>Small values that outlive the program. Texts come back with exactly the code units they were stored with.</summary>
public sealed class Preferences : WorldSystem
{
    private Dictionary<string, string> _values = [];
    private bool _isChanged;
    private bool _isKept;

    private string File => Path.Combine(World.Settings.DataFolder, "preferences.json");

    public override void Begin()
    {
        if (World.Settings.DataFolder.Length == 0)
            return;
        _isKept = SafeFile.TryRead(File, out var bytes);
        if (bytes.Length == 0)
            return;
        try
        {
            _values = JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? [];
        }
        catch (JsonException fault)
        {
            _isKept = SafeFile.SetAside(File, fault.Message);
        }
    }

    public bool Has(string key) => _values.ContainsKey(key);

    // A value that makes no sense counts as none: players may have edited the file.
    public int GetInt(string key, int fallback = 0) => int.TryParse(Find(key, "i:"), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public float GetFloat(string key, float fallback = 0) => float.TryParse(Find(key, "f:"), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    // Kept as base64 of the code units: masked texts hold halves of characters that no encoding takes.
    public string GetText(string key, string fallback = "")
    {
        var text = Find(key, "t:");
        var units = new byte[text?.Length ?? 0];
        return text != null && Convert.TryFromBase64String(text, units, out var length) ? new string(MemoryMarshal.Cast<byte, char>(units.AsSpan(0, length))) : fallback;
    }

    public void Set(string key, int value) => Put(key, "i:" + value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Put(key, "f:" + value.ToString("R", CultureInfo.InvariantCulture));

    public void Set(string key, string value) => Put(key, "t:" + Convert.ToBase64String(MemoryMarshal.AsBytes(value.AsSpan())));

    public void Delete(string key) => _isChanged |= _values.Remove(key);

    public void DeleteAll()
    {
        _values.Clear();
        _isChanged = true;
    }

    /// <summary>Writes at once; without it changes are written at the end of the frame.</summary>
    public void Save()
    {
        if (!_isChanged || !_isKept)
            return;
        _isChanged = false;
        SafeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(_values), isPrivate: true);
    }

    public override void Finish() => Save();

    public override void Dispose()
    {
        Save();
        base.Dispose();
    }

    private string? Find(string key, string kind) => _values.GetValueOrDefault(key) is { } text && text.StartsWith(kind, StringComparison.Ordinal) ? text[kind.Length..] : null;

    private void Put(string key, string value)
    {
        if (_values.TryGetValue(key, out var old) && old == value)
            return;
        _values[key] = value;
        _isChanged = true;
    }
}
