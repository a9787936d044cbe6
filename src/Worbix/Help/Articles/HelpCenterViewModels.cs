/*
 * Describes to a page what it shows: an Id for loading and caching, and texts for its title. The
 * search model also carries the query, which the results page sends to the server.
 */
namespace Worbix.Help;

public struct HelpCenterViewModel(long id, string? name, string? description) : IViewModel
{
    /// <summary>
    /// A null category gives Id 0 and empty texts instead of an exception.
    /// </summary>
    public HelpCenterViewModel(CategoryModel? categoryModel, IViewModel? parentModel)
        : this(categoryModel?.id ?? 0, categoryModel?.name ?? "", categoryModel?.description ?? "") => ParentModel = parentModel;

    public long Id { get; set; } = id;

    public string? Name { get; set; } = name;

    public string? Description { get; set; } = description;

    /// <summary>The model of the page from which this page was opened.</summary>
    public IViewModel? ParentModel { get; set; }
}

public struct HelpCenterSearchResultViewModel(string query, long id, string? name) : IViewModel
{
    public string Query { get; set; } = query;

    public long Id { get; set; } = id;

    public string? Name { get; set; } = name;

    public string? Description { get; set; }

    public IViewModel? ParentModel { get; set; }
}
