using System.Globalization;
using System.Net.Mail;

namespace Worbix.Server.Players;

/// <summary>The names and avatars of players.</summary>
internal sealed class Profiles(Database database, TimeProvider clock, Keys keys, PlayerRecords records, DoneRequests doneRequests)
{
    private const int SuggestedNames = 3;

    private const int RoomForDigits = 6;

    /// <summary>New players get one of these avatars in turn, so that players who never choose an avatar look different.</summary>
    private const int FirstDefaultAvatar = 5001;
    private const int DefaultAvatars = 6;

    private readonly RateLimit<long> _newPasswords = new(clock, 10, TimeSpan.FromMinutes(10));

    /// <summary>Whether the player has never chosen a name. Their client then sends no name, or the name that the server has made up.</summary>
    public static bool HasNoName(SessionUser user) =>
        string.IsNullOrWhiteSpace(user.username)
        || (string.IsNullOrEmpty(user.userNameForTag) && user.username.StartsWith("auto_", StringComparison.Ordinal) && user.username[5..].All(char.IsAsciiDigit));

    /// <summary>
    /// Creates an account with the names that <paramref name="user"/> contains. If it contains none, the account's name consists of
    /// <paramref name="defaultName"/> and the account's id.
    /// </summary>
    public long Create(string defaultName, SessionUser user, string? password, bool acceptedTerms)
    {
        var player = database.Insert(
            $"INSERT INTO accounts (name_for_tag, password, accepted_terms) VALUES ({CheckTagName(user)}, {password}, {acceptedTerms})");

        database.Execute($"UPDATE accounts SET avatar_id = {FirstDefaultAvatar} + id % {DefaultAvatars} WHERE id = {player}");
        var invented = $"{defaultName}_{player}";
        Rename(player, !HasNoName(user) ? user.username : IsTaken(invented) ? SuggestNames(invented)[0] : invented);
        SetEmail(player, user.email);
        SetSocialAccount(player, user.facebookId, user.facebookAccessToken);
        return player;
    }

    /// <summary>A social account can only be used with its token. Its id proves nothing, because the player's friends know it.</summary>
    public static void RequireOwner(string? socialId, string? token)
    {
        if (token is null || LocalSocialAccount.GetUserId(token) != socialId)
        {
            throw new RefusedException(ServerError.WRONG_PASSWORD);
        }
    }

    /// <summary>Replaces the password in the request with its hash. This is slow, so it is done before the transaction.</summary>
    public void HashPassword(long player, RequestUpdateUserDict request)
    {
        if (request.user?.Keys.SingleOrDefault(static key => key.Equals("password", StringComparison.OrdinalIgnoreCase)) is { } key)
        {
            _newPasswords.Take(player);
            request.user[key] = Passwords.Hash($"{request.user[key]}");
        }
    }

    /// <summary>Changes only the values that the request contains.</summary>
    public SessionUser Update(long player, RequestUpdateUserDict request)
    {
        foreach (var (key, value) in request.user ?? [])
        {
            var subject = key.ToLowerInvariant();
            if (!doneRequests.IsLatest(player, request, subject))
            {
                continue;
            }

            var text = Convert.ToString(value, CultureInfo.InvariantCulture);
            switch (subject)
            {
                case "username":
                    Rename(player, text);
                    break;
                case "email":
                    SetEmail(player, text);
                    break;
                case "password":
                    database.Execute($"UPDATE accounts SET password = {text} WHERE id = {player}");

                    // The sessions are ended only once, even when the request comes again. By then, the player may have logged in elsewhere with the
                    // new password.
                    doneRequests.Once(player, request, () => keys.EndOthers(player, request.session!, request.deviceId));
                    break;
                case "avatarid":
                    database.Execute($"UPDATE accounts SET avatar_id = {int.Parse(text!, CultureInfo.InvariantCulture)} WHERE id = {player}");
                    break;
                case "facebookid":
                    SetSocialAccount(player, text, request.user!.GetValueOrDefault("facebookAccessToken") as string);
                    break;
                case "usefacebookimage":
                    database.Execute($"UPDATE accounts SET use_facebook_image = {bool.Parse(text!)} WHERE id = {player}");
                    break;
            }
        }

        MarkGamesChanged(player);
        return records.ReadOwn(player);
    }

    /// <summary>Changes the name in the player's tag, such as "Guest" in "Guest#0007". Others can have the same name with another number.</summary>
    public SessionUser UpdateTagName(long player, RequestUpdateUsername request)
    {
        if (doneRequests.IsLatest(player, request, "usernamefortag"))
        {
            database.Execute($"UPDATE accounts SET name_for_tag = {CheckTagName(request.user)} WHERE id = {player}");
            MarkGamesChanged(player);
        }
        return records.ReadOwn(player);
    }

    /// <summary>Makes clients load the player's games again, because the games contain the player's name and avatar.</summary>
    private void MarkGamesChanged(long player) => database.Execute(
        $"UPDATE games SET version = version WHERE player1 = {player} OR player2 = {player}");

    private static string? CheckTagName(User? user) =>
        string.IsNullOrWhiteSpace(user?.userNameForTag) ? null : InputLimits.CheckName(user.userNameForTag, "invalid username");

    private void Rename(long player, string? name)
    {
        var username = InputLimits.CheckName(name, "invalid username");
        LeaveToPeople(username);
        if (IsTaken(username, player))
        {
            throw new RefusedException(ServerError.USER_ALREADY_EXIST, Json.Write(SuggestNames(username)));
        }
        database.Execute($"UPDATE accounts SET username = {username} WHERE id = {player}");
    }

    /// <summary>Gives the name of a bot to a person who wants it. The bot gets a new name with a number.</summary>
    private void LeaveToPeople(string username)
    {
        var (bot, name) = database.First<(long, string?)>(
            $"SELECT id, username FROM accounts WHERE plain(username) = plain({username}) AND bot_rating IS NOT NULL");
        if (name is not null)
        {
            database.Execute($"UPDATE accounts SET username = {SuggestNames(name)[0]} WHERE id = {bot}");
            MarkGamesChanged(bot);
        }
    }

    private void SetEmail(long player, string? email)
    {
        if (string.IsNullOrWhiteSpace(email))
        {
            email = null;
        }
        else if (!MailAddress.TryCreate(email, out var address) || address.Address != email)
        {
            throw new RefusedException(ServerError.INVALID_EMAIL_FORMAT);
        }
        else if (database.Any($"SELECT 1 FROM accounts WHERE email = {email} AND id <> {player}"))
        {
            throw new RefusedException(ServerError.EMAIL_ALREADY_REGISTERED);
        }
        database.Execute($"UPDATE accounts SET email = {email} WHERE id = {player}");
    }

    private void SetSocialAccount(long player, string? id, string? token)
    {
        if (string.IsNullOrEmpty(id))
        {
            id = null;
        }
        else
        {
            RequireOwner(id, token);
        }
        if (database.Any($"SELECT 1 FROM accounts WHERE facebook_id = {id} AND id <> {player}"))
        {
            throw new RefusedException(ServerError.USER_ALREADY_EXIST);
        }
        database.Execute($"UPDATE accounts SET facebook_id = {id} WHERE id = {player}");
    }

    private List<string> SuggestNames(string username)
    {
        var names = new List<string>();
        var beginning = InputLimits.Cut(username, User.LongestName - RoomForDigits);
        for (var range = 100L; names.Count < SuggestedNames; range *= 2)
        {
            var name = beginning + Random.Shared.NextInt64(range);
            if (!names.Contains(name) && !IsTaken(name))
            {
                names.Add(name);
            }
        }

        return names;
    }

    /// <summary>Whether another player has the name. Capitals don't matter.</summary>
    private bool IsTaken(string username, long player = 0) =>
        database.Any($"SELECT 1 FROM accounts WHERE lower(username) = lower({username}) AND id <> {player}");
}
