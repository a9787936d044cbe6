/*
 * Combines a traceable board, a word list, a text field and a confirmation alert in one component.
 * The constructor builds the whole tree, and OnCreated then connects the input to it. Traced words
 * and typed words both end in Add, which appends a row to the list. The alert lies over the screen
 * and starts hidden; only Clear empties the list, while the other ways out just hide the alert.
 */
using System.Numerics;

namespace Worbix.Gallery;

/// <summary>A screen to try the controls: a board for tracing words, a list that grows and scrolls, a text field, buttons and an alert.</summary>
public sealed class Demonstration : Component
{
    private readonly PlainLabel _word;
    private readonly BoardPicture _board;
    private readonly ScrollView _words;
    private readonly TextField _typed;
    private readonly Component _alert;

    /// <summary>
    /// The screen is built before _alert is assigned. The button's lambda reads the field when it
    /// is pressed, by which time it is set. The sixteen letters fill the four by four board that
    /// Tracing assumes.
    /// </summary>
    public Demonstration() => this.Fill().With(
        Screen(
            _word = Text("WORBIX", Styles.Word, Alignment.Centre).AlongTop(160, 40, Metrics.Margin),
            _board = new BoardPicture { Tiles = [.. "PLOSUNAREITDHTGE".Select(letter => new BoardTile(letter.ToString(), 1))] }.At(150, 220, 780, 780),
            Section("FOUND WORDS").AlongTop(52, 1040, Metrics.Margin),
            _words = Scroll(12, new Insets(Metrics.Margin, 12)).Fill(top: 1100, bottom: 380),
            Field(_typed = Input("Or type a word"), Icons.Edit).AlongBottom(104, 248, Metrics.Margin),
            Buttons(Button("Start again", () => _alert!.SetActive(true), Icons.Again), PrimaryButton("Add word", AddTyped, Icons.Add))
                .AlongBottom(156, 60, Metrics.Margin)),
        _alert = Area(
            Scrim(CloseAlert),
            Popup(
                Crest(Icons.Again, Tone.Accent),
                Heading("Start again?"),
                Paragraph("All the words you found will be gone.", Alignment.UpperCentre),
                Buttons(Button("Clear all", Clear), PrimaryButton("Keep them", CloseAlert)))).Fill().Hidden());

    [Gallery("Demonstration")]
    public static Component Build() => new Demonstration();

    protected override void OnCreated()
    {
        // Tracing finds its BoardPicture on its own object, so it has to be added to the board's
        // object and not to this one.
        var tracing = _board.Object.Add<Tracing>();
        tracing.Changed += word => _word.Text = word;
        tracing.Finished += Add;
        _typed.Submitted += _ => AddTyped();
    }

    private void Add(string word)
    {
        // Words of one letter are dropped. The score is simply the length, so PLAN adds a row with
        // +4.
        if (word.Length > 1)
        {
            _words.Content!.AddChild(ListRow(null, Name(word), null, Tag($"+{word.Length}", Tone.Accent, textSize: 36)).Sized(height: 96));
            _words.NormalisedPosition = Vector2.Zero;
        }
    }

    /// <summary>
    /// Upper case makes typed words look like traced ones. The field is emptied even when Add
    /// ignores the word.
    /// </summary>
    private void AddTyped()
    {
        Add(_typed.Text.Trim().ToUpperInvariant());
        _typed.Text = "";
    }

    private void Clear()
    {
        foreach (var row in _words.Content!.Children)
        {
            row.Destroy();
        }
        CloseAlert();
    }

    private void CloseAlert() => _alert.SetActive(false);
}
