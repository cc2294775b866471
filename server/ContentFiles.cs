/*
 * Maps a request path to a file below the root folder and sends it, or answers 404 when Find
 * returns null.
 */
using System.IO;
using Microsoft.AspNetCore.Http;
using Task = System.Threading.Tasks.Task;

namespace Tuppets.Server;

/// <summary>Hands out the files below one folder, and nothing beside it.</summary>
public sealed class ContentFiles(string folder)
{
    /// <summary>
    /// The closing separator matters to the prefix test in Find: without it, a sibling such as
    /// "content2" would pass for "content".
    /// </summary>
    private readonly string _root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;

    public async Task Send(HttpContext context, string path)
    {
        if (Find(path) is not { } file)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentType = Path.GetExtension(file) == ".xml" ? "text/xml; charset=utf-8" : "application/octet-stream";
        context.Response.ContentLength = new FileInfo(file).Length;
        await context.Response.SendFileAsync(file);
    }

    public string? Find(string path)
    {
        if (path.Contains('\0'))
            return null;
        // A leading slash would make Combine drop the root. GetFullPath resolves "..", so "../x"
        // fails the prefix test below.
        var file = Path.GetFullPath(Path.Combine(_root, path.TrimStart('/', '\\')));
        return file.StartsWith(_root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
