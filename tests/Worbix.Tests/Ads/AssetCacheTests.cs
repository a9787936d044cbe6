/*
 * Tests the cache of advertisement pictures: when it downloads, what it keeps on disk, and which
 * addresses it refuses. The test class passes itself to the cache as downloader and clock, so a
 * download ends when a test calls End, and time moves when a test changes UtcNow. The constructor
 * points App.DataPath at a temporary folder before a cache exists. The caches of one test
 * therefore share a disk, and a second CreateCache acts as a restart of the program.
 */
using System.Net;
using System.Net.Sockets;
using SkiaSharp;
using Worbix.Ads;

namespace Worbix.Tests.Ads;

public sealed class AssetCacheTests : GameTest, IAssetDownloader, IDateTime
{
    private const string Picture = "https://a.example/x/logo.PNG?size=2";

    private readonly string _folder = Directory.CreateTempSubdirectory("worbix-assets-").FullName;
    private readonly List<string> _heard = [];
    /// <summary>
    /// Downloads that start before the next End share the task of this source, so one End finishes
    /// them together.
    /// </summary>
    private TaskCompletionSource _download = new();
    private int _downloads;

    public AssetCacheTests() => App.DataPath = _folder;

    public DateTime UtcNow { get; private set; } = new(2026, 5, 1, 0, 0, 0, DateTimeKind.Utc);

    private string[] Files => [.. Directory.EnumerateFiles(_folder, "*", SearchOption.AllDirectories).Select(file => Path.GetFileName(file)).Order()];

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
        App.DataPath = "";
    }

    [Fact]
    public void Whatever_the_number_of_requests_there_is_one_download_until_it_fails()
    {
        var cache = CreateCache();
        var asset = Assert.Single(cache.GetAssets([Picture, Picture], Hear));
        Assert.Same(asset, cache.GetAsset(Picture, Hear));
        Assert.Equal((AssetStatus.Downloading, "png", 1), (asset.Status, asset.FileExtension, _downloads));
        Assert.Empty(_heard);

        End(static download => download.SetException(new AssetManagerException("gone")));
        // One entry, although Hear was passed with both requests: the same listener is told once
        // per outcome.
        Assert.Equal(["Error gone"], _heard);
        // A failed asset isn't kept. Asking again gives a new object and starts the second
        // download.
        Assert.NotSame(asset, cache.GetAsset(Picture, Hear));
        End(static download => download.SetResult());
        Assert.Equal(["Error gone", "Ready "], _heard);

        // A ready asset is reported during the call itself, without a frame or a download: three
        // entries heard, still two downloads.
        cache.GetAsset(Picture, Hear);
        Assert.Equal((3, 2), (_heard.Count, _downloads));
    }

    [Theory]
    [InlineData("logo.png", "url is not valid")]
    [InlineData("file:///etc/logo.png", "url is not valid")]
    [InlineData("https://a.example/logo", "extension in url")]
    [InlineData("https://a.example/notes.txt", "extension in url")]
    public void Other_addresses_are_refused(string url, string reason)
    {
        var asset = CreateCache().GetAsset(url, Hear)!;
        Assert.StartsWith(reason, asset.ErrorMessage);
        // The refusal reaches the listener before GetAsset returns, and the downloader isn't
        // called.
        Assert.Equal((1, 0), (_heard.Count, _downloads));
    }

    [Fact]
    public void Pictures_outlive_the_program_unless_their_file_is_damaged()
    {
        using var surface = SKSurface.Create(new SKImageInfo(3, 5));
        // The test fills in the bytes that a real downloader would have fetched. They must be
        // there before End, because the file is written from them.
        CreateCache().GetAsset(Picture, Hear)!.Bytes = ImageAssetHandler.Encode("png", surface.Snapshot());
        End(static download => download.SetResult());

        var kept = Assert.IsType<ImageAsset>(CreateCache().GetAsset(Picture, Hear));
        // A height of 5, as drawn above, shows that the picture was decoded from the file. The
        // count of downloads stays at 1.
        Assert.Equal((5, 1), (kept.Texture!.Height, _downloads));

        File.WriteAllText(Directory.EnumerateFiles(_folder, "*", SearchOption.AllDirectories).Single(), "no picture");
        Assert.Equal(AssetStatus.Downloading, CreateCache().GetAsset(Picture, Hear)!.Status);
        // The damaged file is deleted and its picture requested anew, which makes two downloads
        // and leaves the folder empty.
        Assert.Equal((2, 0), (_downloads, Files.Length));
    }

    [Theory]
    [InlineData("https://a.example/x/logo.png?v=2", "logo.png")]
    [InlineData("https://a.example/0a1b2c3d-0000-4000-8000-00000000000f/logo.png", "0a1b2c3d-0000-4000-8000-00000000000f-logo.png")]
    [InlineData("https://a.example%2F0a1b2c3d-0000-4000-8000-00000000000f%2Flogo.png", "0a1b2c3d-0000-4000-8000-00000000000f-logo.png")]
    [InlineData("https://a.example/../../etc/größe.jpg", "größe.jpg")]
    [InlineData("../../etc/passwd", ".._.._etc_passwd")]
    public void Files_are_found_again_by_their_addresses(string url, string name)
    {
        Assert.Equal(name, DiskPersistence.ShortenAndSanitizeFileName(url, AssetManagerUtils.GetFileNameSearchRegex(FileType.Images)));
        var disk = CreateDisk();
        disk.SaveBytesToFile(url, [1, 2]);
        Assert.Equal([1, 2], disk.GetBytesFromFile(url));
        // One file directly in this folder means that an address with ".." in it hasn't led to a
        // place outside.
        Assert.Single(Directory.EnumerateFiles(Path.Combine(_folder, "Kept")));

        // The list holds addresses, not file names, so they must pass through the same shortening
        // as when saving. An empty list deletes the file.
        disk.DeleteOtherFilesThan([url]);
        Assert.True(disk.FileExists(url));
        disk.DeleteOtherFilesThan([]);
        Assert.False(disk.FileExists(url));
    }

    [Fact]
    public void The_oldest_files_make_room()
    {
        var disk = CreateDisk();
        // This name doesn't fit the pattern for pictures, so it neither counts towards the limit
        // of two nor gets deleted.
        File.WriteAllText(Path.Combine(_folder, "Kept", "notes@home"), "");
        foreach (var name in new[] { "c", "a", "b", "d" })
        {
            disk.SaveBytesToFile($"https://a.example/{name}.png", [1]);
            // Age decides, not the alphabet: c and a were saved first and go, b and d stay.
            // Without this step the four would have equal times.
            UtcNow += TimeSpan.FromSeconds(1);
        }
        Assert.Equal(["b.png", "d.png", "notes"], Files.Select(static file => file.Split('@')[0]));
    }

    [Fact]
    public void A_friends_server_cannot_make_the_game_ask_other_machines_for_pictures()
    {
        // Port 0 lets the system choose a free one. The listener has started, so a connection
        // attempt would show up in Pending.
        using var lamp = new TcpListener(IPAddress.Loopback, 0);
        lamp.Start();
        var own = DeploymentSettings.Current;
        DeploymentSettings.Current = new DeploymentSettings { Address = "http://127.0.0.1:1/api/", Identity = new string('0', 32) };
        var download = new ImageAssetHandler().Download(new ImageAsset(AssetType.Image, $"http://{lamp.LocalEndpoint}/on.png", "png"));
        // Restored before the assertions, so that a failing one doesn't leave the changed settings
        // to other tests.
        DeploymentSettings.Current = own;
        Assert.IsType<AssetManagerException>(download.Exception?.InnerException);
        Assert.False(lamp.Pending());
    }

    Task IAssetDownloader.Download(Asset asset, AssetHandler handler)
    {
        _downloads++;
        return _download.Task;
    }

    private void End(Action<TaskCompletionSource> end)
    {
        // The source is replaced before the old one ends, so a request made in reaction to the
        // outcome waits for a new download. The frame then lets the outcome arrive before the test
        // looks at it.
        var download = _download;
        _download = new TaskCompletionSource();
        end(download);
        Host.Frame();
    }

    private void Hear(Asset asset) => _heard.Add($"{asset.Status} {asset.ErrorMessage}");

    private AssetManagerApi CreateCache()
    {
        var cache = new AssetManagerApi(this, new DiskPersistence(new FileSystem(), this), [], AssetManagerApi.CreateAssetHandlers());
        // Before Init the cache answers null and starts no download; the counts in the tests rely
        // on that.
        Assert.Null(cache.GetAsset(Picture, Hear));
        cache.Init(new AssetManagerConfig { Folder = "Pictures" });
        return cache;
    }

    private DiskPersistence CreateDisk()
    {
        var disk = new DiskPersistence(new FileSystem(), this);
        disk.Init("Kept", 2, AssetManagerUtils.GetFileNameSearchRegex(FileType.Images));
        return disk;
    }
}
