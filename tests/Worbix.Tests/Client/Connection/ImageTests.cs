/*
 * Checks both directions of the image traffic without a network: how ParseDoneImageGet turns a
 * finished HTTP response into a result, and how CreateProfileImageUploadPost builds the form for
 * an upload.
 */
using System.Net;
using static Worbix.Client.UserImageGetResult.ResultStatus;

namespace Worbix.Tests.Client;

public sealed class ImageTests
{
    [Theory]
    [InlineData(200, FOUND, "\"v1\"", null)]
    [InlineData(304, NOT_MODIFIED, "\"v1\"", null)]
    [InlineData(404, NOT_FOUND, null, "status code 404 returned")]
    [InlineData(403, ERROR, null, "status code 403 returned")]
    public void An_answer_says_whether_there_is_a_new_image(int status, UserImageGetResult.ResultStatus expected, string? cacheKey, string? error)
    {
        // Each case gets the same body and ETag, so a missing image or key in the result is the
        // parser's decision and not a lack of data.
        var response = new HttpResponseMessage((HttpStatusCode)status) { Content = new ByteArrayContent([1, 2]), Headers = { { "ETag", "\"v1\"" } } };

        var result = ImageUploadUtils.ParseDoneImageGet(Task.FromResult(response));

        Assert.Equal((expected, cacheKey, error), (result.Status, result.CacheKey, result.ErrorMessage));
        Assert.Equal(status == 200 ? [1, 2] : null, result.ProfileImage);
    }

    [Fact]
    public async Task An_image_is_posted_with_the_fields_that_the_server_asked_for()
    {
        var upload = new UserImageUpload { url = "http://images.example/", postParameters = [new KeyValue("policy", "p1")] };

        var body = await UserImageUtils.CreateProfileImageUploadPost(upload, "JPEG"u8.ToArray()).Content!.ReadAsStringAsync();

        // The option (?s) lets the dots run across line breaks. The pattern also fixes the order:
        // the server's own fields come before the file, which has an empty file name.
        Assert.Matches("(?s)name=\"?policy\"?.*p1.*name=\"?file\"?; filename=\"\".*image/jpeg.*JPEG", body);
    }
}
