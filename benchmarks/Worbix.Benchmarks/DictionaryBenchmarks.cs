/*
 * Times the reading of one language's dictionary from the assets folder beside the program; a
 * message from the reader becomes an exception, so a failed load can't pass as a fast one.
 */
using BenchmarkDotNet.Attributes;
using Worbix.Words;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Benchmarks;

public class DictionaryBenchmarks
{
    private readonly FileReader _reader = new(Path.Combine(AppContext.BaseDirectory, "assets"), static message => throw new InvalidDataException(message));

    /// <summary>The Dutch dictionary is the largest.</summary>
    [Params(Language.English, Language.Dutch)]
    public Language Language { get; set; }

    [Benchmark]
    public bool Load() => _reader.ReadDictionary(Language);
}
