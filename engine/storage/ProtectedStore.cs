using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Secrets of the player: encrypted with a key of this installation, in files that only the user can read.</summary>
public sealed class ProtectedStore : WorldSystem
{
    private const int NonceSize = 12;
    private const int TagSize = 16;

    private Dictionary<string, string> _values = [];
    private byte[] _key = [];

    private string Folder => World.Settings.DataFolder;

    private string StoreFile => Path.Combine(Folder, "secrets");

    public override void Begin()
    {
        if (Folder.Length == 0)
            return;
        var keyFile = Path.Combine(Folder, "secrets.key");
        if (File.Exists(keyFile))
            _key = File.ReadAllBytes(keyFile);
        if (_key.Length != 32)
        {
            _key = RandomNumberGenerator.GetBytes(32);
            SafeFile.Write(keyFile, _key, isPrivate: true);
        }
        if (File.Exists(StoreFile))
            Read();
    }

    public bool Has(string key) => _values.ContainsKey(key);

    public string? Get(string key) => _values.GetValueOrDefault(key);

    public void Set(string key, string value)
    {
        if (_values.GetValueOrDefault(key) == value)
            return;
        _values[key] = value;
        Write();
    }

    public void Delete(string key)
    {
        if (_values.Remove(key))
            Write();
    }

    private void Read()
    {
        try
        {
            var file = File.ReadAllBytes(StoreFile);
            var plain = new byte[file.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(_key, TagSize);
            cipher.Decrypt(file.AsSpan(0, NonceSize), file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize), plain);
            _values = JsonSerializer.Deserialize<Dictionary<string, string>>(plain) ?? [];
        }
        catch (Exception fault) when (fault is CryptographicException or JsonException or OverflowException or ArgumentException)
        {
            World.Log.Warn($"The stored secrets can't be read and are left behind: {fault.Message}");
            File.Move(StoreFile, StoreFile + ".damaged", true);
        }
    }

    private void Write()
    {
        if (Folder.Length == 0)
            return;
        var plain = Encoding.UTF8.GetBytes(JsonSerializer.Serialize(_values));
        var file = new byte[NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(file.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(_key, TagSize);
        cipher.Encrypt(file.AsSpan(0, NonceSize), plain, file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize));
        SafeFile.Write(StoreFile, file, isPrivate: true);
    }
}
