namespace Worbix.Look;

/// <summary>All text styles. The sizes are steps, so that a text that is too long can use the next smaller size.</summary>
public static class Styles
{
    /// <summary>For the biggest numbers: the number of words found in a round, and the level that a player has reached.</summary>
    public static readonly TextStyle Giant = new(264, FontWeight.ExtraBold);

    /// <summary>The word that the player traces. <see cref="WordOf"/> picks the size that fits its length.</summary>
    public static readonly TextStyle Word = new(136, FontWeight.ExtraBold, Tracking: 8);

    public static readonly TextStyle Total = new(100, FontWeight.ExtraBold);
    public static readonly TextStyle Figure = new(84, FontWeight.ExtraBold);
    public static readonly TextStyle Score = new(72, FontWeight.ExtraBold);

    /// <summary>Popup titles, and the player's own name.</summary>
    public static readonly TextStyle Heading = new(56, FontWeight.ExtraBold);

    public static readonly TextStyle Title = new(48, FontWeight.ExtraBold);

    /// <summary>Names in cards and rows, words in lists.</summary>
    public static readonly TextStyle Name = new(42, FontWeight.Bold);

    public static readonly TextStyle Body = new(36, FontWeight.Medium);
    public static readonly TextStyle Unit = new(36, FontWeight.SemiBold);
    public static readonly TextStyle Count = new(36, FontWeight.Bold);

    /// <summary>Second lines below a name.</summary>
    public static readonly TextStyle Note = new(32, FontWeight.Medium);

    /// <summary>The titles of a screen's parts.</summary>
    public static readonly TextStyle Section = new(32, FontWeight.ExtraBold, Tracking: 3);

    public static readonly TextStyle Tag = new(28, FontWeight.ExtraBold, Tracking: 1);

    private static readonly float[] Steps = [28, 32, 36, 42, 48, 56, 72, 84, 100, 136, 264];

    /// <summary>The next smaller size, for a text that is too long.</summary>
    public static float StepBelow(float size)
    {
        var index = Array.FindLastIndex(Steps, step => step < size);
        return index < 0 ? size : Steps[index];
    }

    public static TextStyle WordOf(int letters) => Word with { Size = letters switch { < 10 => 136, <= 12 => 100, _ => 72 } };
}
