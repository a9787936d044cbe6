using Worbix.Account;
using Worbix.Help;
using static Worbix.Help.Localisation;

namespace Worbix;

/// <summary>Asks the player whether advertisers may recognise the device. The answer stays on the device, and no advertiser gets it.</summary>
internal sealed class HouseConsent : Consent
{
    /// <summary>1 if the player has agreed, -1 if they haven't, and 0 if they weren't asked yet. A logout keeps this value.</summary>
    private const string AnswerKey = SettingsAccountController.ConsentKey;

    public override bool HasChoices => true;

    private static IReadOnlyList<ServiceConsent> Answer => [new(ConsentApi.AdjustTemplateId, Preferences.GetInt(AnswerKey) > 0)];

    public override Task<ConsentStatus> Start() => Task.FromResult(new ConsentStatus(Preferences.GetInt(AnswerKey) == 0, Answer));

    public override Task<IReadOnlyList<ServiceConsent>> ShowFirstLayer()
    {
        SetLanguage(WorbixTovCenter.GameLanguage);
        var answer = new TaskCompletionSource<IReadOnlyList<ServiceConsent>>();
        var layer = new Layer { Order = 2 };
        Host.Current.Scenes.Active.Add(layer.With(new Card(Preferences.GetInt(AnswerKey) > 0)
        {
            Closed = () =>
            {
                layer.Object.Destroy();
                answer.SetResult(Answer);
            },
        }.Fill()));
        return answer.Task;
    }

    private sealed class Card : HouseCard
    {
        private readonly Toggle _isAllowed;

        public Card(bool isAllowed) => this.With(Screen(Popup(
            Crest(Icons.Privacy, Tone.Second),
            Heading(GetString("tracking_plate_title")),
            Paragraph(GetString("tracking_plate_description"), Alignment.UpperCentre),
            _isAllowed = Checkbox(GetString("tracking_title"), isAllowed),
            Buttons(PrimaryButton(GetString("ok"), Close)))));

        protected override void OnClosing() => Preferences.SetInt(AnswerKey, _isAllowed.IsOn ? 1 : -1);
    }
}
