/*
 * Explains each booster of BoosterInfo.All with its icon, name and description. The constructor
 * builds the rows from that list, so a new entry appears here without a change to this class.
 */
using Worbix.Round;

namespace Worbix.Events;

public sealed class AboutBoostersPopup : ScreenBase
{
    public AboutBoostersPopup() => this.With(
        Scrim(Close),
        Popup([
            Heading(Localize("TOURNAMENT_ABOUT_BOOSTERS")),
            .. BoosterInfo.All.Select(Explain),
            Buttons(PrimaryButton(Localize("REWARDED_BOOSTER_TUTORIAL_POPUP_CONFIRM"), Close))]));

    private static Stack Explain(BoosterInfo booster)
    {
        var row = Row(Metrics.Gap,
            Icon(booster.Icon, Tone.Sky).Sized(104, 104),
            Column(4, Name(booster.Name), Paragraph(booster.About)).Grow());
        row.StretchesAcross = false;
        return row;
    }

    private void Close() => Navigation.Pop();
}
