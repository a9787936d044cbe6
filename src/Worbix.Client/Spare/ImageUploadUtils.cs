using System.Net;
using System.Net.Http.Headers;

namespace Worbix.Client;

/// <summary>Uploads and downloads images with normal web requests. The game server sends the addresses.</summary>
public static class ImageUploadUtils
{
    public static HttpRequestMessage CreateImageUploadPost(ImageUpload imageUpload, byte[] profileImage) =>
        CreateProfileImageUpload(imageUpload.url!, imageUpload.postParameters, profileImage);

    public static HttpRequestMessage CreateProfileImageUpload(string url, List<KeyValue>? postParameters, byte[] profileImage)
    {
        var form = new MultipartFormDataContent();
        foreach (var parameter in postParameters ?? [])
        {
            form.Add(new StringContent(parameter.value ?? ""), parameter.key!);
        }
        form.Add(new ByteArrayContent(profileImage)
        {
            Headers =
            {
                ContentDisposition = new ContentDispositionHeaderValue("form-data") { Name = "file", FileName = "\"\"" },
                ContentType = new MediaTypeHeaderValue("image/jpeg"),
            },
        });
        return new HttpRequestMessage(HttpMethod.Post, url) { Content = form };
    }

    /// <param name="url">The address of the image.</param>
    /// <param name="cacheKey">The key of the copy on the device. Null if there is none.</param>
    public static HttpRequestMessage CreateImageGet(string url, string? cacheKey)
    {
        var request = new HttpRequestMessage(HttpMethod.Get, url);
        if (cacheKey != null)
        {
            request.Headers.TryAddWithoutValidation("If-None-Match", cacheKey);
        }
        return request;
    }

    /// <summary>Reads the answer to <see cref="CreateImageGet"/>.</summary>
    public static UserImageGetResult ParseDoneImageGet(Task<HttpResponseMessage> request)
    {
        if (!request.IsCompleted)
        {
            throw new ArgumentException($"the supplied www is not done{request}");
        }
        if (!request.IsCompletedSuccessfully)
        {
            return new UserImageGetResult(UserImageGetResult.ResultStatus.ERROR, ErrorMessage: $"request object had an error: {request.Exception?.InnerException?.Message}");
        }

        var response = request.Result;
        var cacheKey = response.Headers.ETag?.ToString();
        return response.StatusCode switch
        {
            HttpStatusCode.OK => new UserImageGetResult(UserImageGetResult.ResultStatus.FOUND, cacheKey, Encryption.ReadFully(response.Content.ReadAsStream())),
            HttpStatusCode.NotModified => new UserImageGetResult(UserImageGetResult.ResultStatus.NOT_MODIFIED, cacheKey),
            var status => new UserImageGetResult(
                status == HttpStatusCode.NotFound ? UserImageGetResult.ResultStatus.NOT_FOUND : UserImageGetResult.ResultStatus.ERROR,
                ErrorMessage: $"status code {(int)status} returned"),
        };
    }
}

/// <summary>Uploads and downloads the profile pictures of players.</summary>
public static class UserImageUtils
{
    public static HttpRequestMessage CreateProfileImageUploadPost(UserImageUpload upload, byte[] profileImage) =>
        ImageUploadUtils.CreateProfileImageUpload(upload.url!, upload.postParameters, profileImage);

    public static HttpRequestMessage CreateProfileImageGet(string url, string? cacheKey) => ImageUploadUtils.CreateImageGet(url, cacheKey);

    public static UserImageGetResult ParseDoneProfileImageGet(Task<HttpResponseMessage> request) => ImageUploadUtils.ParseDoneImageGet(request);
}

/// <param name="Status">Shows whether the image was found, and whether it is different from the copy on the device.</param>
/// <param name="CacheKey">The key of this version of the image.</param>
/// <param name="ProfileImage">The image, if it was found.</param>
/// <param name="ErrorMessage">The reason why there is no image.</param>
public sealed record UserImageGetResult(
    UserImageGetResult.ResultStatus Status, string? CacheKey = null, byte[]? ProfileImage = null, string? ErrorMessage = null)
{
    public enum ResultStatus
    {
        FOUND,
        NOT_FOUND,
        NOT_MODIFIED,
        ERROR,
    }
}
