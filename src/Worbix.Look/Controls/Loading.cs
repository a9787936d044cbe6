namespace Worbix.Look;

/// <summary>
/// Four tiles that rise one after another while the player waits. They don't appear during a short wait. After a long wait, a text explains why the
/// player must wait. On screens that have no other way out, a button to leave appears, too.
/// </summary>
public sealed class Loading : Graphic
{
    private const string Letters = "WORB";
    private const float Side = 66;
    private const float Gap = 8;
    internal const float Patience = 0.3f;
    private const float Round = 1.2f;
    internal const float Long = 5;
    private readonly RichLabel _words = Kit.Paragraph(alignment: Alignment.UpperCentre);
    private readonly Button? _leave;
    private double _since;

    /// <param name="leave">Called when the player gives up after a long wait. Only for screens that have no other way out.</param>
    public Loading(Action? leave = null)
    {
        this.With(_words.Centred(800, 90, y: -110).Hidden());
        if (leave is not null)
        {
            this.With((_leave = Kit.QuietButton(clicked: leave)).Centred(480, 112, y: -230).Hidden());
        }
    }

    /// <summary>Returns the text of a key in the player's language.</summary>
    public static Func<string, string> Localize { get; set; } = static key => key;

    /// <summary>The key of the text that appears after a long wait. Empty if the screen already explains the wait.</summary>
    public string Explanation { get; init; } = "WAITING_LONG";

    /// <summary>Called for the back key. Leaves the screen if the button to leave is visible.</summary>
    public void Leave()
    {
        if (_leave is { IsActiveAndEnabled: true })
        {
            _leave.Click();
        }
    }

    protected override void OnEnabled()
    {
        _since = Host.Current.Clock.Now;
        Explain(false);
    }

    protected override void OnUpdate()
    {
        Invalidate();
        if (!_words.Object.IsActive && Host.Current.Clock.Now - _since > Long)
        {
            Explain(true);
        }
    }

    private void Explain(bool isLong)
    {
        _words.SetActive(isLong);
        _leave?.SetActive(isLong);
        if (isLong)
        {
            _words.Text = Explanation.Length > 0 ? Localize(Explanation) : "";
            _leave?.Face.Text = Localize("WAITING_LEAVE");
        }
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var time = (float)(Host.Current.Clock.Now - _since) - Patience;
        if (time < 0)
        {
            return;
        }
        var left = (size.Width - 4 * Side - 3 * Gap) / 2;
        for (var tile = 0; tile < Letters.Length; tile++)
        {
            // In each round, the phase goes from 0 to 3. The tile rises and sinks during the first third, and then rests. Each tile starts a little
            // later than the tile before.
            var phase = (time / Round - tile * 0.17f) % 1 * 3;
            var lift = phase is > 0 and < 1 ? MathF.Sin(phase * MathF.PI) : 0;
            var look = TileLook.Between(TileLook.Of(TileState.Idle), TileLook.Of(TileState.Traced), lift * 3 - 1);
            canvas.Save();
            canvas.Translate(left + tile * (Side + Gap), (size.Height - Side) / 2 - lift * 16);
            TileDrawing.Body(canvas, Side, look);
            TileDrawing.Letter(canvas, Side, look, Names[tile]);
            canvas.Restore();
        }
    }

    private static readonly string[] Names = [.. Letters.Select(letter => letter.ToString())];
}
