/*
 * Builds a podium step with the score, the name and the shirt stacked above it. The place given to
 * the constructor fixes height and colours, while SetupWithTeam and SetupEmpty can be called
 * repeatedly to fill or hide the cell.
 */
namespace Worbix.Lobby;

/// <summary>One of the three best teams of a league, on its step of the podium.</summary>
public sealed class TeamPodiumCell : BehaviourBase
{
    private readonly Picture _teamIcon = new() { KeepsAspect = true };
    private readonly PlainLabel _teamName = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel _scoreText = Note(alignment: Alignment.Centre);

    /// <param name="place">1 for the best team.</param>
    public TeamPodiumCell(int place)
    {
        // Better places stand higher: 190 for place 1, 150 for place 2 and 110 for place 3.
        var (step, tone) = (230 - 40 * place, place == 1 ? Tone.Gold : Tone.Second);
        var number = Text($"{place}", Styles.Score, Alignment.Centre);
        (number.Colour, _scoreText.Colour) = (tone.Label, Palette.Text);
        // The offsets start from the step's height, so the whole stack rises with it. For place 1
        // the score begins at 200, the name at 242 and the shirt at 296.
        this.With(
            new Slab { Tone = tone, Corner = Metrics.CellCorner }.With(number.Fill(bottom: 8)).AlongBottom(step),
            _scoreText.AlongBottom(44, step + 10),
            _teamName.AlongBottom(48, step + 52),
            _teamIcon.AlongBottom(140, step + 106));
    }

    public void SetupWithTeam(Team team)
    {
        // The cell may have been hidden by SetupEmpty for an earlier league.
        SetActive(true);
        _scoreText.Text = Numbers.Text(team.stats?.score ?? 0);
        _teamName.DoEmojiText(team.name);
        _teamIcon.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
    }

    public void SetupEmpty() => SetActive(false);
}
