/*
 * Lays out a popup with three opponents and fills it with one chapter's data. The constructor
 * builds the fixed layout, so whatever depends on the chapter stays blank until Initialize gets
 * the campaign and the week's index. The scrim and the Later button only close the popup, while
 * the main button also leads on to the chapter list.
 */
namespace Worbix.Events;

/// <summary>Says that a chapter has opened, and shows its opponents.</summary>
public sealed class CampaignChapterUnlockedPopup : ViewBase, IInitializeView<CampaignData, int>
{
    /// <summary>The pictures on the left, right and in the middle, each with its opponent's index. The strongest is in the middle.</summary>
    private readonly (Avatar Picture, int Bot)[] _characters = [(new Avatar { HasRim = true }, 2), (new Avatar { HasRim = true }, 1), (new Avatar(), 3)];
    private readonly RichLabel _eventNameText = new() { Style = Styles.Count, Colour = Palette.Text2, Alignment = Alignment.Centre };
    private readonly PlainLabel _chapterUnlockedText = Heading();
    private readonly Button _play;
    private CampaignData _campaignData = null!;

    public CampaignChapterUnlockedPopup()
    {
        _play = PrimaryButton("", OpenChapterView);
        this.With(Scrim(ClosePopup), Popup(
            Area(
                _characters[0].Picture.Centred(168, 168, -190, 24),
                _characters[1].Picture.Centred(168, 168, 190, 24),
                _characters[2].Picture.Centred(228, 228)).Sized(height: 244),
            _eventNameText.Sized(height: 56),
            _chapterUnlockedText.Sized(height: 76),
            Paragraph(Localize("CHRISTMAS_CHAPTER_UNLOCKED_HYPE"), Alignment.Centre),
            Buttons(Button(Localize("Later"), ClosePopup), _play)));
    }

    public void Initialize(CampaignData campaign, int weekIndex)
    {
        _campaignData = campaign;
        foreach (var (picture, bot) in _characters)
        {
            // A chapter with too few opponents leaves a picture empty instead of failing: with
            // three opponents, indexes 1 and 2 are found, but index 3 in the middle gives null.
            picture.Picture = campaign.Weeks[weekIndex].Bots.ElementAtOrDefault(bot) is { } data ? SpriteManager.GetAvatarFromId(data.AvatarId) : null;
        }
        _eventNameText.Text = campaign.Title;
        // Indexes start at 0 but players count from 1, so week 0 is shown as chapter 1.
        _chapterUnlockedText.Text = Localize("CHAPTER_X_UNLOCKED", weekIndex + 1);
        _play.Face.Text = Localize("PLAY_CHAPTER", weekIndex + 1);
    }

    public void OpenChapterView()
    {
        ClosePopup();
        // Waits until navigation is free, so that opening the chapters doesn't collide with
        // closing this popup.
        Navigation.WhenFree(() => Locator.Get<CampaignManager>().OpenChapters(_campaignData, "ChapterUnlockedPopup"));
    }

    public void ClosePopup() => Navigation.Pop();
}
