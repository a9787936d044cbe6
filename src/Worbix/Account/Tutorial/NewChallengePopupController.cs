/*
 * Offers a new player a game against a computer opponent and starts it if they accept. Open picks
 * the opponent, settles the avatar and fills the popup before pushing it. Accepting hands that
 * same name and avatar to the bot game, while declining or pressing back only closes the popup.
 */
using System.Globalization;
using Worbix.Round;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Offers a new player a first game. The opponent's name is common in the player's language.</summary>
public sealed class NewChallengePopupController : ScreenBase
{
    private const string Step = "new_challenge_against_bot";

    private readonly Avatar _avatarImage = new();
    private readonly PlainLabel _avatarNameText = Heading();
    private readonly TutorialBotGame _botGame = new();
    /// <summary>
    /// Stays in use when the settings yield no usable name. The null avatar id makes Open choose
    /// one by gender, where 0 is Male.
    /// </summary>
    private (string FirstName, int? AvatarId, int Gender) _opponent = ("Robin", null, 0);
    private int _avatarId;

    public NewChallengePopupController() => this.With(
        Scrim(),
        Popup(
            Engine.Ui.Area(_avatarImage.Centred(240, 240)).Sized(height: 250),
            _avatarNameText.Sized(height: 76),
            Paragraph($"{Localize("PLAYED_BY_COMPUTER")}\n{Localize("NEW_CHALLENGE_NOTE")}", Alignment.UpperCentre),
            Buttons(Button(Localize("TIME_EXTENSION_DECLINE"), Close), PrimaryButton(Localize("Play"), OnChallengeAccepted, Icons.Play))));

    public void Open()
    {
        PickOpponent();
        // The chosen id is kept in a field, so the game shows the same avatar as the popup.
        _avatarId = _opponent.AvatarId ?? SpriteManager.GetLocalisedAvatar(_opponent.Gender, SpriteManager.GetAvatarFromId(WxCoreUserWrapper.Default.GetAvatarId()));
        _avatarImage.Picture = SpriteManager.GetAvatarFromId(_avatarId);
        _avatarNameText.Text = Localize("NEW_CHALLENGE_TITLE", _opponent.FirstName);
        Navigation.Push(Controller);
    }

    public void OnChallengeAccepted()
    {
        Tracking.TrackFTUETutorialFunnel(2, 1, Step, "new_challenge_against_bot_accepted", TutorialController.Funnel);
        Navigation.Pop();
        // The game is queued after the pop, so that it opens once navigation is free.
        Navigation.WhenFree(() => _botGame.CreateBotGame(_opponent.FirstName, _avatarId, Locator.Get<GameController>()));
    }

    public void Close()
    {
        Tracking.TrackFTUETutorialFunnel(2, 3, Step, "new_challenge_against_bot_rejected", TutorialController.Funnel);
        Navigation.Pop();
    }

    protected override void OnCreated() => Controller.OnBackPressed += Close;

    private void PickOpponent()
    {
        var names = Backend.Settings.GetSetting<FTUELocalisedAvatarData?>("LocalisedAvatarData", Json.Read<FTUELocalisedAvatarData>, null);
        var language = SystemLanguages.Current;
        // The second test also switches the language to English, so the lookup below uses a key
        // that exists. If English is missing too, the opponent stays as it was.
        if (names is null || !names.ContainsKey(language) && !names.ContainsKey(language = SystemLanguage.English))
        {
            return;
        }
        // Genders left without names once the player's own is removed are dropped, because Any
        // can't draw from an empty list.
        var genders = names[language].GetCollectionData()
            .Select(static pair => (Gender: pair.Key, Bots: pair.Value.FindAll(static bot => !IsPlayer(bot.FirstName))))
            .Where(static pair => pair.Bots.Count > 0).ToArray();
        if (genders.Length > 0)
        {
            // Gender is drawn before the name, so with one male and nine female names the male one
            // still comes up half the time.
            var (gender, bots) = Any(genders);
            var bot = Any(bots);
            // An id of "12" becomes 12. A missing or non-numeric id becomes null, and Open then
            // picks the avatar.
            _opponent = (bot.FirstName, int.TryParse(bot.DefaultAvatarId, CultureInfo.InvariantCulture, out var id) ? id : null, (int)gender);
        }
    }

    /// <summary>True if the player has this name. The opponent then gets another name.</summary>
    private static bool IsPlayer(string name) => name.Equals(WxCoreUserWrapper.Default.GetUserNameStripped(), StringComparison.CurrentCultureIgnoreCase);

    private static T Any<T>(IReadOnlyList<T> list) => list[Random.Shared.Next(list.Count)];
}
