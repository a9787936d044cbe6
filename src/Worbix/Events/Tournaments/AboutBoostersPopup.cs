using static Worbix.Client.LocalizationManager;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>Says what each booster does.</summary>
public sealed class AboutBoostersPopup : ScreenBase
{
    public AboutBoostersPopup() => this.With(
        Scrim(Close),
        Popup(
            Heading(Localize("TOURNAMENT_ABOUT_BOOSTERS")),
            Booster(Icons.Time, Localize("BOOSTER_TimeExtension"), Localize("BOOSTER_TimeExtension_ABOUT")),
            Booster(Icons.Board, Localize("BOOSTER_BonusTile"), Localize("BOOSTER_BonusTile_ABOUT")),
            Booster(Icons.Words, Localize("BOOSTER_ExtraWords"), Localize("BOOSTER_ExtraWords_ABOUT")),
            Buttons(PrimaryButton(Localize("REWARDED_BOOSTER_TUTORIAL_POPUP_CONFIRM"), Close))));

    private static Stack Booster(Sprite icon, string name, string about)
    {
        var row = Row(Metrics.Gap,
            Icon(icon, Tone.Sky).Sized(104, 104),
            Column(4, Name(name), Paragraph(about)).Grow());
        row.StretchesAcross = false;
        return row;
    }

    private void Close() => Navigation.Pop();
}
