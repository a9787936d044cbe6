/*
 * Builds the row of one bot in the solo ladder and switches its parts with the bot's state. The
 * constructor creates every control once; InitBotConfig then fills in the pictures, texts and
 * scores, and SetState decides which of them are visible. InitBotConfig reads the bot and its
 * progress from fields, so these must be set before it is called.
 */
namespace Worbix.Events;

public sealed partial class SoloModeBotCell
{
    private readonly Avatar _botImage = new();
    private readonly PlainLabel _botNameText = Name();
    private readonly PlainLabel _botDescriptionText = Note();
    private readonly PlainLabel _wait = Note();
    private readonly Stack _waiting = Row(12);
    private readonly Scores _matchScores = Scores();

    /// <summary>The scores of a lost round, in small type to leave room for the button that unlocks the next attempt.</summary>
    private readonly PlainLabel _lostScores = Note(alignment: Alignment.Right);
    private readonly LabelTicker _labelTicker;
    private readonly Icon _locked = Icon(Icons.Locked).Sized(52, 52);
    private readonly Icon _completed = Icon(Icons.Check, Tone.Good).Sized(60, 60);
    private readonly Button _unlockable;
    private readonly Button _playable;
    private readonly Card _card = Card();

    public SoloModeBotCell()
    {
        _labelTicker = _wait.Object.Add<LabelTicker>();
        // The price is the product's first one, cut to a whole number; it is 0 if the product or
        // its prices are missing.
        _unlockable = PriceButton(Backend.Commerce.GetProductWithName(UnlockProduct)?.Prices is [var price, ..] ? (int)price.Amount : 0, PurchaseUnlock);
        _playable = PrimaryButton(Localize("Play"), PlayMatch);
        _completed.IsRound = true;
        _waiting.With(_wait.Grow(), _lostScores);
        // The waiting line and the description have the same height, and SetState shows only one
        // of them, so the row doesn't jump.
        var lines = Column(0, _botNameText.Sized(height: 54), _botDescriptionText.Sized(height: 42), _waiting.Sized(height: 42)).Grow();
        lines.Alignment = Alignment.Left;
        var row = Row(
            Metrics.Gap, _botImage.Sized(96, 96), lines, _matchScores, _locked, _unlockable.Sized(176, 92), _playable.Sized(176, 92), _completed);
        (row.Padding, row.StretchesAcross) = (new Insets(24, 0, Metrics.CardPadding, 0), false);
        this.Sized(height: 140).With(_card.With(row.Fill()).Fill());
    }

    private void InitBotConfig(string botConfigName)
    {
        var pictures = SoloBotUtils.GetSpriteDataList(botConfigName);
        // A bot without a picture of its own gets the default one; without a picture list there is
        // none.
        _botImage.Picture = pictures?.GetSpriteDataFromProductId(_bot.Name)?.Sprite ?? pictures?.DefaultSprite;
        _botNameText.Text = Localize(_bot.Name);
        _botDescriptionText.Text = Localize(SoloBotUtils.GetLevelLocalizationKey(_bot.Level));
        _matchScores.Show(_botProgress?.PlayerScore ?? 0, _botProgress?.BotScore ?? 0);
        _lostScores.Text = Worbix.Look.Scores.Text(_botProgress?.PlayerScore ?? 0, _botProgress?.BotScore ?? 0);
    }

    private void SetState(BotCellState state)
    {
        // EventView searches the cells by this value to scroll to the playable bot and to decide
        // whether to offer another round.
        CellState = state;
        // One score above zero is enough, so 0 to 3 counts as played, but 0 to 0 doesn't.
        var hasPlayed = _botProgress is { PlayerScore: > 0 } or { BotScore: > 0 };
        _matchScores.SetActive(hasPlayed && state != BotCellState.Unlockable);
        // This label lies inside the waiting line, so it is seen only while that line is active,
        // which is when the large scores are hidden.
        _lostScores.SetActive(hasPlayed);
        _card.IsLive = state == BotCellState.Playable;
        _locked.Colour = Palette.Text3;
        _botImage.Object.GetOrAdd<Group>().Alpha = state == BotCellState.Locked ? 0.5f : 1;
        _locked.SetActive(state == BotCellState.Locked);
        _unlockable.SetActive(state == BotCellState.Unlockable);
        _playable.SetActive(state == BotCellState.Playable);
        _completed.SetActive(state == BotCellState.Completed);
        _waiting.SetActive(state == BotCellState.Unlockable);
        _botDescriptionText.SetActive(state != BotCellState.Unlockable);
    }
}
