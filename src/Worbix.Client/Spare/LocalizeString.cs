namespace Worbix.Client;

/// <summary>Shows a translated text on the label of the object that contains this component.</summary>
public class LocalizeString : BehaviourBase
{
    public required string key { get; init; }

    public bool toUpper { get; init; }

    protected override void OnCreated() => LocalizationManager.OnLanguageChanged += Localize;

    protected override void OnStarted() => Localize();

    protected override void OnDestroyed() => LocalizationManager.OnLanguageChanged -= Localize;

    public void Localize()
    {
        if (FindLabel() is not { } label)
        {
            Debug.LogError($"A localizable text component wasn't found! Object: {Object.Name}");
            return;
        }
        var text = LocalizationManager.Localize(key);
        label.Text = toUpper ? text.InCapitals() : text;
    }

    protected virtual Label? FindLabel() => Get<PlainLabel>() ?? (Label?)Get<RichLabel>();
}

/// <summary>Does the same as <see cref="LocalizeString"/>, but only for plain labels.</summary>
public sealed class LocalizeStringUiText : LocalizeString
{
    protected override Label? FindLabel() => Get<PlainLabel>();
}

/// <summary>Translates all labels in this object once. Their texts are the keys.</summary>
public sealed class ViewLocalizer : BehaviourBase
{
    protected override void OnStarted() => LocalizationManager.LocalizeLabelsInView(Object);
}
