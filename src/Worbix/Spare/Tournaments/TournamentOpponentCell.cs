/*
 * Shows one participant in either of two layouts, which CreateCard and CreateRow pass to the
 * private constructor. SetCellData must come first: it stores the user that a click opens and
 * marks the player's own card, which the later methods read from IsLive.
 * SetTopListPositionIndicator can then add an arrow and the number of places gained or lost.
 */
using Worbix.Account;

namespace Worbix.Events;

/// <summary>A participant of a tournament, as a card in a strip or as a row of a list. A click opens their details.</summary>
public sealed class TournamentOpponentCell : TableCell
{
    public const float CardWidth = 224;
    public const float CardHeight = 304;
    public const float RowHeight = 144;

    private readonly AvatarImage _avatarImage = new() { ShowsLevel = true };
    private readonly PlainLabel _username = Text("", Styles.Count);
    private readonly PlainLabel _rank = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel _score = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel _positionGain = Note();
    private readonly Icon _arrow = Icon(Icons.Up);
    private readonly Card _card;
    private WorbixUser? _user;

    /// <summary>
    /// The layout gets the cell as an argument because the static lambdas can't capture it. The
    /// labels it arranges already exist, since field initialisers run before this body.
    /// </summary>
    private TournamentOpponentCell(Func<TournamentOpponentCell, Card> layout)
    {
        this.With(_card = layout(this).OnClick(CellClicked));
        HideGain();
    }

    public static TournamentOpponentCell CreateCard()
    {
        // The arrow and the gain aren't placed in this layout; only rows have room for them.
        var cell = new TournamentOpponentCell(static cell => Card(
            cell._rank.At(16, 12, 64, 48),
            cell._avatarImage.At(52, 56, 120, 120),
            cell._username.AlongTop(48, 192, 12),
            cell._score.AlongTop(48, 240, 12)).Fill()).Sized(CardWidth, CardHeight);
        cell._username.Alignment = Alignment.Centre;
        return cell;
    }

    /// <summary>
    /// The card is 128 high within a RowHeight of 144, which leaves 16 between rows. The name stops
    /// 330 from the right, clear of the arrow, whose left edge is at 306.
    /// </summary>
    public static TournamentOpponentCell CreateRow() => new(static cell => Card(
        cell._rank.At(20, 32, 64, 64),
        cell._avatarImage.At(100, 18, 92, 92),
        cell._username.Fill(220, 0, 330, 0),
        cell._arrow.AtRight(270, 46, 36, 36),
        cell._positionGain.AtRight(190, 40, 72, 48),
        cell._score.AtRight(28, 40, 150, 48)).AlongTop(128, 0, Metrics.Margin));

    public void SetCellData(int currentRank, WorbixUser newUser, int currentScore)
    {
        _user = newUser;
        var shown = new WxUserWrapper(newUser);
        _avatarImage.SetAvatar(shown, 0, -1);
        _username.DoEmojiText(shown.GetUserNameStripped());
        (_rank.Text, _score.Text) = (Numbers.Text(currentRank), Numbers.Text(currentScore));
        // True only for the player's own entry. It also decides the arrow's colour and whether a
        // click opens anything.
        _card.IsLive = newUser.userId == Backend.Player.GetUserId();
        _card.InkContent();
    }

    /// <param name="oldPosition">The participant's place before, or -1 if they had no place.</param>
    public void SetTopListPositionIndicator(int oldPosition, int newPosition, Sprite up_arrow, Sprite down_arrow)
    {
        // Clears the result of an earlier call first, because a participant with no former place
        // or an unchanged one skips the block below.
        HideGain();
        if (oldPosition != -1 && oldPosition != newPosition)
        {
            // A smaller number is a better place: from 5 to 2 points up and shows 3, from 2 to 5
            // points down and also shows 3.
            var isUp = newPosition < oldPosition;
            _arrow.Shape = isUp ? up_arrow : down_arrow;
            // The shade depends on the card as well as the direction, so the player's own card has
            // its own pair of colours.
            _arrow.Colour = (isUp, _card.IsLive) switch
            {
                (true, true) => Palette.GoodDeep,
                (true, false) => Palette.Good,
                (false, true) => Palette.Bad,
                (false, false) => Palette.BadLight,
            };
            _positionGain.Text = Numbers.Text(Math.Abs(oldPosition - newPosition));
            _arrow.SetActive(true);
            _positionGain.SetActive(true);
        }
    }

    public void CellClicked()
    {
        // The user is null until SetCellData has run, and the player's own card opens no details.
        if (_user is not null && !_card.IsLive)
        {
            Locator.Get<PlayerDetailController>().Open(new WxUserWrapper(_user));
        }
    }

    private void HideGain()
    {
        _arrow.SetActive(false);
        _positionGain.SetActive(false);
    }
}
