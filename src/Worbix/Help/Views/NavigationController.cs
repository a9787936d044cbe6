namespace Worbix.Help;

/// <summary>The pages of the help browser, one at a time. Pages that the player has left are kept, and used again.</summary>
public sealed class NavigationController(NavBarElement navBar, PreloaderElement preloader) : NavigationViewController(navBar, preloader)
{
    /// <summary>
    /// The open pages, the visible one last. Before them are the pages that the player has left with the back button. When the player opens a page of
    /// the same type again, it is taken from this list.
    /// </summary>
    private readonly List<ViewController> _views = [];

    private ViewController? _rootView;

    public T Push<T>(IViewModel model) where T : ViewController, new()
    {
        var target = GetViewController<T>();
        if (CurrentView() is { } current && current != target)
        {
            current.Hide();
        }
        if (target is null)
        {
            target = CreateView<T>();
            _rootView = _views.Count == 0 ? target : _rootView;
        }
        Move(target, _views.Count);
        target.Model = model;
        target.Show();
        UpdateNavBar();
        return target;
    }

    /// <summary>Goes one page back. On the first page, this closes the help browser.</summary>
    public void Pop()
    {
        if (CurrentView() is not { } current || current == _rootView)
        {
            TovCenter.HelpCenter.Close();
            return;
        }
        current.Hide();
        var previous = PreviousView()!;
        Move(current, 0);
        Move(previous, _views.Count);
        previous.Show();
        UpdateNavBar();
    }

    public void SetRootView(ViewController view)
    {
        _rootView = view;
        UpdateNavBar();
    }

    public ViewController? CurrentView() => _views.LastOrDefault();

    public ViewController? PreviousView() => _views is [.., var previous, _] ? previous : CurrentView();

    public bool IsCurrentView<T>() => CurrentView() is T;

    public int ViewIndex<T>() => _views.FindIndex(static view => view is T);

    public T? GetViewController<T>() where T : ViewController => _views.OfType<T>().LastOrDefault();

    public T CreateView<T>() where T : ViewController, new()
    {
        var view = new T().Hidden();
        this.With(view);
        view.Object.SiblingIndex = GetTopSiblingIndex();
        return view;
    }

    public void UpdateNavBar()
    {
        if (CurrentView() == _rootView)
        {
            NavBar.HideBackButton();
        }
        else
        {
            NavBar.ShowBackButton();
        }
    }

    public void ClearViewCache()
    {
        _views.ForEach(static view => view.Object.Destroy());
        _views.Clear();
    }

    private void Move(ViewController view, int index)
    {
        var isBefore = _views.IndexOf(view) is >= 0 and var old && old < index;
        _views.Remove(view);
        _views.Insert(isBefore ? index - 1 : index, view);
    }
}
