namespace Worbix.Wire;

public static class ImageUploadRequests
{
    [API("image/beginUpload", description = "Prepares an upload request")]
    public sealed class BeginUpload : Request<ImageUpload>;

    [API("image/completeUpload", description = "Completes the upload request")]
    public sealed class CompleteUpload : Request<ImageLocation>
    {
        /// <summary>The server's answer to the request that has begun the upload.</summary>
        public ImageUpload? imageUpload { get; set; }
    }

    [API("image/listUploadedImages", description = "Returns a list of images for user")]
    public sealed class ListUploadedImages : Request<ImageList>;
}

public sealed class ImageUpload : Response
{
    public string? url { get; set; }
    public string? imageId { get; set; }

    /// <summary>The form fields that the upload to <see cref="url"/> must contain, beside the image.</summary>
    public List<KeyValue>? postParameters { get; set; }
}

public sealed class ImageLocation : Response
{
    public string? imageId { get; set; }
    public string? url { get; set; }
}

public sealed class ImageList : Response
{
    public List<ImageLocation>? imageLocation { get; set; }
}
