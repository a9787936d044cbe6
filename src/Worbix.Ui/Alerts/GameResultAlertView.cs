using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;
using static Worbix.Ui.AlertLayout;

namespace Worbix.Ui;

/// <summary>
/// Shows how a game has ended, with a word on tiles, and with confetti for the winner. A press beside the alert doesn't close it, because quick players
/// still press where the last screen's button was.
/// </summary>
public sealed class GameResultAlertView : ChoiceAlertViewNew
{
    private readonly Crest _band = Crest(Icons.Won, Tone.Gold);
    private readonly Area _tiles = Area().Sized(height: 170);
    private readonly Label _title = Title();
    private readonly Label _bodyText = Body();
    private readonly Button _confirmButton;
    private readonly Button _close;
    private readonly Button _newGame;
    private Action? _onNewGame;

    public GameResultAlertView() => this.ShowOver(
        Scrim(),
        _band,
        _tiles,
        _title,
        _bodyText,
        Buttons(_close = Button(Localize("GAME_RESULT_CLOSE"), Cancel), _confirmButton = PrimaryButton("", Confirm)),
        _newGame = QuietButton(Localize("NEW_GAME_RANDOM_OPPONENT"), () => Choose(_onNewGame, closes: true)));

    public GameResult Result { get; set; }

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is GameResultAlertData { GameResult: var result } game)
        {
            Result = result;
            var visual = GameResultVisual.Of(result);
            (_band.Shape, _band.Tone) = (visual.Icon, visual.Band);
            _tiles.With(Tiles(Localize(visual.Tiles), 128, 18, visual.TileState).Fill());
            (_title.Text, _bodyText.Text) = (game.Title ?? Localize(visual.Title), game.BodyText ?? Localize(visual.BodyText));
            _confirmButton.IsInteractable = game.ConfirmIsInteractable;
            // The tutorial's game has no rematch, so the button only closes the alert.
            _confirmButton.Face.Text = Localize(game.OnConfirm is null ? "OK" : "Rematch");
            _close.SetActive(game.OnConfirm is not null);
            _onNewGame = game.OnNewGame;
            _newGame.SetActive(_onNewGame is not null);
            if (visual.HasConfetti)
            {
                this.With(new Confetti().Fill());
            }
        }
    }
}
