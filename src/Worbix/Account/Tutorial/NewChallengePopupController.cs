using System.Globalization;
using Worbix.Round;
using Worbix.Wire;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Somebody from the player's own country challenges him to a first game.</summary>
public sealed class NewChallengePopupController : BehaviourBase
{
    private const string Step = "new_challenge_against_bot";

    private readonly Avatar m_AvatarImage = new();
    private readonly PlainLabel m_AvatarNameText = Heading();
    private readonly TutorialBotGame m_BotGame = new();
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private IDisposable? m_Disposable;
    private (string FirstName, int AvatarId) m_AvatarData = ("Robin", 0);

    public NewChallengePopupController() => this.With(
        Scrim(),
        Popup(
            Engine.Ui.Area(m_AvatarImage.Centred(240, 240)).Sized(height: 250),
            m_AvatarNameText.Sized(height: 76),
            Paragraph(Localize("NEW_CHALLENGE_NOTE"), Alignment.UpperCentre),
            Buttons(Button(Localize("Later"), Close), PrimaryButton(Localize("Play"), OnChallengeAccepted, Icons.Play))));

    public void Open()
    {
        m_AvatarImage.Picture = SpriteManager.GetAvatarFromId(m_AvatarData.AvatarId);
        m_AvatarNameText.Text = string.Format(Localize("NEW_CHALLENGE_TITLE"), m_AvatarData.FirstName);
        m_NavigationManager.Push(m_ViewController);
    }

    public void OnChallengeAccepted()
    {
        Tracking.TrackFTUETutorialFunnel(2, 1, Step, "new_challenge_against_bot_accepted", TutorialController.Funnel);
        m_NavigationManager.Pop();
        Locator.LocateFirst(out GameController round);
        m_NavigationManager.WhenFree(() => m_BotGame.CreateBotGame(m_AvatarData.FirstName, m_AvatarData.AvatarId, round));
    }

    public void Close()
    {
        Tracking.TrackFTUETutorialFunnel(2, 3, Step, "new_challenge_against_bot_rejected", TutorialController.Funnel);
        m_NavigationManager.Pop();
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_Disposable = CommonMethodsExtended.Instance.OnSettingsReceived.Subscribe(_ => PickOpponent());
    }

    protected override void OnDestroyed() => m_Disposable?.Dispose();

    private void PickOpponent()
    {
        var names = CommonMethodsExtended.Instance.GetSetting<FTUELocalisedAvatarData?>("LocalisedAvatarData", Json.Read<FTUELocalisedAvatarData>, null);
        var language = SystemLanguages.Current;
        if (names is null || !names.ContainsKey(language) && !names.ContainsKey(language = SystemLanguage.English))
        {
            return;
        }
        if (names[language].GetCollectionData().Where(static pair => pair.Value.Count > 0).ToArray() is { Length: > 0 } genders)
        {
            var (gender, bots) = Any(genders);
            var bot = Any(bots);
            m_AvatarData = (bot.FirstName, int.TryParse(bot.DefaultAvatarId, CultureInfo.InvariantCulture, out var id) ? id : SpriteManager.GetLocalisedAvatar((int)gender));
        }
    }

    private static T Any<T>(IReadOnlyList<T> list) => list[Random.Shared.Next(list.Count)];
}
