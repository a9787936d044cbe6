using Worbix.Account;

namespace Worbix.Scenes;

/// <summary>
/// The header of the main scene. It shows the screen's title, with the back button on its left and the screen's own button on its right. If
/// the screen has no title, it shows the player's level and purse.
/// </summary>
public sealed class WorbixHeaderController : HeaderController
{
    public const float Height = 192;

    private readonly LevelProgressBar _progressBar = new LevelProgressBar().At(48, 48, 440, 112).OnClick(ShowLevels);
    private readonly Area _purse = Area(
        new CoinCounter().AtRight(336, 68, 264, 72),
        new ChipCounter().AtRight(48, 68, 264, 72));
    private readonly Stack _right = Row(16);

    public WorbixHeaderController()
    {
        var standing = Area(_progressBar, _purse.Fill()).Fill();
        m_logo = Area(standing).Fill();
        m_title = Title().AlongTop(64, 76, margin: 168);
        _right.Alignment = Alignment.Right;
        this.AlongTop(Height).WideAcross(0, Height).With(m_logo, m_title, _right.AtRight(48, 60, 400, 96));

        var back = IconButton(Icons.Back, GoBack).At(48, 60, 96, 96);
        m_logo.Object.Add(new HeaderEnabler
        {
            m_header = standing.Object,
            m_topRect = Object,
            m_topHeightPortrait = Height,
            m_topHeightLandscape = Height,
            m_topLeftButton = back.Object,
            m_topRightButton = _right.Object,
            m_cornerButtonScaleLanscape = 1,
        });

        Add(HeaderButtonOption.Back, back, this);
        // The screens that show these buttons decide what a press does.
        Add(HeaderButtonOption.Store, IconButton(Icons.Shop), _right);
        Add(HeaderButtonOption.Settings, IconButton(Icons.Settings), _right);
        Add(HeaderButtonOption.Done, IconButton(Icons.Check), _right);
        Add(HeaderButtonOption.Next, IconButton(Icons.Forward), _right);
        Add(HeaderButtonOption.Save, IconButton(Icons.Check, kind: ButtonKind.Primary), _right);
        Add(HeaderButtonOption.Chat, IconButton(Icons.Chat), _right);
        Add(HeaderButtonOption.Language, IconButton(Icons.Language), _right);
        Add(HeaderButtonOption.CampaignShare, IconButton(Icons.Share), _right);
        Add(HeaderButtonOption.EditProfile, IconButton(Icons.Edit), _right);
        Add(HeaderButtonOption.Block, IconButton(Icons.Block), _right);
        Add(HeaderButtonOption.GameZoom, IconButton(Icons.ZoomIn), _right);
    }

    /// <summary>The buttons take the places of the level and the purse.</summary>
    public override void EnableButtons(HeaderButtonOption[] options)
    {
        base.EnableButtons(options);
        ShowProgressBar(!options.Contains(HeaderButtonOption.Back));
        Show(_purse.Object, options.All(static option => option == HeaderButtonOption.Back));
    }

    public void ShowProgressBar(bool show) => Show(_progressBar.Object, show);

    private void Add(HeaderButtonOption option, Button button, Component place)
    {
        place.With(button.Hidden());
        m_buttons.Add(new HeaderButtonConfiguration(option, button.Object));
    }

    private static void ShowLevels() => Locator.FindReference<PlayerStatsController>()?.Open();

    private static void GoBack() => Locator.Get<ViewNavigationManager>().OnBackPressed();
}
