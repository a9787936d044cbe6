namespace Worbix.Ui;

/// <summary>The base class of full screens and popups.</summary>
public abstract class ViewBase : ScreenBase;

/// <summary>A view whose widgets are in a separate component.</summary>
public abstract class ViewBase<TView, TControls> : ViewBase
    where TView : ViewBase<TView, TControls>
    where TControls : ViewControls<TView, TControls>
{
    /// <summary>The component with the widgets. This can be used before the view's OnCreated has run.</summary>
    public TControls Controls => field ??= Get<TControls>()!;
}

/// <summary>A component that only contains the widgets of a view.</summary>
public abstract class ViewControls<TView, TControls> : BehaviourBase;

/// <summary>The base class of reusable parts of screens, such as cells and panels.</summary>
public abstract class ViewPartBase : ScreenBase;

public abstract class ViewPartBase<TView, TControls> : ViewPartBase
    where TView : ViewPartBase<TView, TControls>
    where TControls : ViewPartControls<TView, TControls>
{
    public TControls Controls => field ??= Get<TControls>()!;
}

public abstract class ViewPartControls<TView, TControls> : BehaviourBase;
