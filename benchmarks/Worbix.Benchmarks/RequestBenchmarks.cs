/*
 * Measures the encoding of one finished round into the form in which it is sent, without sending
 * it. PlayRound prepares the key and the request once; EncodeRound then turns the same request
 * into a raw one, signs it and serialises it, over and over. DeploymentSettings.Current has to be
 * set before the setup runs, because the key comes from there.
 */
using BenchmarkDotNet.Attributes;
using Worbix.Wire;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Benchmarks;

/// <summary>Measures the main thread's work for handing in a round of 60 words: record, signature, JSON, gzip and cipher.</summary>
[MemoryDiagnoser]
public class RequestBenchmarks
{
    private const int Words = 60;

    private byte[] _key = [];
    private RequestPlayRound _request = new();

    [GlobalSetup]
    public void PlayRound()
    {
        _key = Encryption.StringToByteArray(DeploymentSettings.Current.SharedKey);

        // Tile numbers wrap round at 16: move 15 has the tiles 15, 0, 4 and 5. The offsets grow by
        // 2000 from move to move.
        var moves = Enumerable.Range(0, Words)
            .Select(i => new GameRoundMove { Sequence = [i % 16, (i + 1) % 16, (i + 5) % 16, (i + 6) % 16], TimeOffset = i * 2000 })
            .ToList();
        _request = new RequestPlayRound
        {
            userId = 1001,
            version = "1.0.0",
            platform = "android",
            deviceId = Guid.NewGuid().ToString(),
            xpGained = 120,
            round = new GameRound
            {
                gameId = 77,
                player1Done = true,
                player1Score = 1200,
                player1Moves = GameHelper.EncodeMoves(moves),
                player1MoveTimes = GameHelper.EncodeMoveTimes(moves),
                wordsInRound = Words,
                longestWord = "STREAMING",
                board = new GameBoard
                {
                    board = [.. "STREAMINGWORDSET".Select(letter => letter.ToString())],
                    words = [.. Enumerable.Range(0, 300).Select(i => $"WORD{i}")],
                },
            },
        };
    }

    [Benchmark]
    public SerializedRequest EncodeRound()
    {
        // A new raw request each time, so the session and signature of one call don't carry over
        // to the next. The session has to be in place before the signing.
        var raw = Tessary.CreateRawRequest(_request);
        raw.session = "session";
        Tessary.SignRequest(raw);
        return Tessary.SerializeRequest(raw, _key);
    }
}
