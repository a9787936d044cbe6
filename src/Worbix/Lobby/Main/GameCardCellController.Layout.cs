namespace Worbix.Lobby;

public sealed partial class GameCardCellController
{
    private const float CardHeight = 160;
    private const float ModeHeight = 252;

    private readonly AvatarImage _avatarImage = new();
    private readonly AvatarImage _ownAvatar = new() { HasRim = true };
    private readonly PlainLabel _mainText = Name();
    private readonly Picture _flag = new() { KeepsAspect = true };
    private readonly PlainLabel _secondaryText = Note();
    private readonly Scores _scores = Scores();
    private readonly Icon _waits = new() { Shape = Icons.History, Colour = Palette.Text2 };
    private readonly PlainLabel _lastUpdated = Note();
    private readonly Tag _day = new() { Tone = Tone.Dark, Side = SkiaSharp.SKTextAlign.Center };
    private readonly Tag _notifRibbon = Tag();
    private readonly Badge _chatNotification = Badge();
    private Component? _face;

    /// <summary>A game's card is as wide as the list. When it is the player's turn, the card is ivory and has a button to play.</summary>
    private Card GameCard()
    {
        var isLive = _cellKind == MainTableViewContoller.CellKind.YourTurnGames;
        var name = Row(16, _mainText, Space(), _scores);
        var note = Row(12, _flag.Sized(40, 40), _secondaryText, Space(), _waits.Sized(36, 36), _lastUpdated);
        var end = isLive ? 144 : 32;
        _notifRibbon.Side = SkiaSharp.SKTextAlign.Right;
        var card = new Card { IsLive = isLive }.With(
            _avatarImage.At(28, 20, 108, 108),
            _ownAvatar.At(102, 78, 60, 60),
            _chatNotification.At(98, -4, 58, 58),
            name.Fill(188, 28, end, _cellKind == MainTableViewContoller.CellKind.DUV ? 28 : 76),
            note.Fill(188, 82, end, 28),
            // The ribbon is on the upper edge, because there is no room beside the name.
            _notifRibbon.AlongTop(46, -23, margin: Metrics.CardPadding),
            isLive ? RoundButton(Icons.Play, OnClick, ButtonKind.Primary).AtRight(28, 36, 88, 88) : null);
        return card.AlongTop(isLive ? CardHeight + Metrics.Edge : CardHeight, margin: Metrics.Margin);
    }

    /// <summary>The card of a game mode. In a wide window, the cards are wide, because they have a column of their own beside the games.</summary>
    private Slab ModeCell()
    {
        var isLocked = LockedUntil > 0;
        (_notifRibbon.Tone, _notifRibbon.Icon) = (Tone.Dark, Icons.Locked);
        _secondaryText.SetActive(!isLocked);
        _secondaryText.Colour = Palette.Text;
        _avatarImage.SetAvatarAlpha(isLocked ? 0.5f : 1);
        Slab cell;
        if (OrientationHelper.IsLandscape)
        {
            cell = WideModeCell(_avatarImage, _mainText, _secondaryText, _lastUpdated, isLocked ? _notifRibbon : Chevron()).AlongTop(160);
            // The gap makes the texts begin at the same distance from the left as the texts on the cards of games.
            cell.Object.GetInChildren<Stack>()!.Gap = 56;
        }
        else
        {
            (_mainText.Style, _mainText.Alignment, _secondaryText.Alignment) = (Styles.Count, Alignment.Centre, Alignment.Centre);
            _notifRibbon.Side = SkiaSharp.SKTextAlign.Center;
            cell = new Slab { Tone = Tone.Second, Edge = Metrics.ThickEdge }.AlongTop(ModeHeight).With(
                _avatarImage.Centred(104, 104, y: 48),
                _mainText.AlongBottom(48, 66, margin: 16),
                _secondaryText.AlongBottom(44, 24, margin: 16),
                _notifRibbon.AlongBottom(46, 18, margin: 8),
                _day.AlongTop(46, -23));
        }
        (cell.Tone, cell.Edge) = isLocked ? (Tone.Disabled, 0) : (cell.Tone, cell.Edge);
        return cell.With(_chatNotification.AtRight(-10, -14, 58, 58));
    }
}
