namespace Worbix.Server.Rooms;

/// <summary>The rules for rooms of one game type.</summary>
internal abstract class GameRules
{
    /// <summary>The state with which the game in a new room begins.</summary>
    public abstract object CreateState(RoomTemplate template, long now);

    /// <summary>Carries out a player's command, or refuses it.</summary>
    public abstract void Run(Room room, RoomCommand command);

    /// <summary>Brings the room up to date: does everything that was due since the last request.</summary>
    public abstract void MoveOn(Room room);

    protected static RefusedException Refuse() => new(ServerError.ENTITY_NOT_FOUND);
}
