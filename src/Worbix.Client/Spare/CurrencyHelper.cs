/*
 * Looks up a currency code for a locale in a fixed table. An unknown locale doesn't throw an
 * exception, so callers must be ready for "N/A".
 */
namespace Worbix.Client;

public static class CurrencyHelper
{
    /// <summary>
    /// Keys must match exactly, including case and underscore: "en_GB" gives "GBP", but "en-GB"
    /// isn't found.
    /// </summary>
    private static readonly Dictionary<string, string> SymbolsByCode = new()
    {
        ["en_US"] = "USD",
        ["en_GB"] = "GBP",
        ["de_DE"] = "EUR",
        ["de_AT"] = "EUR",
        ["de_LI"] = "EUR",
        ["de_LU"] = "EUR",
        ["de_CH"] = "EUR",
        ["fr_FR"] = "EUR",
        ["es_ES"] = "EUR",
        ["it_IT"] = "EUR",
        ["it_CH"] = "EUR",
        ["en_CA"] = "CDN",
        ["fr_CA"] = "CDN",
        ["pt_BR"] = "BRL",
        ["en_AU"] = "AUD",
    };

    /// <summary>Returns the currency for prices in a country, from a locale such as "en_GB".</summary>
    public static string GetCurrencyCode(string locale)
    {
        if (SymbolsByCode.TryGetValue(locale, out var code))
        {
            return code;
        }
        // The exception is created for the log and isn't thrown.
        Debug.LogException(new KeyNotFoundException($"Failed to find currency code for locale - {locale}"));
        return "N/A";
    }
}
