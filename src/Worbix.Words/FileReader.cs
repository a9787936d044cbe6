using static Worbix.Words.BoardConstants;

namespace Worbix.Words;

/// <summary>Loads dictionaries, and the seeds from which boards are created.</summary>
public sealed class FileReader(string folder, Action<string>? log = null)
{
    public static readonly string[] dictionaries = [.. LanguageInfo.All.Select(static language => language.Dictionary)];

    public static readonly string[] seedsDictionaries = [.. LanguageInfo.All.Select(static language => language.Seeds)];

    /// <summary>The dictionary that was loaded last.</summary>
    public Dawg? dawg { get; private set; }

    /// <summary>False when the dictionary can't be read. The dictionary that was loaded before stays.</summary>
    public bool ReadDictionary(Language language)
    {
        try
        {
            dawg = Dawg.Read(File.ReadAllBytes(Path.Combine(folder, "Dictionaries", dictionaries[(int)language] + ".dawg")));
            return true;
        }
        catch (Exception error)
        {
            log?.Invoke("Error reading dictionary " + error.Message);
            return false;
        }
    }

    /// <summary>The seeds of good boards. When the file can't be read, the result is a single seed.</summary>
    public long[] ReadSeeds(Language language)
    {
        try
        {
            return SeedResource.Read(File.ReadAllBytes(Path.Combine(folder, "Seeds", seedsDictionaries[(int)language] + ".seeds")));
        }
        catch (Exception error)
        {
            log?.Invoke("Error reading seeds. " + error.Message);
            return [0x1234567];
        }
    }

    /// <summary>Picks a random seed from those of good boards. If the language has no such seeds, picks any number.</summary>
    public long PickSeed(Language language)
    {
        var seeds = ReadSeeds(language);
        return seeds.Length > 0 ? seeds[Random.Shared.Next(seeds.Length)] : Random.Shared.NextInt64(uint.MaxValue);
    }
}
