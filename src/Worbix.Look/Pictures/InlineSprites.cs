namespace Worbix.Look;

/// <summary>The small pictures inside texts: money and emoji.</summary>
public static class InlineSprites
{
    public static readonly Sprite Coin = new("Coin", 100, 100, (canvas, size, _) => Worbix.Look.Coin.Draw(canvas, size.Width / 2, size.Height / 2, size.Width * 0.47f));
    public static readonly Sprite Chip = new("Chip", 100, 100, (canvas, size, _) => Worbix.Look.Chip.Draw(canvas, size.Width / 2, size.Height / 2, size.Width * 0.47f));
    public static readonly Sprite PlayMoney = new("PlayMoney", 100, 100, (canvas, size, _) => Worbix.Look.PlayMoney.Draw(canvas, size.Width / 2, size.Height / 2, size.Width * 0.47f));

    /// <summary>Lets all labels show these pictures inside their texts.</summary>
    public static void Install()
    {
        InlinePictures.Find = Find;
        // The emoji are only loaded when a text may contain one.
        InlinePictures.FindEmoji = static (text, out length) => EmojiDB.Instance.Find(text, out length) is { } emoji ? EmojiDB.Instance.Picture(emoji) : null;
    }

    /// <summary>Texts contain the number of a currency or of a picture. For example, 1 is the currency and 5 the picture of a coin.</summary>
    private static Sprite? Find(string name) => name switch
    {
        "1" or "5" => Coin,
        "3" or "6" or "8" => Chip,
        _ => null,
    };
}
