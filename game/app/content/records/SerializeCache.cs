/*
 * Turns records into bytes and back for its base class, which looks after files and memory. Pack
 * puts a SHA-256 digest before the JSON text, and Unpack checks it before parsing. What Unpack
 * throws is caught by Read in the base class, which clears the entry and returns null.
 */
using System.IO;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;

namespace Modules.Cache;

/// <summary>Keeps each record in a file of its own: its digest, then the record. The file can hold nothing but that record.</summary>
public class SerializeCache<DataType>(string cacheName, string? folder = null) : AbstractCache<DataType, SerializedCacheData<DataType>>(cacheName, folder)
{
    protected override void InternalWrite(string identifier, SerializedCacheData<DataType> record) => WriteFile(identifier, Pack(record));

    protected override SerializedCacheData<DataType> InternalRead(string identifier) => Unpack(ReadFile(identifier));

    protected static byte[] Pack(SerializedCacheData<DataType> record)
    {
        var text = Encoding.UTF8.GetBytes(RemoteServices.Converter.SerializeObject(GetWritten(record)));
        // The digest covers only the text behind it: 100 bytes of text make a file of 132.
        return [.. SHA256.HashData(text), .. text];
    }

    protected static SerializedCacheData<DataType> Unpack(byte[] bytes)
    {
        // The length is tested first, because a shorter array can't be sliced at 32.
        if (bytes.Length < SHA256.HashSizeInBytes || !SHA256.HashData(bytes.AsSpan(SHA256.HashSizeInBytes)).AsSpan().SequenceEqual(bytes.AsSpan(0, SHA256.HashSizeInBytes)))
            throw new InvalidDataException("The record is damaged.");
        var text = Encoding.UTF8.GetString(bytes.AsSpan(SHA256.HashSizeInBytes));
        return RemoteServices.Converter.DeserializeObject<SerializedCacheData<DataType>>(text) ?? throw new InvalidDataException("The record is empty.");
    }

    private static object GetWritten(SerializedCacheData<DataType> record)
    {
        if (record.Data is not IKeptAsSent { SentText: { } text } reply)
            return record;
        // The sent text serves one write; a later write of the same object serializes the record
        // itself.
        reply.SentText = null;
        // A JToken keeps fields that DataType doesn't know. The property names stay those of a
        // record, so Unpack can read the result.
        var sent = RemoteServices.Converter.DeserializeObject<JsonRpcResponse<JToken>>(text)!.result!;
        return new SerializedCacheData<JToken> { Identifier = record.Identifier, Data = sent, Checksum = record.Checksum };
    }
}
