namespace Worbix.Engine;

/// <summary>Makes every text about 40 percent longer. With this, you can check whether screens have room for languages with longer words.</summary>
public static class LongTexts
{
    /// <summary>Shorter texts are letters or numbers, so they aren't made longer.</summary>
    private const int Shortest = 4;

    public static bool AreShown { get; set; }

    internal static bool Lengthens(string text) => AreShown && text.Length >= Shortest;

    /// <summary>Each vowel is shown twice, so that texts stay readable and break in the same places.</summary>
    internal static bool Doubles(char letter) => "aeiouAEIOU".Contains(letter);
}
