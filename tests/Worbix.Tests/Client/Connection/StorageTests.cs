/*
 * Tests the key-value store that keeps its values in files, and the answer cache built on it.
 * xUnit makes a new instance for each test, so each works in a temporary folder of its own, which
 * Dispose deletes. Open() builds a new store over that folder with the same key, so calling it
 * again plays the part of a restarted program. A test that keeps its store in a variable can also
 * see what that store holds in memory.
 */
namespace Worbix.Tests.Client;

public sealed class StorageTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("worbix-store-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_value_outlives_the_program_unless_it_was_for_memory_only()
    {
        var store = Open();
        Assert.True(store.Put("a", new Item { name = "hint", count = 3 }));
        Assert.True(store.Put("b", new Item(), memoryOnly: true));
        // Both reads must give the same object, so a value for memory only isn't rebuilt from a
        // serialized form at each Get.
        Assert.Same(store.Get<Item>("b"), store.Get<Item>("b"));

        Assert.Equal(3, Open().Get<Item>("a")!.count);
        // The raw text may begin with a byte order mark, which isn't part of the JSON.
        Assert.Equal("""{"name":"hint","count":3}""", Open().GetRaw("a")!.TrimStart('\uFEFF'));
        Assert.False(Open().Contains("b"));
        Assert.Equal(["a"], Open().Keys());
        Assert.True(Open().Remove("a"));
        Assert.Equal(7, Open().Get("a", 7));
    }

    /// <summary>The server sends these names, so they could contain a path.</summary>
    [Theory]
    [InlineData("cache_User_42", "cache_User_42")]
    [InlineData("../../evil", null)]
    [InlineData("..", null)]
    [InlineData("a/b:c%2F*?\0", null)]
    public void No_name_leads_out_of_the_folder(string name, string? file)
    {
        // A null file in the cases above means that the name on disk is free. The name given to
        // Put must still come back unchanged from Keys().
        Assert.True(Open().Put(name, 5));

        Assert.Equal(5, Open().Get<int>(name));
        Assert.Equal([name], Open().Keys());
        // GetFiles doesn't look into subfolders, so "a/b:c" must have become one file directly in
        // this folder.
        var written = Assert.Single(Directory.GetFiles(_folder));
        // Without an expected name this compares the file's name with itself and passes.
        Assert.Equal(file ?? Path.GetFileName(written), Path.GetFileName(written));
    }

    [Fact]
    public void A_write_cut_off_half_way_leaves_the_old_value()
    {
        Open().Put("a", "old");
        var whole = File.ReadAllBytes(Path.Combine(_folder, "a"));
        // "a%new" is where a new value of "a" is written before it takes the place of the old one.
        // Its first 16 bytes imitate a write that was interrupted.
        File.WriteAllBytes(Path.Combine(_folder, "a%new"), whole[..16]);

        Assert.Equal("old", Open().Get<string>("a"));
        Assert.Equal(["a"], Open().Keys());
        // Remove must take the unfinished file along with the value, or the folder wouldn't be
        // empty.
        Open().Remove("a");
        Assert.Empty(Directory.GetFiles(_folder));
    }

    [Fact]
    public void What_a_full_disk_doesnt_take_holds_until_it_is_forgotten()
    {
        var store = Open();
        // The program can't write its file here, because this is a folder.
        var wall = Directory.CreateDirectory(Path.Combine(_folder, "a%new"));
        Assert.False(store.Put("a", 5));
        wall.Delete();
        Assert.Equal((5, "a"), (store.Get<int>("a"), store.Keys().Single()));
        // Removing while going through the names requires Keys() to return a list that Remove
        // doesn't change.
        store.Keys().ForEach(name => store.Remove(name));
        Assert.Equal(0, store.Get<int>("a"));
    }

    [Fact]
    public void What_is_stored_while_the_game_goes_on_reaches_the_disk_by_itself()
    {
        new FileOnlyPersistence(_folder, ScriptedTransport.Key).PutMeanwhile("words", 5);

        // PutMeanwhile may return before the file exists, so the test waits for it, but at most
        // ten seconds.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(_folder, "words")), TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public void A_damaged_file_or_one_under_another_key_reads_as_missing()
    {
        Open().Put("a", "text");
        // A store with another key can't read the file. It gives the default, "none", instead of
        // throwing.
        Assert.Equal("none", new FilePersistence(_folder, Encryption.SecuredRandom(32)).Get("a", "none"));

        File.WriteAllText(Path.Combine(_folder, "a"), "damaged");
        Assert.Equal("none", Open().Get("a", "none"));
        Open().Put("a", "new");
        Assert.Equal("new", Open().Get("a", "none"));
    }

    [Fact]
    public void What_the_disk_has_refused_is_saved_with_the_next_change_that_it_takes()
    {
        // The program can't write its file here, because this is a folder.
        var place = Directory.CreateDirectory(Path.Combine(_folder, "owner"));
        var files = Open();
        Assert.False(files.Put("owner", 42));
        Assert.True(files.Put("boosters", 1));
        // A newly opened store already answers 42 although there is no such file, so a refused
        // value isn't tied to the instance that tried to save it.
        Assert.Equal((42, false), (Open().Get("owner", 0), File.Exists(place.FullName)));

        // Because this folder had the name of a file, the value couldn't be saved. Without it, the next change of any value must save it, too.
        place.Delete();
        // The change is made in a store for a different folder, and it must still bring "owner" to
        // the disk in the first one.
        Assert.True(new FileOnlyPersistence(Path.Combine(_folder, "other"), new byte[32]).Put("boosters", 2));
        Assert.Equal((42, true), (Open().Get("owner", 0), File.Exists(place.FullName)));
    }

    [Fact]
    public void An_answer_is_stored_and_stands_in_for_one_that_says_nothing_new()
    {
        var cache = new TessaryCache(Open());
        var user = new User { userId = 42, username = "anna", status = "OK" };

        Assert.Same(user, cache.DoCache(user));
        // The answer with CACHE_OK has no name. The new cache finds the user stored under 42 on
        // disk and returns that one, so the name is "anna".
        Assert.Equal("anna", new TessaryCache(Open()).DoCache(new User { userId = 42, status = "CACHE_OK" })!.username);
        Assert.Null(cache.DoCache(new User { userId = 43, status = "CACHE_OK" }));

        // An answer whose status is null doesn't replace the stored one, so "eve" is not kept.
        cache.DoCache(new User { userId = 42, username = "eve", status = null });
        Assert.Equal("anna", cache.GetCacheEntry<User>(42L)!.username);

        cache.Clear();
        Assert.Null(cache.GetCacheEntry<User>(42L));
    }

    [Fact]
    public void A_type_can_have_a_stored_form_of_its_own()
    {
        var cache = new TessaryCache(Open());
        cache.RegisterCacheSerializerV2(new ById());
        cache.DoCache(new User { userId = 42 });

        var restarted = new TessaryCache(Open());
        restarted.RegisterCacheSerializerV2(new ById());
        // The stored user had no name, so "user 42" can come only from ById.Deserialize, which
        // builds it from the stored list [42].
        Assert.Equal("user 42", restarted.GetCacheEntry<User>(42L)!.username);
        Assert.Null(restarted.GetCacheEntry<User>(43L));
    }

    private FilePersistence Open() => new(_folder, ScriptedTransport.Key);

    /// <summary>
    /// Stores just the ID of a user, so that a restored user is easy to tell from one stored in the
    /// usual form.
    /// </summary>
    private sealed class ById : ICacheSerializerV2<List<long>, User>
    {
        public List<long> Serialize(User value, TessaryCache cache) => [value.userId];

        public User? Deserialize(List<long>? stored, TessaryCache cache) => stored is null ? null : new User { username = $"user {stored[0]}" };
    }
}
