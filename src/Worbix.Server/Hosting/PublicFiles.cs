using Microsoft.AspNetCore.Http;

namespace Worbix.Server.Hosting;

/// <summary>Pictures and pages that anybody may read.</summary>
/// <param name="root">The beginning of each file's address.</param>
/// <param name="folder">The folder with the files. Only files that are there when the server starts can be read.</param>
internal sealed class PublicFiles(string root, string folder)
{
    private readonly Dictionary<string, string> _files = Directory.EnumerateFiles(folder).ToDictionary(file => root + Path.GetFileName(file));

    /// <summary>Null when the request is for none of the files.</summary>
    public Task? TryAnswerAsync(HttpContext context)
    {
        if (!_files.TryGetValue(context.Request.Path.Value!, out var file))
        {
            return null;
        }
        context.Response.ContentType = Path.GetExtension(file) switch
        {
            ".png" => "image/png",
            ".jpg" => "image/jpeg",
            ".js" => "text/javascript",
            _ => "text/html; charset=utf-8",
        };
        return context.Response.SendFileAsync(file);
    }
}
