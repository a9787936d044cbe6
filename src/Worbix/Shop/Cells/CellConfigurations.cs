namespace Worbix.Shop;

/// <summary>A cell of a popup: its texts, its picture, and the template that creates it.</summary>
public class CellConfig
{
    /// <summary>The name that settings use for the cell. If the cell sells something, this is the product's name.</summary>
    public string name { get; internal set; } = "";

    public string description1 { get; init; } = "";

    public string description2 { get; init; } = "";

    public Sprite? icon { get; init; }

    public required Template<CellScript> cellPrefab { get; init; }
}

public sealed class ProductCellConfig : CellConfig;

/// <summary>Describes a popup with a list of cells, such as products for sale.</summary>
public sealed class CellListConfig
{
    public string title { get; init; } = "";

    public List<string> cellConfigName { get; init; } = [];

    public float closeAvailableAfter { get; init; }
}

/// <summary>A popup with offers, as the remote settings describe it.</summary>
public sealed class PopupStoreSetting
{
    public string TitleTag { get; set; } = "";

    public List<string> CellConfigName { get; set; } = [];

    public float CloseAvailableAfter { get; set; }
}
