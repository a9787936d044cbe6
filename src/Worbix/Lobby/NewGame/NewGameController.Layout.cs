using Worbix.Look;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

public sealed partial class NewGameController
{
    private readonly PlainLabel _language;

    public NewGameController()
    {
        var screen = Screen(
            new Wordmark { HasFriends = true }.At(53, 563, 974, 154),
            Text(Localize("START_INVITATION"), Styles.Title with { Weight = FontWeight.SemiBold }, Alignment.Centre).AlongTop(70, 791),
            Caption(Localize("Select board language"), Alignment.Centre).AlongTop(50, 1170),
            IconButton(Icons.Previous, () => TurnLanguage(-1)).At(96, 1236, 96, 96),
            _language = Name(alignment: Alignment.Centre).At(208, 1236, 664, 96),
            IconButton(Icons.Next, () => TurnLanguage(1)).At(888, 1236, 96, 96),
            PrimaryButton(Localize("Practice"), PracticeModeClicked, Icons.Practice).At(96, 1410, 888, 160));
        screen.Glow = 620;
        this.Fill().With(screen);
    }
}
