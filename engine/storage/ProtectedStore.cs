/*
 * Keeps a map of texts in memory and mirrors it in one file encrypted with AES-GCM. Begin has to
 * run first: it loads or makes the key, decrypts the map through Read and settles _isKept. A
 * change by Set or Delete then encrypts the whole map again in Write. While _isKept is false the
 * map still works, but it ends with the program.
 */
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Secrets of the player: encrypted with a key of this installation, in files that only the user can read.</summary>
public sealed class ProtectedStore : WorldSystem
{
    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;

    private Dictionary<string, string> _values = [];
    private byte[] _key = [];
    private bool _isKept;

    private string Folder => World.Settings.DataFolder;

    private string StoreFile => Path.Combine(Folder, "secrets");

    public override void Begin()
    {
        if (Folder.Length == 0)
            return;
        var keyFile = Path.Combine(Folder, "secrets.key");
        if (!SafeFile.TryRead(keyFile, out _key) || !SafeFile.TryRead(StoreFile, out var secrets))
            return;
        _isKept = true;
        if (_key.Length != KeySize)
        {
            _isKept = _key.Length == 0 || SafeFile.SetAside(keyFile, "no key is that long");
            _key = RandomNumberGenerator.GetBytes(KeySize);
            // A key that isn't on the disk would make later secrets unreadable after a restart, so
            // a failed write turns keeping off. Secrets encrypted with another key fail in Read
            // and are set aside.
            _isKept = _isKept && SafeFile.Write(keyFile, _key, isPrivate: true);
        }
        if (secrets.Length > 0)
            Read(secrets);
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

    private void Read(byte[] file)
    {
        try
        {
            // The file is nonce, tag and ciphertext: 12 + 16 + n bytes. One of 20 bytes gives a
            // length of -8, which throws an OverflowException and counts as damage below.
            var plain = new byte[file.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(_key, TagSize);
            cipher.Decrypt(file.AsSpan(0, NonceSize), file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize), plain);
            _values = JsonSerializer.Deserialize<Dictionary<string, string>>(plain) ?? [];
        }
        catch (Exception fault) when (fault is CryptographicException or JsonException or OverflowException or ArgumentException)
        {
            _isKept = _isKept && SafeFile.SetAside(StoreFile, fault.Message);
        }
    }

    private void Write()
    {
        if (!_isKept)
            return;
        var plain = Encoding.UTF8.GetBytes(JsonSerializer.Serialize(_values));
        var file = new byte[NonceSize + TagSize + plain.Length];
        // GCM must not see a nonce twice under the same key, so each write draws a new one.
        RandomNumberGenerator.Fill(file.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(_key, TagSize);
        cipher.Encrypt(file.AsSpan(0, NonceSize), plain, file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize));
        SafeFile.Write(StoreFile, file, isPrivate: true);
    }
}
