/*
 * Builds the commands that a round-based game runs in its room. Each factory method passes a
 * command name to Create, with up to two payloads: bytes, mostly JSON, for the game's own data,
 * and a named payload object for values such as round index or inviter. RoundBasedRoom and
 * RoundBasedBackend wrap the results and send them.
 */
using System.Globalization;
using System.Text;
using Worbix.Wire.Rooms;
using static Worbix.Wire.Rooms.RoundBasedCommandName;

namespace Worbix.Client.Rooms;

public static class RoundBasedCommands
{
    public static IEngineCommandRequest CreateJoinCommand(object? playerState) => Create(JoinGame, BytePayloadUtil.ToJson(playerState));

    /// <summary>
    /// The ids are copied into a new collection here, so a lazy query is evaluated now and not when
    /// the command is sent.
    /// </summary>
    public static IEngineCommandRequest CreateInviteCommand(IEnumerable<long> invitees) =>
        Create(InviteToGame, named: new InviteToGameDictionaryPayload { Invitees = [.. invitees] });

    public static IEngineCommandRequest CreateDeclineCommand(long inviter) =>
        Create(DeclineGame, named: new DeclineGameDictionaryPayload { Inviter = inviter });

    /// <summary>
    /// Uses both payloads: the round itself travels as JSON bytes, while index and score stay
    /// readable without knowing the round's type.
    /// </summary>
    public static IEngineCommandRequest CreateSubmitRoundCommand(int roundIndex, double score, object? roundPayload) =>
        Create(SubmitRound, BytePayloadUtil.ToJson(roundPayload), new SubmitRoundDictionaryPayload { RoundIndex = roundIndex, Score = score });

    /// <param name="quality">How well the player has played. Others can ask for a recorded game of this quality, to play against it.</param>
    public static IEngineCommandRequest CreateSubmitGameQualityCommand(int quality) =>
        Create(SubmitQuality, Encoding.UTF8.GetBytes(quality.ToString(CultureInfo.InvariantCulture)));

    /// <summary>
    /// The constant needs its class name, because inside this class the bare name means the method.
    /// The same holds for SetPlayerEndState.
    /// </summary>
    public static IEngineCommandRequest SetInitialState(object? state) =>
        Create(RoundBasedCommandName.SetInitialState, BytePayloadUtil.ToJson(state));

    public static IEngineCommandRequest SetPlayerEndState(IDictionary<string, string?> state) =>
        Create(RoundBasedCommandName.SetPlayerEndState, BytePayloadUtil.ToJson(state));

    public static IEngineCommandRequest ResignCommand() => Create(Resign);

    public static IEngineCommandRequest CreateDoNotRecordCommand() => Create(DoNotRecord);

    private static CommonEngineCommandRequest Create(string name, byte[]? bytes = null, object? named = null)
    {
        var command = new CommonEngineCommandRequest(name);
        // Only null skips a payload; an empty array is still set.
        if (bytes != null)
        {
            command.Payload.SetByteArray(bytes);
        }
        if (named != null)
        {
            command.GenericPayload.SetPayload(named);
        }
        return command;
    }
}
