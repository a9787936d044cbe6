namespace Worbix.Client;

public sealed record LoginResult(long UserId, string Session, LoginType Type)
{
    public static LoginResult Tessary(long userId, string session) => new(userId, session, LoginType.Tessary);

    /// <summary>Without the session, which lets anyone act as the player.</summary>
    public override string ToString() => $"[LoginResult] userId:{UserId} type:{Type}";
}

public enum LoginType
{
    /// <summary>With an account of the game server's own.</summary>
    Tessary,

    Facebook,
}
