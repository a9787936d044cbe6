using static Worbix.Words.BoardConstants;

namespace Worbix.Words;

/// <summary>Everything about one language that boards and texts need. For a new language, a test shows which data is still missing.</summary>
/// <param name="Language">The number that settings and games store. Its name is also the name of the file with the texts.</param>
/// <param name="NameKey">The key of the language's name in the texts.</param>
/// <param name="Code">
/// The language's code in operating systems, such as "en". The language's files have this name, unless <see cref="Dictionary"/>, <see cref="Seeds"/>
/// or <see cref="Help"/> is set.
/// </param>
/// <param name="Locale">The code in the pictures and texts that promote other games.</param>
public sealed record LanguageInfo(Language Language, string NameKey, string Code, string Locale)
{
    private const char Space = '\u00A0';

    /// <summary>All languages. The index of each language is its number.</summary>
    public static readonly IReadOnlyList<LanguageInfo> All =
    [
        new(Language.English, "English", "en", "en-GB")
        {
            Help = "en-us", Thousands = ',',
            Letters = @"A82/1 B15/4 C28/4 D43/2 E127/1 F22/4 G20/3 H61/4 I70/1 J2/10 K8/5 L40/1 M24/3 N67/1 O75/1 P19/4 Q1/10 R60/1 S63/1 T90/1 U28/2 V10/4 W24/4 X1/8 Y20/4 Z1/10",
        },
        new(Language.Norwegian, "Norwegian", "no", "nb-NO")
        {
            OtherCodes = ["nb", "nn"], Thousands = Space,
            Letters = @"A59/1 B17/4 C1/10 D29/1 E172/1 F17/2 G37/4 H11/3 I58/2 J10/4 K46/3 L52/2 M24/2 N91/1 O34/3 P22/4 R86/1 S80/1 T75/1 U22/4 V18/5 W0/10 Y10/8 Å[5/4 Æ)1/8 Ø/11/4",
        },
        new(Language.Dutch, "Dutch", "nl", "nl-NL")
        {
            Dictionary = "nl-2",
            Letters = @"A68/1 B20/4 C19/5 D42/2 E169/1 F12/4 G35/3 H19/4 I64/2 J13/4 K30/3 L46/3 M23/3 N78/1 O59/1 P25/4 Q0/10 R77/2 S59/2 T66/2 U25/2 V17/4 W11/5 X0/8 Y1/8 Z8/5",
        },
        new(Language.Danish, "Danish", "da", "da-DK")
        {
            Dictionary = "da-2", Seeds = "dk",
            Letters = @"A51/1 B21/3 C4/8 D52/2 E147/1 F22/3 G37/3 H11/4 I52/3 J7/4 K40/3 L56/2 M31/4 N77/1 O37/2 P19/4 R84/1 S93/2 T64/2 U23/3 V20/4 X0/8 Y9/4 Z0/9 Å[5/4 Æ)13/4 Ø/12/4",
        },
        new(Language.Swedish, "Swedish", "sv", "sv-SE")
        {
            Dictionary = "se-2", Seeds = "se", Thousands = Space,
            Letters = @"A93/1 B13/3 C13/8 D45/1 E99/1 F20/3 G33/2 H21/3 I51/1 J7/7 K32/3 L52/2 M35/3 N88/1 O41/2 P17/4 R83/1 S63/1 T87/1 U18/4 V24/3 X1/8 Y6/7 Z1/8 Å[16/4 Ä\21/4 Ö]15/4",
        },
        new(Language.German, "German", "de", "de-DE")
        {
            Letters = @"A58/1 B23/3 C30/4 D27/1 E168/1 F19/4 G36/2 H44/2 I66/1 J0/6 K19/2 L44/3 M26/3 N83/1 O27/2 P15/1 Q0/10 R80/1 S69/1 T72/1 U35/1 V9/6 W10/3 X0/8 Y1/10 Z14/3",
        },
        new(Language.Spanish, "DICTIONARY_LANGUAGE_SPANISH", "es", "es-ES")
        {
            OtherCodes = ["ca"],
            Letters = @"A165/1 B22/3 C44/3 D36/2 E116/1 F8/4 G14/2 H9/4 I78/1 J5/8 K0/10 L36/1 M34/3 N62/1 O68/1 P20/3 Q3/5 R89/1 S95/1 T40/1 U26/1 V7/4 W0/10 X1/8 Y1/4 Z8/10",
        },
        new(Language.French, "French", "fr", "fr-FR")
        {
            Thousands = Space,
            Letters = @"A76/1 B9/3 C33/3 D36/2 E147/1 F10/4 G9/2 H7/4 I75/1 J5/8 K1/10 L54/2 M30/2 N71/1 O54/1 P30/3 Q14/8 R66/1 S80/1 T72/1 U63/1 V16/5 W1/10 X3/10 Y3/10 Z1/10",
        },
        new(Language.BrazilianPortuguese, "Portuguese (BR)", "pt", "pt-BR")
        {
            Dictionary = "br", Seeds = "br", Help = "pt-br",
            Letters = @"A129/1 B16/4 C57/4 D28/2 E91/1 F15/4 G19/3 H9/4 I110/1 J2/10 K0/5 L46/1 M35/3 N58/1 O117/1 P26/4 Q5/10 R77/1 S43/1 T57/1 U31/2 V9/4 W0/4 X4/8 Y0/4 Z5/10",
        },
        new(Language.Italian, "DICTIONARY_LANGUAGE_ITALIAN", "it", "it-IT")
        {
            Letters = @"A114/1 B18/5 C50/2 D20/5 E105/1 F14/5 G24/8 H8/8 I124/1 J0/10 K0/10 L36/3 M36/3 N60/3 O82/1 P23/5 Q1/10 R85/2 S63/2 T71/2 U18/3 V19/5 W0/10 X1/10 Y0/10 Z17/8",
        },
        new(Language.Russian, "DICTIONARY_LANGUAGE_RUSSIAN", "ru", "ru-RU")
        {
            Thousands = Space,
            Letters = @"АA79/1 БB16/3 ВC51/1 ГD16/3 ДE23/2 ЕF81/1 ЖG7/3 ЗH19/5 ИI74/5 ЙJ20/1 КK29/4 ЛL38/2 МM32/2 НN55/2 ОO84/1 ПP35/1 РR54/2 СS55/1 ТT53/1 УU27/1 ФV3/2 ХX9/10 ЦY4/5 ЧZ10/5 Шa26/8 Щb8/10 Ъc0/10 Ыd20/4 Ьe21/3 Эf1/8 Юg9/8 Яh27/3",
        },
        new(Language.Turkish, "DICTIONARY_LANGUAGE_TURKISH", "tr", "tr-TR")
        {
            Letters = @"A115/1 B11/3 C19/4 Çc8/4 D39/3 E87/1 F6/7 G7/5 Ğg10/8 H8/5 I69/2 İi74/1 J1/10 K43/1 L75/1 M54/2 N65/1 O17/2 Öo4/7 P7/5 R62/1 S33/2 Şs26/4 T45/1 U28/2 Üu14/3 V6/7 Y34/3 Z19/4",
        },
        new(Language.Greek, "DICTIONARY_LANGUAGE_GREEK", "el", "el-GR")
        {
            Letters = @"ΑA116/1 ΒB8/8 ΓC17/4 ΔD15/4 ΕE89/1 ΖF10/10 ΗG29/1 ΘH11/10 ΙI83/1 ΚK42/2 ΛL31/3 ΜM41/3 ΝN64/1 Ξe7/10 ΟO96/1 ΠP33/2 ΡR49/2 ΣS80/1 ΤT69/1 ΥU48/2 ΦV12/8 ΧX10/8 ΨY2/10 ΩZ27/3",
        },
    ];

    /// <summary>
    /// Each letter with its frequency and points. For example, "Şs26/4" means that the player sees Ş, boards store it as s, the bag contains it 26
    /// times, and it has 4 points. Boards are created from these letters in this order. So every change also changes the boards of all seeds.
    /// </summary>
    public required string Letters { get; init; }

    /// <summary>More language codes for which the game uses this language. For example, a desktop in Catalan ("ca") gets Spanish.</summary>
    public string[] OtherCodes { get; init; } = [];

    /// <summary>The name of the file with the valid words: the language's code, followed by "-2" if the file has replaced an older one.</summary>
    public string Dictionary { get; init; } = Code;

    /// <summary>The name of the file with the seeds of good boards.</summary>
    public string Seeds { get; init; } = Code;

    /// <summary>The language's code in the help centre and its files.</summary>
    public string Help { get; init; } = Code;

    /// <summary>The character between the thousands of a number.</summary>
    public char Thousands { get; init; } = '.';

    /// <param name="code">An operating system's code for a language, such as "en". If the game doesn't have the language, the result is null.</param>
    public static LanguageInfo? Find(string code) => All.FirstOrDefault(language => language.Code == code || language.OtherCodes.Contains(code));
}
