namespace Worbix.Ui;

/// <summary>Changes a view's parameters, or replaces them.</summary>
public delegate void Initializer<T>(ref T parameters);

/// <summary>A part of a screen that builds itself from parameters.</summary>
public abstract class View : BehaviourBase, ITreeElement<View>
{
    public event Action<View>? OnSetup;

    /// <summary>True when the view has been built. Setting this to any value raises OnSetup.</summary>
    public bool Initialized
    {
        get;
        set
        {
            field = value;
            OnSetup?.Invoke(this);
        }
    }

    /// <summary>The object that holds the views inside this one. Null if this view can't contain other views.</summary>
    public virtual SceneObject? ChildContainer => null;

    public virtual Type? ParameterType => null;

    public bool SupportsChildren => ChildContainer is not null;

    public bool TakesParameters => ParameterType is not null;

    public View? Parent => Object.Parent?.GetInParents<View>();

    public IEnumerable<View> Children => ChildContainer?.Children.Select(static child => child.Get<View>()).OfType<View>() ?? [];

    public void Setup(object viewParameters) => Setup((ref object parameters) => parameters = viewParameters);

    public abstract void Setup(Initializer<object>? initializer);

    public static void DestroyChildren(SceneObject parent)
    {
        for (var i = parent.Children.Count - 1; i >= 0; i--)
        {
            parent.Children[i].Destroy();
        }
    }
}

public abstract class View<T> : View where T : class, new()
{
    /// <summary>The parameters that the view is built from. A template can set default values.</summary>
    public T _parameters { get; set; } = new();

    public override Type ParameterType => typeof(T);

    public void Setup(T parameters) => Setup((ref T current) => current = parameters);

    public override void Setup(Initializer<object>? initializer) => Setup((ref T parameters) =>
    {
        object current = parameters;
        initializer?.Invoke(ref current);
        parameters = (T)current;
    });

    public void Setup(Initializer<T> initializer)
    {
        var parameters = _parameters;
        initializer(ref parameters);
        _parameters = parameters;
        if (parameters is IValidatedParameters validated && !validated.IsValid())
        {
            throw new InvalidParametersException($"The parameters of type {parameters.GetType()} passed to view {GetType()} are NOT valid.", validated);
        }
        Setup();
        Initialized = true;
    }

    /// <summary>Builds the view. This is called after the parameters have been set.</summary>
    public abstract void Setup();
}

public interface IValidatedParameters
{
    string InvalidReason { get; }

    bool IsValid();
}

public sealed class InvalidParametersException(string message, IValidatedParameters parameters) : Exception(message)
{
    public override string ToString() => $"{base.ToString()}\n ----> Parameters.InvalidReason: '{parameters.InvalidReason}' <----";
}
