using System.Text;
using Worbix.Client.Rooms;
using Worbix.Wire.Rooms;

namespace Worbix.Gallery;

/// <summary>Creates rooms without a server, for drawings of screens and for tests.</summary>
internal static class SampleRoom
{
    private static readonly string[] Names =
        ["Anouk", "Tobias", "Mei", "Luca", "Ingrid", "Kofi", "Elsa", "Dario", "Hanna", "Pablo", "Yuki", "Freja", "Oskar", "Lotte", "Emre", "Clara", "Nils"];

    /// <param name="eventId">The event that is played in the room.</param>
    /// <param name="hasEnded">True if the event has ended and its rewards can be collected.</param>
    /// <param name="players">The id and the state of each player. The state is JSON.</param>
    public static EventRoom Create(string eventId, bool hasEnded, params (long UserId, string State)[] players)
    {
        var now = WallClock.Source.GetUtcNow();
        var state = new MutableMultiplayerGameState(new JsonMultiplayerGameState())
        {
            GameMetadata = new CommonGameMetadata { ClientParameters = new DictionaryParameters(new() { ["eventId"] = eventId }) },
        };
        state.MutableGenericState.SetPayload(new EventDictionaryState
        {
            WillEndEventAtUtc = now.AddHours(hasEnded ? -2 : 7.4).ToUnixTimeMilliseconds(),
            WillFinishAtUtc = now.AddDays(6).ToUnixTimeMilliseconds(),
        });
        if (hasEnded)
        {
            state.MutableCommandInvocationStack.AddCommandInvocation(new MutableCommandInvocation { Command = CommandName.EndEvent });
        }
        foreach (var (player, playerState) in players)
        {
            state.MutableParticipantStates.GetMutableParticipantState(player).MutableState.SetByteArray(Encoding.UTF8.GetBytes(playerState));
        }
        return new EventRoom(null!, new RoomFromTessaryConnector(new MultiplayerRoom
        {
            id = $"room{eventId}",
            gameType = "event_multiplayer",
            gameState = new MultiplayerGameState { json = new JsonMultiplayerGameState(state).ToJson() },
            participants = [.. players.Select(static (player, index) => new MultiplayerRoomParticipant
            {
                userId = player.UserId,
                username = player.UserId == 1 ? "Juniper" : Names[index % Names.Length],
                metadata = [new("userLevel", $"{3 + index * 5 % 17}"), new("avatarId", $"{index % 2 * 1000 + 1 + index}")],
            })],
        }));
    }
}
