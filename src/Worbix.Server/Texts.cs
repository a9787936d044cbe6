namespace Worbix.Server;

/// <summary>What players write for others, in lengths that everybody's screen can take.</summary>
internal static class Texts
{
    private const int LongestName = 50;
    private const int LongestMessage = 2000;

    public static string CheckName(string? name, string refusal) =>
        name?.Trim() is { Length: > 0 and <= LongestName } trimmed && !trimmed.Any(char.IsControl) ? trimmed : throw new RefusedException(refusal);

    /// <summary>Cuts off what is too much.</summary>
    public static string LimitMessage(string? message)
    {
        var text = message?.Trim() ?? "";
        return text.Length <= LongestMessage ? text : text[..(char.IsHighSurrogate(text[LongestMessage - 1]) ? LongestMessage - 1 : LongestMessage)];
    }
}
