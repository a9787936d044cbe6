/*
 * Shows a strip with a loading or an error text in the theme's colours. Show makes the strip
 * visible and then calls State, which sets colours and text. An error also starts a timer that
 * hides the strip, and the next Show cancels that timer.
 */
namespace Worbix.Help;

public enum PreloaderState
{
    Hidden,
    Loading,
    Error,
}

/// <summary>Shows that something is being loaded, or that it can't be loaded.</summary>
public sealed class PreloaderElement : BaseElement
{
    internal const float ErrorTime = 5;

    /// <summary>If loading takes less than this many seconds, nothing is shown.</summary>
    private const float Patience = 0.3f;

    private readonly PlainLabel _loadingTextField;

    public PreloaderElement() : this(Plate(Theme.PreloaderLoadingBackgroundColor, Metrics.CellCorner), Text("", Styles.Count, Alignment.Centre))
    {
    }

    private PreloaderElement(Plate ground, PlainLabel text) : base(ground.Sized(height: 92).With(text.Fill(Metrics.Gap, 0, Metrics.Gap))) =>
        (Background, _loadingTextField) = (ground, text);

    public override void Show() => Show(PreloaderState.Loading);

    public void Show(PreloaderState state)
    {
        // Drops the hide that an earlier error may have scheduled. Otherwise a retry within
        // ErrorTime would lose its loading text after at most 5 seconds.
        CancelInvoke(Hide);
        // A visible strip that is told to load again keeps its current fade. An error restarts the
        // fade without delay, because a loading fade may still be waiting for Patience to pass.
        if (!Object.IsActive || state == PreloaderState.Error)
        {
            Object.KillTweens();
            Object.FadeIn(Motion.Scrim).After(state == PreloaderState.Loading ? Patience : 0);
        }
        SetActive(true);
        State(state);
    }

    /// <param name="customLoadingText">What is being loaded.</param>
    public void Show(string customLoadingText)
    {
        // This must come first, because it writes the plain loading text, which the next line
        // replaces.
        Show(PreloaderState.Loading);
        _loadingTextField.Text = $"{Localisation.GetString("loading")}: {customLoadingText}";
    }

    public void State(PreloaderState state)
    {
        var isError = state == PreloaderState.Error;
        BackgroundColor = isError ? Theme.PreloaderErrorBackgroundColor : Theme.PreloaderLoadingBackgroundColor;
        _loadingTextField.Colour = isError ? Theme.PreloaderErrorForegroundColor : Theme.PreloaderLoadingForegroundColor;
        _loadingTextField.Text = state switch
        {
            PreloaderState.Loading => Localisation.GetString("loading"),
            PreloaderState.Error => Localisation.GetString("loading_error"),
            _ => "",
        };
        if (isError)
        {
            TriggerAutoHide(ErrorTime);
        }
    }

    public void TriggerAutoHide(float delay) => Invoke(Hide, delay);
}
