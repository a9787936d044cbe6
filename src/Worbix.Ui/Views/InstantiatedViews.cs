/*
 * Sorts the children of its object into two tables when it is created: by class if they have a
 * ViewBase or ViewPartBase component, otherwise by object name. The methods that open a view find
 * it in these tables, so they need OnCreated to have run. Each request passes through Prepared,
 * which sets the view up once, and then through Push, which hands the view's controller and an
 * optional callback to the navigation manager.
 */
namespace Worbix.Ui;

/// <summary>Contains the main scene's screens and modals, and opens them by type or by name. A view is prepared when it is first needed.</summary>
public sealed class InstantiatedViews : BehaviourBase
{
    private readonly Dictionary<string, SceneObject> _viewByName = [];
    private readonly Dictionary<Type, SceneObject> _viewByType = [];
    /// <summary>
    /// Views that have been set up already, including objects that were passed in directly and are
    /// in neither table.
    /// </summary>
    private readonly HashSet<SceneObject> _initiatedViews = [];
    private ViewNavigationManager? _navigationManager;

    public required SceneObject m_MainCanvasTransform { get; init; }

    /// <summary>Completes a view before it is opened for the first time.</summary>
    public Action<SceneObject>? Prepare { get; init; }

    public required SceneObject m_ModalCanvasTransform { get; init; }

    protected override void OnCreated()
    {
        foreach (var child in Object.Children)
        {
            if (((Component?)child.Get<ViewBase>() ?? child.Get<ViewPartBase>()) is { } view)
            {
                // The key is the exact class of the component, so a search for a base class
                // doesn't find the view. Add throws if two children have the same class, and
                // likewise below for two equal names.
                _viewByType.Add(view.GetType(), child);
            }
            else
            {
                _viewByName.Add(child.Name, child);
            }
        }
    }

    public ViewNavigationManager GetNavigationManager()
    {
        // The manager is looked up on first use, and again if the stored one is no longer alive.
        if (!_navigationManager.IsAlive())
        {
            _navigationManager = Locator.Get<ViewNavigationManager>();
        }
        return _navigationManager;
    }

    /// <summary>
    /// Covers only views registered by name. For a view registered by its class, the result is
    /// false.
    /// </summary>
    public bool Has(string viewName) => _viewByName.ContainsKey(viewName);

    /// <summary>Returns the view of this type. If the view isn't registered by its type, it is registered by the type's name.</summary>
    public SceneObject GetInstanceByType(Type viewType) => Prepared(_viewByType.GetValueOrDefault(viewType) ?? _viewByName[viewType.Name], null);

    /// <summary>
    /// Throws KeyNotFoundException if the name isn't registered. The parent counts only on the
    /// first request for a view, because later requests return it where it is.
    /// </summary>
    public SceneObject GetInstance(string viewName, SceneObject? parent = null) => Prepared(_viewByName[viewName], parent);

    /// <summary>Returns the registered view with the name of <paramref name="view"/>, or <paramref name="view"/> itself if there is none.</summary>
    public SceneObject GetInstance(SceneObject view, SceneObject? parent = null) =>
        Prepared(_viewByName.GetValueOrDefault(view.Name, view), parent);

    private SceneObject Prepared(SceneObject view, SceneObject? parent)
    {
        // Add returns true only the first time. The view is in the set before InitializeView runs,
        // so a request for the same view during its own setup doesn't start the setup again.
        if (_initiatedViews.Add(view))
        {
            InitializeView(view, parent);
        }
        return view;
    }

    /// <summary>Prepares a view: gives it a parent, hides it, and translates its texts into the player's language.</summary>
    public SceneObject InitializeView(SceneObject instance, SceneObject? parent)
    {
        var controller = instance.Get<ViewController>();
        // A given parent takes precedence over isModal. Without one, as in a lookup by type, a
        // modal controller leads to the modal canvas, and everything else goes to the main canvas.
        SetTransformData(instance, parent ?? (controller is { isModal: true } ? m_ModalCanvasTransform : m_MainCanvasTransform));
        instance.SiblingIndex = 0;
        Prepare?.Invoke(instance);
        instance.SetActive(false);
        instance.EnsureCreated();
        // Translation comes after Prepare, so that labels added there are included.
        LocalizationManager.LocalizeLabelsInView(instance);
        if (controller is not null)
        {
            GetNavigationManager().Init(controller);
        }
        return instance;
    }

    public static void SetTransformData(SceneObject instance, SceneObject parent)
    {
        // The parent is set first, so the values below are the final ones under the new parent.
        instance.SetParent(parent);
        (instance.Box.Rotation, instance.Box.Local, instance.Box.Scale) = (0, default, System.Numerics.Vector2.One);
    }

    public static void ThrowComponentNotFoundException<T>(string name, object? obj)
    {
        if (obj is null)
        {
            throw new NullReferenceException(
                $"{name} must include a ViewComponent which inherits from the interface {typeof(T).Name} in order to be initialised. \n"
                + " Implement the given overloaded interface in case you want to instantiate the view with params");
        }
    }

    /// <summary>Opens a view that needs no parameters. If the view has an Initialize method without parameters, this calls it first.</summary>
    public void OpenViewOnClick(Type viewType)
    {
        // A view without the interface is still opened here, with only a warning. The overloads
        // with parameters log an error and open nothing, because the view would lack its data.
        if (!viewType.IsAssignableTo(typeof(IInitializeView)))
        {
            Debug.LogWarning($"{viewType.Name} doesn't implement {nameof(IInitializeView)}");
            Push(GetInstanceByType(viewType));
            return;
        }
        Open<IInitializeView>(viewType, static view => view.Initialize());
    }

    /// <summary>
    /// Doesn't force the modal canvas: the controller's isModal decides, as for any view found by
    /// type.
    /// </summary>
    public void OpenModalOnClick(Type viewType) => OpenViewOnClick(viewType);

    /// <summary>
    /// The compiler infers T1 from the argument. A call with 5 looks for a view that takes an int,
    /// and a view that takes a long is refused.
    /// </summary>
    public void OpenViewOnClick<T1>(Type viewType, T1 param1) =>
        Open<IInitializeView<T1>>(viewType, view => view.Initialize(param1));

    public void OpenViewOnClick<T1, T2>(Type viewType, T1 param1, T2 param2) =>
        Open<IInitializeView<T1, T2>>(viewType, view => view.Initialize(param1, param2));

    public void OpenViewOnClick<T1, T2, T3>(Type viewType, T1 param1, T2 param2, T3 param3) =>
        Open<IInitializeView<T1, T2, T3>>(viewType, view => view.Initialize(param1, param2, param3));

    public void OpenViewOnClick<T1, T2, T3, T4>(Type viewType, T1 param1, T2 param2, T3 param3, T4 param4) =>
        Open<IInitializeView<T1, T2, T3, T4>>(viewType, view => view.Initialize(param1, param2, param3, param4));

    private void Open<TInitialize>(Type viewType, Action<TInitialize> initialize) where TInitialize : class
    {
        // Checked before the lookup, so a refused view isn't set up.
        if (!viewType.IsAssignableTo(typeof(TInitialize)))
        {
            Log.Error($"{viewType.Name} doesn't implement {typeof(TInitialize).Name}");
            return;
        }
        var instance = GetInstanceByType(viewType);
        var view = instance.Get<TInitialize>();
        ThrowComponentNotFoundException<TInitialize>(instance.Name, view);
        // Initialize isn't called here but inside the callback, so the navigation manager
        // determines when it runs.
        Push(instance, () => initialize(view!));
    }

    /// <summary>
    /// Uses the main canvas on first setup, even if the controller is modal.
    /// </summary>
    public void OpenViewOnClick(string instanceName, Action? prePushCallback = null) =>
        Open(GetInstance(instanceName, m_MainCanvasTransform), prePushCallback);

    public void OpenModalOnClick(string name, Action? prePushCallback = null) =>
        Open(GetInstance(name, m_ModalCanvasTransform), prePushCallback);

    public SceneObject OpenAndReturnView(string name) => Open(GetInstance(name, m_MainCanvasTransform));

    /// <summary>
    /// If another view is registered under the same name, that one is opened and returned instead
    /// of the argument.
    /// </summary>
    public SceneObject OpenAndReturnView(SceneObject view) => Open(GetInstance(view, m_MainCanvasTransform));

    public SceneObject OpenAndReturnModal(string name) => Open(GetInstance(name, m_ModalCanvasTransform));

    public SceneObject OpenAndReturnModal(SceneObject view) => Open(GetInstance(view, m_ModalCanvasTransform));

    private SceneObject Open(SceneObject instance, Action? prePushCallback = null)
    {
        Push(instance, prePushCallback);
        return instance;
    }

    /// <summary>
    /// The object must have a ViewController, because the navigation manager works with controllers
    /// and not with scene objects.
    /// </summary>
    private void Push(SceneObject instance, Action? prepare = null) =>
        GetNavigationManager().Push(instance.Get<ViewController>()!, prepare);
}
