using System.IO.Compression;

namespace Worbix.Look;

/// <summary>All emoji that the game has pictures of. A picture is read when it is first drawn.</summary>
public sealed class EmojiDB
{
    private const string ResourcePath = "Resources/Prefabs/EmojisDB";

    private readonly ZipArchive? _archive;
    private readonly List<Emoji> _emojis = [];
    private readonly Dictionary<string, Emoji> _byUnicode = [];
    private readonly Dictionary<string, Emoji>.AlternateLookup<ReadOnlySpan<char>> _bySpan;
    private readonly Dictionary<Emoji, Sprite?> _pictures = [];

    /// <summary>The length of the longest emoji that begins with each character. Ordinary letters aren't listed, so they need no search.</summary>
    private readonly Dictionary<char, int> _longest = [];

    private EmojiDB(Stream? resource)
    {
        _bySpan = _byUnicode.GetAlternateLookup<ReadOnlySpan<char>>();
        if (resource is not null)
        {
            _archive = new ZipArchive(resource);
            Read();
        }
    }

    public static EmojiDB Instance => field ??= new EmojiDB(Assets.Open(ResourcePath));

    public bool IsEmoji(string unicode) => _byUnicode.ContainsKey(unicode);

    public Emoji? GetEmoji(string unicode) => _byUnicode.GetValueOrDefault(unicode);

    public IReadOnlyList<Emoji> GetEmojis(Category category) =>
        category == Category.All ? _emojis : [.. _emojis.Where(emoji => emoji.category == category)];

    /// <summary>The emoji that a text begins with. If several emoji fit, this is the longest of them.</summary>
    public Emoji? Find(ReadOnlySpan<char> text, out int length)
    {
        for (length = Math.Min(text.Length, _longest.GetValueOrDefault(text[0])); length > 0; length--)
        {
            if (_bySpan.TryGetValue(text[..length], out var emoji))
            {
                return emoji;
            }
        }
        return null;
    }

    public Sprite? Picture(Emoji emoji)
    {
        if (!_pictures.TryGetValue(emoji, out var picture))
        {
            using var file = _archive!.GetEntry(emoji.DefaultImageSourceName + ".webp")!.Open();
            using var data = new MemoryStream();
            file.CopyTo(data);
            _pictures[emoji] = picture = Sprite.Decode(emoji.shortCode, data.ToArray());
        }
        return picture;
    }

    private void Read()
    {
        using var reader = new StreamReader(_archive!.GetEntry("emojis.tsv")!.Open());
        var counts = new Dictionary<Category, int>();
        while (reader.ReadLine()?.Split('\t') is [var name, var unicode, var group])
        {
            var category = Enum.Parse<Category>(group);
            var emoji = new Emoji(name, unicode, counts[category] = counts.GetValueOrDefault(category) + 1, category);
            _emojis.Add(emoji);
            _byUnicode.TryAdd(unicode, emoji);
            _longest[unicode[0]] = Math.Max(_longest.GetValueOrDefault(unicode[0]), unicode.Length);
        }
    }
}
