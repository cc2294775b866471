/*
 * Stores each cache record as JSON in a UTF-8 file, with the base class's WriteFile and ReadFile
 * moving the bytes. Writing and reading must keep the same encoding and converter, or older
 * records become unreadable.
 */
using System.IO;
using System.Text;
using Tuppets.Core;

namespace Modules.Cache;

/// <summary>Keeps its records as text that people can read.</summary>
public class JsonCache<DataType>(string cacheName, string? folder = null) : AbstractCache<DataType, CacheData<DataType>>(cacheName, folder)
{
    protected override void InternalWrite(string identifier, CacheData<DataType> record)
        => WriteFile(identifier, Encoding.UTF8.GetBytes(RemoteServices.Converter.SerializeObject(record)));

    /// <summary>
    /// A text of just "null" deserializes to null and is reported as InvalidDataException.
    /// </summary>
    protected override CacheData<DataType> InternalRead(string identifier)
        => RemoteServices.Converter.DeserializeObject<CacheData<DataType>>(Encoding.UTF8.GetString(ReadFile(identifier)))
            ?? throw new InvalidDataException("The record is empty.");
}
