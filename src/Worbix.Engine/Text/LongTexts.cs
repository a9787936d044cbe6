namespace Worbix.Engine;

/// <summary>For trying out whether screens have room for wordier languages: every text is shown about 40 percent longer than it is.</summary>
public static class LongTexts
{
    /// <summary>Shorter texts are letters or numbers, and stay as they are.</summary>
    private const int Shortest = 4;

    public static bool AreShown { get; set; }

    internal static bool Lengthens(string text) => AreShown && text.Length >= Shortest;

    /// <summary>Vowels are doubled. So the text stays readable, and breaks in the same places.</summary>
    internal static bool Doubles(char letter) => "aeiouAEIOU".Contains(letter);
}
