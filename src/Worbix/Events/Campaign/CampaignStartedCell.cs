/*
 * Shows a campaign in a list as a header that can be tapped, with one cell below it for each
 * running game in the cache. Initialize can be called repeatedly on the same object: it refills
 * the game cells it has, creates missing ones and destroys the surplus. Describe picks the
 * header's status text and picture. A tap on the header passes the campaign to CampaignManager.
 */
namespace Worbix.Events;

/// <summary>A campaign in the list of games, with its running games.</summary>
public sealed class CampaignStartedCell : BehaviourBase
{
    private readonly Avatar _avatarImage = new();
    private readonly RichLabel _titleText = new() { Style = Styles.Name, Colour = Palette.Text, Alignment = Alignment.Left };
    private readonly RichLabel _descriptionText = new() { Style = Styles.Note, Colour = Palette.Text, Alignment = Alignment.Left };
    private readonly Stack _cellParent = Column(16);
    /// <summary>
    /// After Initialize this holds exactly the cells that are shown, in the order of the chapters.
    /// HasGames depends on that.
    /// </summary>
    private readonly List<CampaignBotGameCell> _games = [];
    private CampaignData _campaignData = null!;

    public CampaignStartedCell()
    {
        var lines = Column(0, _titleText, _descriptionText);
        lines.Alignment = Alignment.Left;
        Object.Add(new Stack { Gap = 16, Padding = new Insets(Metrics.Margin, 0, Metrics.Margin, Metrics.Gap) });
        this.With(
            new Slab { Tone = Tone.Second, Edge = Metrics.ThickEdge }.Sized(height: 200).With(
                _avatarImage.At(28, 31, 128, 128),
                lines.Fill(188, 0, 96, Metrics.ThickEdge),
                Chevron().AtRight(28, 69, 52, 52)).OnClick(OpenCampaignView),
            _cellParent);
    }

    /// <summary>Whether the cell shows running games of the campaign.</summary>
    public bool HasGames => _games.Count > 0;

    private CampaignManager CampaignManager => field ??= Locator.Get<CampaignManager>();

    public void Initialize(CampaignData campaign)
    {
        _campaignData = campaign;
        _titleText.Text = campaign.CanPlay ? campaign.Title : campaign.AddGame(campaign.PrefabConfig.NewTitle);
        (_descriptionText.Text, _avatarImage.Picture) = Describe();
        // Counts the cells filled so far, and is also the index of the next cell to reuse. If two
        // cells exist and only the third chapter has a game now, cell 0 gets index 2, count ends
        // at 1, and cell 1 is removed.
        var count = 0;
        foreach (var (index, week) in campaign.Weeks.Index())
        {
            // Games that were begun on another device are only known after the server's next response.
            if (week.BotGameId != 0 && Backend.Games.GetGameFromCache(week.BotGameId) is not null)
            {
                if (count == _games.Count)
                {
                    _games.Add(campaign.PrefabConfig.BotGameCellPrefab.Create(_cellParent));
                }
                _games[count++].Initialize(campaign, index);
            }
        }
        // The cells must be destroyed before RemoveRange, which drops the list's references to
        // them but leaves their objects alone.
        foreach (var game in _games[count..])
        {
            game.Object.Destroy();
        }
        _games.RemoveRange(count, _games.Count - count);
        _cellParent.SetActive(count > 0);
    }

    public void OpenCampaignView()
    {
        // A tap does nothing until the manager is initialized.
        if (CampaignManager.Initialized)
        {
            CampaignManager.Open(_campaignData, "StartedCell");
        }
    }

    /// <summary>
    /// The order of the checks matters: a completed campaign comes first, then one that can't be
    /// played yet, then the wait for a chapter, and last the time until the campaign ends.
    /// </summary>
    private (string Text, Sprite Picture) Describe()
    {
        var campaign = _campaignData;
        if (campaign.Completed)
        {
            return (Localize("CHRISTMAS_EVENT_CELL_COMPLETED"), SpriteManager.GetEventSprite());
        }
        if (!campaign.CanPlay)
        {
            return (
                $"{CampaignTime.Describe(campaign.GetTimeSpanLeftTillStart(), "CHRISTMAS_EVENT_STARTS_IN_X_Y")}\n{Localize("TAP_TO_PLAY_NOW")}",
                SpriteManager.GetEventSprite());
        }
        // The first inactive chapter is the next to open, so its start is counted down and its
        // opponent is pictured. A player with the special offer has no chapter to wait for and
        // sees the campaign's end instead, as does one whose chapters are all active.
        return !campaign.SpecialOfferPurchased && campaign.Weeks.Find(static week => !week.Active()) is { } next
            ? (CampaignTime.Describe(next.GetTimeSpanLeftTillStart(), "CHRISTMAS_NEW_CHAPTER_IN_X_Y"), GetAvatar(next))
            : ($"{Localize("CHRISTMAS_EVENT_CELL_PLAY_NOW")}\n{CampaignTime.Describe(campaign.GetTimeSpanLeftTillEnd(), "CHRISTMAS_EVENT_ENDS_IN_X_Y")}",
                GetAvatar(campaign.Weeks[^1]));
    }

    /// <summary>
    /// SetCurrentBot must have run for the week, because CurrentBot is null until then. In a
    /// completed week this is the last opponent.
    /// </summary>
    private static Sprite GetAvatar(CampaignWeek week) => SpriteManager.GetAvatarFromId(week.CurrentBot.AvatarId);
}
