using System.Numerics;

namespace Worbix.Events;

/// <summary>Shows the player and the participants around them climbing to their new places after a round. The panel is 984 units wide.</summary>
internal sealed class ClimbingPanel : Component
{
    public const float Height = 520;

    /// <summary>If the player is last, the icons take only this part of the width, so that the player's icon climbs a little, too.</summary>
    private const float ShareOfLast = 0.8f;

    private readonly PlainLabel _currentPlace = Heading(alignment: Alignment.Left);
    private readonly PlainLabel _totalPlaces = Note();
    private readonly PlainLabel _comment = Name();
    private readonly PlainLabel _commentTiny = Note();
    private readonly Area _sliderContent = Area();
    private readonly List<TournamentClimbingIcon> _playerIndicators = [];

    /// <param name="icon">The icon of the event or the division.</param>
    public ClimbingPanel(Component icon)
    {
        var place = Row(12, Note(Localize("TOURNAMENT_ROUND_SUMMARY_YOU_ARE_AT")), _currentPlace, _totalPlaces);
        this.With(Card(
            icon.At(28, 28, 104, 104),
            place.At(156, 20, 800, 72),
            _comment.At(156, 90, 650, 52),
            _commentTiny.At(156, 140, 470, 44),
            _sliderContent.At(28 + TournamentClimbingIcon.Width / 2, 28, 928 - TournamentClimbingIcon.Width, Height - 56)).Fill());
    }

    private float Width => _sliderContent.Box.Width;

    public void ShowPlace(int place, int count)
    {
        _currentPlace.Text = Localize("TOURNAMENT_ROUND_SUMMARY_PLACE_X", place);
        _totalPlaces.Text = Localize("TOURNAMENT_ROUND_SUMMARY_OF_X_TODAY", count);
    }

    public void Comment(string title, string text) => (_comment.Text, _commentTiny.Text) = (title, text);

    /// <summary>The best participant is at the right end, the last one at the left.</summary>
    public float GetStart(int place, int count) => count < 2 ? 0 : Width / (count - 1) * (count - 1 - place);

    /// <param name="place">Counted from 0.</param>
    /// <param name="count">How many participants are shown.</param>
    /// <param name="endsWithPlayer">Whether the player has the last place.</param>
    /// <returns>How far from the left end the participant's icon stops.</returns>
    public float GetTarget(int place, int count, bool endsWithPlayer) =>
        count < 2 ? Width / 2
        : endsWithPlayer ? Width - ShareOfLast * Width / (count - 1) * place
        : GetStart(place, count);

    /// <summary>Adds a participant's icon in front of the icons that are already there.</summary>
    public void Add(TournamentClimbingIcon indicator, float start)
    {
        _sliderContent.With(indicator);
        (indicator.Box.AnchorMin, indicator.Box.AnchorMax) = (new Vector2(0, 0), new Vector2(0, 1));
        indicator.Box.ExtraSize = new Vector2(TournamentClimbingIcon.Width, 0);
        indicator.Position = start;
        _playerIndicators.Add(indicator);
    }

    public void Clear()
    {
        _playerIndicators.ForEach(static indicator => indicator.Object.DestroyNow());
        _playerIndicators.Clear();
    }

    public void StartAnimations() => _playerIndicators.ForEach(static indicator => indicator.AnimateMove());
}
