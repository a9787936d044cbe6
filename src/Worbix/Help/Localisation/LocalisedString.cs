namespace Worbix.Help;

/// <summary>Shows a text of the help and privacy centre on this object's label, always in the centre's language.</summary>
public sealed class LocalisedString : Component
{
    private Label? _text;

    public string Key { get; set; } = "";

    public bool IsInCapitals { get; init; } = true;

    protected override void OnEnabled() => UpdateText();

    protected override void OnStarted()
    {
        Localisation.RegisterForUpdates(this);
        UpdateText();
    }

    public void UpdateText() => SetText(Localisation.GetString(Key));

    public void SetText(string localized)
    {
        if (FindLabel() is not { } label)
        {
            return;
        }
        localized = localized.Replace("\\n", "\n").Replace(">", "");
        // Greek capitals have no accents, but ToUpperInvariant keeps them. So Greek texts stay as they are.
        label.Text = IsInCapitals && Localisation.GetCurrentLanguage() != Language.EL ? localized.ToUpperInvariant() : localized;
    }

    public string GetText() => FindLabel()?.Text ?? "";

    private Label? FindLabel() => _text ??= Get<Label>();
}
