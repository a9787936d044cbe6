namespace Worbix.Look;

/// <summary>Piles of coins or chips in five sizes.</summary>
public static class MoneyPile
{
    private const float Width = 180;
    private const float Height = 130;

    /// <summary>The middle of each coin or chip, for each size of pile. Coins in front come last, because they cover the coins behind them.</summary>
    private static readonly SKPoint[][] Places =
    [
        [new(90, 62)],
        [new(62, 76), new(118, 76), new(90, 50)],
        [new(68, 38), new(112, 38), new(42, 80), new(138, 80), new(90, 84)],
        [new(90, 30), new(52, 48), new(128, 48), new(34, 88), new(146, 88), new(72, 90), new(110, 90)],
        [new(68, 28), new(112, 28), new(44, 56), new(90, 54), new(136, 56), new(28, 92), new(152, 92), new(69, 94), new(111, 94)],
    ];

    /// <param name="size">The number of coins: 1, 3, 5, 7 or 9.</param>
    public static Sprite Coins(int size) => Pile($"Coins{size}", size, Coin.Draw);

    /// <inheritdoc cref="Coins"/>
    public static Sprite Chips(int size) => Pile($"Chips{size}", size, Chip.Draw);

    private static Sprite Pile(string name, int size, Action<SKCanvas, float, float, float> draw)
    {
        var places = Places[size / 2];
        var radius = size switch { 1 => 56, 3 => 46, 5 => 40, 7 => 36, _ => 32 };
        return new Sprite(name, Width, Height, (canvas, room) =>
        {
            canvas.Scale(room.Width / Width, room.Height / Height);
            foreach (var place in places)
            {
                draw(canvas, place.X, place.Y, radius);
            }
        });
    }
}
