namespace Worbix.Client;

public sealed record LoginResult(long UserId, string Session, LoginType Type)
{
    public static LoginResult Tessary(long userId, string session) => new(userId, session, LoginType.Tessary);

    /// <summary>The text for the log. The session is left out, because anybody who knows it could play as this player.</summary>
    public override string ToString() => $"[LoginResult] userId:{UserId} type:{Type}";
}

public enum LoginType
{
    /// <summary>The player has logged in with a user name and a password.</summary>
    Tessary,

    Facebook,
}
