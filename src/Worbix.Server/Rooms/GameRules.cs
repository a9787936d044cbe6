namespace Worbix.Server.Rooms;

/// <summary>What happens in rooms of a type of game.</summary>
internal abstract class GameRules
{
    /// <summary>What the game in a new room begins with.</summary>
    public abstract object CreateState(RoomTemplate template, long now);

    /// <summary>Does what a player wants, or refuses.</summary>
    public abstract void Run(Room room, RoomCommand command);

    /// <summary>Does what was to happen since somebody last looked.</summary>
    public abstract void MoveOn(Room room);

    protected static RefusedException Refuse() => new(ServerError.ENTITY_NOT_FOUND);
}
