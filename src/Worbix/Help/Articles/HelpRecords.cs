namespace Worbix.Help;

// The names of these members are the names in the help centre's JSON.

public class CategoryModel
{
    public long id;
    public string name = "";
    public string description = "";
}

public sealed class SectionModel : CategoryModel
{
    public long category_id;
}

public sealed class ArticleModel : CategoryModel
{
    public long section_id;
    public string title = "";

    /// <summary>HTML from the help centre, which <see cref="RequestManager"/> turns into a text for labels.</summary>
    public string body = "";
}

public sealed class GetCategoriesResponse
{
    public CategoryModel[] categories = [];
    public int count;
}

public sealed class GetSectionsResponse
{
    public SectionModel[] sections = [];
    public int count;
}

public sealed class GetArticlesResponse
{
    public ArticleModel[] articles = [];
    public int count;
}

public sealed class SearchArticlesResponse
{
    public ArticleModel[] results = [];
    public int count;
}
