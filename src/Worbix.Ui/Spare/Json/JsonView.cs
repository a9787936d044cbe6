using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Ui;

/// <summary>A view in a tree of views that is described in JSON.</summary>
public sealed class JsonViewNode
{
    /// <summary>The name of the view's template.</summary>
    public string? ViewType { get; set; }

    public JObject? Parameters { get; set; }

    public List<JsonViewNode> Children { get; set; } = [];
}

/// <summary>Finds templates by their names in the JSON.</summary>
public sealed class ViewPrefabMap(params IEnumerable<AssetMapItem> items) : AssetMap<Template<View>>(items);

/// <summary>Builds a tree of views that is described in JSON. If a view can't be built, the view and its children are left out.</summary>
public sealed class JsonView : View<JsonView.Parameters>
{
    private static readonly JsonSerializer DefaultSerializer = JsonSerializer.CreateDefault();

    private readonly Dictionary<JsonViewNode, View> _views = [];
    private ViewPrefabMap? _injectedViewPrefabMap;
    private SceneObject? _childContainer;

    /// <summary>All views that <see cref="Setup"/> has built. The key is the node that describes the view.</summary>
    public IReadOnlyDictionary<JsonViewNode, View> Views => _views;

    public override SceneObject ChildContainer => _childContainer ?? Object;

    /// <summary>Sets templates that take precedence over <see cref="Parameters.ViewPrefabMap"/>.</summary>
    public void InjectViewPrefabMap(ViewPrefabMap map) => _injectedViewPrefabMap = map;

    public void InjectChildContainer(SceneObject container) => _childContainer = container;

    public void Reset()
    {
        _views.Clear();
        DestroyChildren(ChildContainer);
    }

    public override void Setup()
    {
        Reset();
        var json = string.IsNullOrEmpty(_parameters.Json) && _parameters.JsonTextAsset is { } asset ? Assets.Text(asset) : _parameters.Json;
        var root = _parameters.JsonViewNode ?? (string.IsNullOrEmpty(json) ? null : JsonConvert.DeserializeObject<JsonViewNode>(json));
        if (root is not null)
        {
            Build(root, ChildContainer);
        }
    }

    private void Build(JsonViewNode node, SceneObject parent)
    {
        if (string.IsNullOrEmpty(node.ViewType)
            || (_injectedViewPrefabMap?.GetValue(node.ViewType) ?? _parameters.ViewPrefabMap?.GetValue(node.ViewType)) is not { } template)
        {
            return;
        }
        var view = template.Create(parent);
        try
        {
            view.Setup(node.Parameters is { } json && view.TakesParameters ? Populate(json) : null);
        }
        catch (Exception exception)
        {
            view.SetActive(false);
            view.Object.Name += $" (exception: {exception.Message})";
            CoreLogger.LogError(exception.ToString(), nameof(JsonView));
            return;
        }
        _views.Add(node, view);
        if (view.ChildContainer is { } container)
        {
            foreach (var child in node.Children)
            {
                Build(child, container);
            }
        }
    }

    private Initializer<object> Populate(JObject json) => (ref object parameters) =>
    {
        using var reader = json.CreateReader();
        (_parameters.CustomSerializer ?? DefaultSerializer).Populate(reader, parameters);
    };

    public sealed class Parameters
    {
        public string? Json { get; set; }

        /// <summary>The root of the tree. If this is set, <see cref="Json"/> is ignored.</summary>
        public JsonViewNode? JsonViewNode { get; set; }

        /// <summary>The name of an asset with JSON text. The asset is only read if <see cref="Json"/> is null.</summary>
        public string? JsonTextAsset { get; set; }

        public ViewPrefabMap? ViewPrefabMap { get; set; }

        public JsonSerializer? CustomSerializer { get; set; }
    }
}
