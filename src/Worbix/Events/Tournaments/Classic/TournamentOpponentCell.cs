/*
 * Shows a participant's rank, picture, name and score, and opens his details on a click.
 * CreateCard and CreateRow each pass a layout to the private constructor, which places the same
 * controls in different ways. SetCellData then fills the cell, and SetTopListPositionIndicator can
 * add how far the participant has moved. The player's own cell is marked as live and doesn't react
 * to clicks.
 */
using Worbix.Account;
using Worbix.Wire.Games;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>A participant of a tournament, as a card in a strip or as a row of a list. Leads to his details.</summary>
public sealed class TournamentOpponentCell : TableCell
{
    public const float CardWidth = 224;
    public const float CardHeight = 304;
    /// <summary>
    /// The card in a row is 128 high, so 16 stay free between two rows.
    /// </summary>
    public const float RowHeight = 144;

    private readonly AvatarImage _avatarImage = new() { ShowsLevel = true };
    private readonly PlainLabel username = Text("", Styles.Count);
    private readonly PlainLabel rank = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel score = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel positionGain = Note();
    private readonly Icon arrow = Icon(Icons.Up);
    private readonly Card _card;
    private WorbixUser? user;
    private PlayerDetailController m_PlayerDetailController = null!;

    /// <summary>
    /// The field initialisers have run by now, so the layout can place the cell's controls. It gets
    /// the cell as a parameter because the static lambdas can't capture it.
    /// </summary>
    private TournamentOpponentCell(Func<TournamentOpponentCell, Card> layout)
    {
        this.With(_card = layout(this).OnClick(CellClicked));
        HideGain();
    }

    public static TournamentOpponentCell CreateCard()
    {
        var cell = new TournamentOpponentCell(static cell => Card(
            cell.rank.At(16, 12, 64, 48),
            cell._avatarImage.At(52, 56, 120, 120),
            cell.username.AlongTop(48, 192, 12),
            cell.score.AlongTop(48, 240, 12)).Fill()).Sized(CardWidth, CardHeight);
        cell.username.Alignment = Alignment.Centre;
        return cell;
    }

    /// <summary>
    /// Only this layout places the arrow and the gain, so a card doesn't show a change of position.
    /// </summary>
    public static TournamentOpponentCell CreateRow() => new(static cell => Card(
        cell.rank.At(20, 32, 64, 64),
        cell._avatarImage.At(100, 18, 92, 92),
        cell.username.Fill(220, 0, 330, 0),
        cell.arrow.AtRight(270, 46, 36, 36),
        cell.positionGain.AtRight(190, 40, 72, 48),
        cell.score.AtRight(28, 40, 150, 48)).AlongTop(128, 0, Metrics.Margin));

    public void SetCellData(int currentRank, WorbixUser newUser, int currentScore)
    {
        user = newUser;
        var shown = new WxUserWrapper(newUser);
        _avatarImage.SetAvatar(shown, 0, -1);
        username.DoEmojiText(shown.GetUserNameStripped());
        (rank.Text, score.Text) = (Numbers.Text(currentRank), Numbers.Text(currentScore));
        // CellClicked reads this flag too, so it decides both how the cell looks and whether it
        // opens the details.
        _card.IsLive = newUser.userId == CoreSessionPlayerPersistedData.Instance.GetUserId();
        _card.InkContent();
    }

    /// <param name="oldPosition">-1 when there was none.</param>
    public void SetTopListPositionIndicator(int oldPosition, int newPosition, Sprite up_arrow, Sprite down_arrow)
    {
        // Clears the previous change first, so that a cell without an old position, or with the
        // same one, shows none.
        HideGain();
        if (oldPosition != -1 && oldPosition != newPosition)
        {
            // A smaller number is a better place: from 5 to 2 gives the up arrow and 3, from 2 to
            // 5 the down arrow and 3.
            var isUp = newPosition < oldPosition;
            (arrow.Shape, arrow.Colour) = isUp ? (up_arrow, Palette.Good) : (down_arrow, Palette.BadLight);
            positionGain.Text = Numbers.Text(Math.Abs(oldPosition - newPosition));
            arrow.SetActive(true);
            positionGain.SetActive(true);
        }
    }

    public void CellClicked()
    {
        if (user is not null && !_card.IsLive)
        {
            m_PlayerDetailController.Open(new WxUserWrapper(user));
        }
    }

    protected override void OnCreated() => Locator.LocateFirst(out m_PlayerDetailController);

    private void HideGain()
    {
        arrow.SetActive(false);
        positionGain.SetActive(false);
    }
}
