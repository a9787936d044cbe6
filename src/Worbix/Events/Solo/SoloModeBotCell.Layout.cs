using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

public sealed partial class SoloModeBotCell
{
    private readonly Avatar m_BotImage = new();
    private readonly PlainLabel m_BotNameText = Name();
    private readonly PlainLabel m_BotDescriptionText = Note();
    private readonly PlainLabel _wait = Note();
    private readonly PlainLabel m_MatchScoreText = Text("", Styles.Count, Alignment.Right);
    private readonly LabelTicker m_LabelTicker;
    private readonly Icon m_Locked = Icon(Icons.Locked).Sized(52, 52);
    private readonly Icon m_Completed = Icon(Icons.Check, Tone.Good).Sized(60, 60);
    private readonly Button m_Unlockable;
    private readonly Button m_Playable;
    private readonly Card _card = Card();

    public SoloModeBotCell()
    {
        m_LabelTicker = _wait.Object.Add<LabelTicker>();
        m_Unlockable = PriceButton(CommerceMethodsExtended.Instance.GetProductWithName(UnlockProduct)?.Prices is [var price, ..] ? (int)price.Amount : 0, PurchaseUnlock);
        m_Playable = PrimaryButton(Localize("Play"), PlayMatch);
        m_Locked.Colour = Palette.Text3;
        m_Completed.IsRound = true;
        var lines = Column(0, m_BotNameText.Sized(height: 54), m_BotDescriptionText.Sized(height: 42), _wait.Sized(height: 42)).Grow();
        lines.Alignment = Alignment.Left;
        var row = Row(
            Metrics.Gap, m_BotImage.Sized(96, 96), lines, m_MatchScoreText, m_Locked, m_Unlockable.Sized(176, 92), m_Playable.Sized(176, 92), m_Completed);
        (row.Padding, row.StretchesAcross) = (new Insets(24, 0, Metrics.CardPadding, 0), false);
        this.Sized(height: 140).With(_card.With(row.Fill()).Fill());
    }

    private void ShowBot(string botConfigName)
    {
        var pictures = SoloBotUtils.GetSpriteDataList(botConfigName);
        m_BotImage.Picture = pictures?.GetSpriteDataFromProductId(m_Bot.Name)?.Sprite ?? pictures?.DefaultSprite;
        m_BotNameText.Text = Localize(m_Bot.Name);
        m_BotDescriptionText.Text = Localize(SoloBotUtils.GetLevelLocalizationKey(m_Bot.Level));
        m_MatchScoreText.Text = m_BotProgress is { } match && (match.PlayerScore > 0 || match.BotScore > 0) ? $"{match.PlayerScore}-{match.BotScore}" : "";
    }

    private void SetState(BotCellState state)
    {
        CellState = state;
        _card.IsLive = state == BotCellState.Playable;
        m_BotImage.Object.GetOrAdd<Group>().Alpha = state == BotCellState.Locked ? 0.5f : 1;
        m_Locked.SetActive(state == BotCellState.Locked);
        m_Unlockable.SetActive(state == BotCellState.Unlockable);
        m_Playable.SetActive(state == BotCellState.Playable);
        m_Completed.SetActive(state == BotCellState.Completed);
        _wait.SetActive(state == BotCellState.Unlockable);
        m_BotDescriptionText.SetActive(state != BotCellState.Unlockable);
    }
}
