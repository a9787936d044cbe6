using static Worbix.Wire.Rooms.RoundBasedCommandName;

namespace Worbix.Wire.Rooms;

/// <summary>
/// Finds out who plays a round-based game, and which round is next. The server uses these rules. Clients use the same rules, so that they needn't
/// wait for the server.
/// </summary>
public static class RoundBasedPlayers
{
    extension(ICommandInvocationStack stack)
    {
        /// <summary>
        /// The round that is played next. Null when the game is over. A round ends when all remaining players have played it. The game ends after its
        /// last round, or when fewer than two players remain.
        /// </summary>
        public int? GetRound(int current, int rounds)
        {
            var players = stack.GetAllActivePlayers();
            return players.Count < 2 ? null
                : !stack.IsAllPlayersDoneWithRound(players, current) ? current
                : current + 1 < rounds ? current + 1
                : null;
        }

        public List<long> GetAllPlayers() =>
        [
            .. stack.GetAllAvailableInvocations(JoinGame).Select(static join => join.InvokerUserId)
                .Concat(stack.GetAllAvailableInvocations(InviteToGame)
                    .SelectMany(static invite => invite.GenericPayload.GetPayload<InviteToGameDictionaryPayload>().Invitees))
                .Distinct(),
        ];

        public List<long> GetAllActivePlayers() => stack.GetAllPlayers().FindAll(stack.IsPlayerActive);

        public bool IsPlayerActive(long userId) => !stack.EnumeratorFromTheEnd().Any(done => done.Command switch
        {
            Resign or DeclineGame => done.InvokerUserId == userId,
            TimeoutRoundPlayer => done.GenericPayload.GetPayload<TimeoutRoundPlayerDictionaryPayload>().UserId == userId,
            _ => false,
        });

        /// <summary>A player who has played a later round doesn't need to play this one.</summary>
        public bool IsAllPlayersDoneWithRound(List<long> players, int roundIndex) => players.TrueForAll(player =>
            stack.GetAllAvailableInvocations(SubmitRound).Exists(round =>
                round.InvokerUserId == player && round.GenericPayload.GetPayload<SubmitRoundDictionaryPayload>().RoundIndex >= roundIndex));
    }
}
