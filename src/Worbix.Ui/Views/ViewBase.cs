namespace Worbix.Ui;

/// <summary>The base of full screens and popups.</summary>
public abstract class ViewBase : ScreenBase;

/// <summary>A view whose widgets are in a component of their own.</summary>
public abstract class ViewBase<TView, TControls> : ViewBase
    where TView : ViewBase<TView, TControls>
    where TControls : ViewControls<TView, TControls>
{
    /// <summary>Can be read before the view's OnCreated has run.</summary>
    public TControls Controls => field ??= Get<TControls>()!;
}

/// <summary>Holds a view's widgets, and nothing else.</summary>
public abstract class ViewControls<TView, TControls> : BehaviourBase;

/// <summary>The base of the reusable pieces of screens: cells, blocks, panels.</summary>
public abstract class ViewPartBase : ScreenBase;

public abstract class ViewPartBase<TView, TControls> : ViewPartBase
    where TView : ViewPartBase<TView, TControls>
    where TControls : ViewPartControls<TView, TControls>
{
    public TControls Controls => field ??= Get<TControls>()!;
}

public abstract class ViewPartControls<TView, TControls> : BehaviourBase;
