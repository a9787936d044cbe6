namespace Worbix.Help;

public delegate void TovCenterEvent(object sender, TovCenterEventArgs args);

public enum TovCenterEventType
{
    TovCenterOpen,
    TovCenterClose,
    ToggleOn,
    ToggleOff,
    Interaction,
    Search,
}

/// <summary>Something that the player has done in the help and privacy centre.</summary>
public sealed class TovCenterEventArgs : EventArgs
{
    public const string OpenValue = "open";
    public const string CloseValue = "close";

    /// <param name="element">The name of the button or page that the player has used. For a search, the text that they searched for.</param>
    public TovCenterEventArgs(string element, TovCenterEventType type)
    {
        (Screen, Type) = (TovCenter.Tag.ApplyEventFormatting(), type);
        element = element.ApplyEventFormatting();
        (Element, Value) = type switch
        {
            TovCenterEventType.TovCenterOpen or TovCenterEventType.ToggleOn => (element, OpenValue),
            TovCenterEventType.TovCenterClose or TovCenterEventType.ToggleOff => (element, CloseValue),
            TovCenterEventType.Search => ("search", element),
            _ => (element, null),
        };
    }

    public string Screen { get; set; }

    public string Element { get; set; }

    public string? Value { get; set; }

    public TovCenterEventType Type { get; set; }

    public override string ToString() => $"Screen: {Screen} - Element: {Element} - Value: {Value} - Type: {Type}";
}
