namespace Worbix.Engine;

/// <summary>For trying out whether screens have room for wordier languages: every text is shown about 40 percent longer than it is.</summary>
public static class LongTexts
{
    /// <summary>So short a text is a letter or a number, and stays as it is.</summary>
    private const int Shortest = 4;

    public static bool AreShown { get; set; }

    internal static bool Lengthens(string text) => AreShown && text.Length >= Shortest;

    /// <summary>Such letters are doubled: a text stays readable, and breaks where it would.</summary>
    internal static bool Doubles(char letter) => "aeiouAEIOU".Contains(letter);
}
