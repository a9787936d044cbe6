namespace Worbix.Server.Rooms;

/// <summary>A kind of room.</summary>
/// <param name="Name">The name that clients use in their requests.</param>
/// <param name="GameType">Decides which rules apply in the room.</param>
/// <param name="Minutes">How long an event lasts, or how long a player may take for a round.</param>
/// <param name="MinutesToClaim">How long after an event players can collect their rewards.</param>
/// <param name="Rounds">How many rounds the game has. 0 for events.</param>
internal sealed record RoomTemplate(string Name, string GameType, int Minutes, int MinutesToClaim = 0, int Rounds = 0)
{
    public bool IsForTwo => Rounds > 0;

    public long Duration => Minutes * Clocks.Minute;

    public long TimeToClaim => MinutesToClaim * Clocks.Minute;

    /// <param name="path">A JSON file.</param>
    public static Dictionary<string, RoomTemplate> ReadAll(string path) =>
        Json.Read<List<RoomTemplate>>(File.ReadAllText(path))!.ToDictionary(template => template.Name);
}
