/*
 * Lets the player search the help by button or by submitting the field. Both ways end in DoSearch,
 * which pushes a results page and counts the search. The count is shared by all search fields, and
 * the pages use it to decide whether the footer bar stays. When the results page is about to hide,
 * the field is emptied for the next search.
 */
using System.Globalization;

namespace Worbix.Help;

/// <summary>Searches the help articles.</summary>
public sealed class SearchElement : InputTextElement
{
    private string? _previousSearchTerm;

    static SearchElement() => Host.Resetting += static () => UsedSearchAttempts = 0;

    public SearchElement() : this(Input(), IconButton(Icons.Search))
    {
    }

    private SearchElement(TextField input, Button search) : base(input, Row(Metrics.Gap, Field(input).Grow(), search))
    {
        // A single 'é' passes, but a separate combining accent, '^' and each half of an emoji are
        // turned into '\0'.
        input.Validate = OnValidateInput;
        input.Submitted += OnEndEdit;
        search.Clicked += DoSearch;
        search.IsInteractable = false;
        input.Changed += text => search.IsInteractable = text.Length > 0;
    }

    /// <summary>Counts the searches of all search fields since the program started.</summary>
    public static int UsedSearchAttempts { get; set; }

    public static bool HasEnoughSearchAttempts() => UsedSearchAttempts >= TovCenterSettings.MinSearchAttemptsToShowFooter;

    /// <summary>Returns '\0' for emoji and other characters that no article can be found by.</summary>
    public char OnValidateInput(string text, int charIndex, char addedChar) => char.GetUnicodeCategory(addedChar)
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol
            ? '\0'
            : addedChar;

    public void OnEndEdit(string text) => DoSearch();

    public void DoSearch()
    {
        // Copied first, because hiding a results page empties the field.
        var query = Text;
        var isNew = query != _previousSearchTerm;
        // The same text is ignored only while its results are on the screen. From another page it
        // opens the results again, without counting as a new search.
        if (query.Length == 0 || (!isNew && TovCenter.HelpCenter.Navigation.IsCurrentView<HelpCenterSearchArticlesViewController>()))
        {
            return;
        }
        _previousSearchTerm = query;
        // Must come before Push, so that the results page already counts this search when it
        // decides on the footer bar.
        UsedSearchAttempts += isNew ? 1 : 0;
        var title = Localisation.GetString("search_results_title");
        // The Id is a hash of title and query, so it differs between queries and languages,
        // barring collisions. .NET's string hashes change from run to run, so it must not be
        // saved.
        var results = TovCenter.HelpCenter.Navigation.Push<HelpCenterSearchArticlesViewController>(
            new HelpCenterSearchResultViewModel(query, (title + query).GetHashCode(), title));
        // Push may return a page that already has this handler. Removing it first keeps it from
        // running twice.
        results.OnWillHide -= OnSearchResultsViewWillHide;
        results.OnWillHide += OnSearchResultsViewWillHide;
        TovCenter.TriggerEvent(new TovCenterEventArgs(query, TovCenterEventType.Search));
    }

    public void OnSearchResultsViewWillHide()
    {
        if (TovCenter.HelpCenter.Navigation.GetViewController<HelpCenterSearchArticlesViewController>() is { CacheId: 0 })
        {
            // The results couldn't be loaded, so the player may search for the same text again.
            _previousSearchTerm = null;
        }
        ResetInputField();
    }

    public void ResetInputField()
    {
        Text = "";
        InputField.Placeholder = Localisation.GetString("search_placeholder");
    }

    /// <summary>
    /// Also empties the field, so text typed before a language change or before the element is
    /// enabled again is lost.
    /// </summary>
    protected override void UpdateTexts() => ResetInputField();
}
