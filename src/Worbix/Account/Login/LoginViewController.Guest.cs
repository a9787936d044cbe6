using System.Security.Cryptography;
using Worbix.Help;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Lets players play without registering. They get an account with a random password.</summary>
public sealed partial class LoginViewController
{
    private const int PasswordLength = 6;

    /// <summary>Marks accounts whose player hasn't chosen a name yet.</summary>
    private const string Guest = "Guest";

    /// <summary>The small letters without l, which looks like 1.</summary>
    private const string Letters = "abcdefghijkmnopqrstuvwxyz";

    public void RegisterUser() => ManageGDPRState();

    public void ManageGDPRState() => AfterTerms(Register);

    /// <summary>Players who come from another server keep their name. If the name is taken, or if they have no name, they are asked for a name later.</summary>
    public void Register() => Locator.Get<BootManager>().MakeAccount(() =>
        Register(ServerChoice.EarlierName, ServerChoice.EarlierName is null ? Guest : null)).LogFailure();

    public void Register(string? userName, string? userNameForTag) => Entrance.Enter(
        () => Backend.Player.RegisterUser(userName, RandomString(PasswordLength), "", userNameForTag),
        RegisteredCallback).LogFailure();

    public void RegisteredCallback(SessionUser? user, Error? error)
    {
        if (error is null)
        {
            WelcomeNewPlayer();
        }
        else if (NameSuggestions.Of(error) is [_, ..] names)
        {
            Register(names[Random.Shared.Next(names.Length)], Guest);
        }
        else
        {
            TellRefusal(error);
        }
    }

    /// <summary>Tells why there is no new account.</summary>
    internal static void TellRefusal(Error? error)
    {
        if (error is ServerError { ServerMessage: ServerError.TOO_MANY_ATTEMPTS })
        {
            RectViewController.ShowMessage(Localize("Login Error").InCapitals(), Localize("Too many attempts"));
        }
        else
        {
            RectViewController.ShowConnectionErrorPopup();
        }
    }

    /// <summary>About half of the characters are digits. The rest are small and capital letters.</summary>
    public static string RandomString(int length) => string.Create(length, 0, static (text, _) =>
    {
        foreach (ref var character in text)
        {
            character = RandomNumberGenerator.GetInt32(4) switch
            {
                0 => Letters[RandomNumberGenerator.GetInt32(Letters.Length)],
                1 => char.ToUpperInvariant(Letters[RandomNumberGenerator.GetInt32(Letters.Length)]),
                _ => (char)('0' + RandomNumberGenerator.GetInt32(10)),
            };
        }
    });

    /// <summary>Begins a login that may make a new account. It goes on only when the player has accepted the terms of service.</summary>
    internal void AfterTerms(Action goOn, bool isSocial = false)
    {
        Entrance.Begin(isSocial);
        if (TovCenter.TermsOfService.HasBeenAccepted)
        {
            goOn();
            return;
        }
        Entrance.Ask();
        TovCenter.TermsOfService.Open(WorbixTovCenter.GameLanguage, isAccepted =>
        {
            if (isAccepted)
            {
                goOn();
            }
            else
            {
                Entrance.Leave();
            }
        });
    }

    internal static void WelcomeNewPlayer()
    {
        ViewNavigationManager.FirstTimeUser = true;
        Preferences.SetText("unityRegistrationVersion", App.Version);
    }
}
