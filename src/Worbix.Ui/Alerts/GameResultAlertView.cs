using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;
using static Worbix.Ui.AlertLayout;

namespace Worbix.Ui;

/// <summary>How a game ended, with a word on tiles, and confetti for the winner.</summary>
public sealed class GameResultAlertView : ChoiceAlertViewNew
{
    private readonly Crest m_Band = Crest(Icons.Won, Tone.Gold);
    private readonly Area m_Tiles = Area().Sized(height: 170);
    private readonly Label m_Title = Title();
    private readonly Label m_BodyText = Body();
    private readonly Button m_ConfirmButton;
    private readonly Button _close;

    public GameResultAlertView() => this.ShowOn(
        m_Band,
        m_Tiles,
        m_Title,
        m_BodyText,
        Buttons(_close = Button(Localize("GAME_RESULT_CLOSE"), Cancel), m_ConfirmButton = PrimaryButton("", Confirm)));

    public GameResult Result { get; set; }

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is GameResultAlertData { GameResult: var result } game)
        {
            Result = result;
            var visual = GameResultVisual.Of(result);
            (m_Band.Shape, m_Band.Tone) = (visual.Icon, visual.Band);
            m_Tiles.With(Tiles(Localize(visual.Tiles), 128, 18, visual.TileState).Fill());
            (m_Title.Text, m_BodyText.Text) = (Localize(visual.Title), Localize(visual.BodyText));
            m_ConfirmButton.IsInteractable = game.ConfirmIsInteractable;
            // Nobody plays the tutorial's opponent again.
            m_ConfirmButton.Face.Text = Localize(game.OnConfirm is null ? "OK" : "Rematch");
            _close.SetActive(game.OnConfirm is not null);
            if (visual.HasConfetti)
            {
                this.With(new Confetti().Fill());
            }
        }
    }
}
