namespace Worbix.Help;

/// <summary>The elements that pages can be built of.</summary>
public sealed class ElementSource
{
    private static readonly Dictionary<Type, Func<BaseElement>> Templates = new()
    {
        [typeof(TitleElement)] = static () => new TitleElement(),
        [typeof(LogoElement)] = static () => new LogoElement(),
        [typeof(NavBarElement)] = static () => new NavBarElement(),
        [typeof(FooterBarElement)] = static () => new FooterBarElement(),
        [typeof(CategoryButtonElement)] = static () => new CategoryButtonElement(),
        [typeof(SearchElement)] = static () => new SearchElement(),
        [typeof(ArticleToggleElement)] = static () => new ArticleToggleElement(),
        [typeof(TextElement)] = static () => new ArticleTextElement(),
        [typeof(SpaceElement)] = static () => new SpaceElement(),
        [typeof(UserIdElement)] = static () => new UserIdElement(),
        [typeof(RatingElement)] = static () => new RatingElement(),
    };

    /// <summary>Returns null if the dictionary above doesn't contain exactly this type.</summary>
    public Template<T>? Get<T>() where T : BaseElement =>
        Templates.TryGetValue(typeof(T), out var build) ? new Template<T>(() => (T)build()) : null;
}

/// <summary>Makes elements for one page.</summary>
public sealed class ElementFactory(ElementSource source) : IDisposable
{
    private ElementSource? _source = source;

    /// <summary>A new element at the end of the container, or null if pages can't contain such elements.</summary>
    public T? AddElement<T>(Component container) where T : BaseElement => _source?.Get<T>()?.Create(container);

    public T? AddElement<T>(Component container, int siblingIndex) where T : BaseElement
    {
        var element = AddElement<T>(container);
        element?.Object.SiblingIndex = siblingIndex;
        return element;
    }

    public void Dispose() => _source = null;
}

/// <summary>The elements that a page shows now.</summary>
public sealed class ElementCollection
{
    public List<BaseElement> List { get; } = [];

    public int Count => List.Count;

    public ElementCollection Add(BaseElement element)
    {
        List.Add(element);
        return this;
    }

    public ElementCollection Remove(BaseElement element)
    {
        List.Remove(element);
        return this;
    }

    public void Clear()
    {
        foreach (var element in List)
        {
            if (element.IsAlive())
            {
                element.Object.Destroy();
            }
        }
        List.Clear();
    }
}
