using Newtonsoft.Json;

namespace Worbix.Events;

/// <summary>A chapter of a campaign. Each chapter opens a week after the chapter before.</summary>
public sealed class CampaignWeek
{
    private DateTime? _startDay;

    [JsonProperty("startDate")]
    public string StartDate { get; set => _startDay = CampaignTime.ParseDay(field = value); } = "";

    /// <summary>The product that opens the chapter before its time.</summary>
    [JsonProperty("earlyAccessProductName")]
    public string EarlyAccessProductName { get; set; } = "";

    /// <summary>The opponents, the easiest first.</summary>
    [JsonProperty("bots")]
    public List<BotData> Bots { get; set; } = [];

    [JsonIgnore]
    public bool Started => _startDay < CampaignTime.Now;

    /// <summary>The first opponent who isn't beaten yet. If all are beaten, the last opponent.</summary>
    [JsonIgnore]
    public BotData CurrentBot { get; private set; } = null!;

    /// <summary>The running game against the current bot; 0: none.</summary>
    [JsonIgnore]
    public long BotGameId { get; set; }

    [JsonIgnore]
    public bool Completed { get; set; }

    /// <summary>Whether the player has paid to open the chapter early.</summary>
    [JsonIgnore]
    public bool Purchased { get; set; }

    [JsonIgnore]
    public bool SpecialOfferPopupShown { get; set; }

    [JsonIgnore]
    public bool ChapterUnlockedPopupShown { get; set; }

    public bool Active() => Purchased || Started;

    public TimeSpan GetTimeSpanLeftTillStart() => (_startDay ?? default) - CampaignTime.Now;

    public void SetCurrentBot()
    {
        var next = Bots.Find(static bot => !bot.Completed);
        Completed |= next is null;
        CurrentBot = next ?? Bots[^1];
    }

    public void BotGameWon()
    {
        CurrentBot.Completed = true;
        Tracking.TrackCampaignBotGameFinished(CurrentBot.Id, CurrentBot.Attempts, true);
        SetCurrentBot();
    }

    internal void ImportUserState(WeekUserState state)
    {
        (Completed, Purchased, BotGameId) = (state.Completed, state.Purchased, state.BotGameId);
        (SpecialOfferPopupShown, ChapterUnlockedPopupShown) = (state.SpecialOfferPopupShown, state.ChapterUnlockedPopupShown);
        foreach (var bot in Bots)
        {
            if (state.Bots.Find(kept => kept.Id == bot.Id) is { } kept)
            {
                (bot.Attempts, bot.Completed) = (kept.Attempts, kept.Completed);
            }
        }
    }
}
