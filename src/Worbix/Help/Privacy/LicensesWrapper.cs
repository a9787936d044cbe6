namespace Worbix.Help;

/// <summary>The licences of everything that the game uses.</summary>
public sealed class LicensesWrapper : AbstractViewWrapper
{
    private readonly PlainLabel _title = Title();
    private readonly Stack _licensesBody;

    public LicensesWrapper() => this.With(Screen(
        Scroll(_licensesBody = new Stack { Gap = Metrics.Gap, Padding = new Insets(Metrics.Margin, 24, Metrics.Margin, 96) }).Fill(top: 192),
        Header(_title, Close).WideAcross(top: 0, height: 192)));

    protected override void OnEnabled()
    {
        _title.Text = Localisation.GetString("licenses_title");
        if (_licensesBody.Object.Children.Count > 0 || TovCenterSettings.Licenses is not { } licenses)
        {
            return;
        }
        // Labels outside the screen aren't drawn. So one label for each paragraph is faster than a single label for the whole text.
        foreach (var paragraph in licenses.ReplaceLineEndings("\n").Split("\n\n", StringSplitOptions.RemoveEmptyEntries))
        {
            _licensesBody.With(new PlainLabel { Text = paragraph, Style = Styles.Note, Colour = Palette.Text2, Alignment = Alignment.UpperLeft, Wraps = true });
        }
    }

    protected internal override void GoBack() => Close();
}
