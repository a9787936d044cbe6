/*
 * Declares how a view, or a part of a view, receives its data, with a separate interface for each
 * number of parameters. InstantiatedViews.OpenViewOnClick picks the interface from the types of
 * its arguments, and calls Initialize in the callback that it passes to the navigation manager's
 * Push. A view's class must therefore implement the interface that matches the call.
 */
namespace Worbix.Ui;

/// <summary>A view that is initialised each time it is opened. A view can have several Initialize methods with different parameters.</summary>
public interface IInitializeView
{
    void Initialize();
}

/// <summary>
/// T1 is contravariant, so a view that takes an object also accepts a call for a string. This
/// doesn't work for value types such as int.
/// </summary>
public interface IInitializeView<in T1>
{
    void Initialize(T1 param1);
}

public interface IInitializeView<in T1, in T2>
{
    void Initialize(T1 param1, T2 param2);
}

public interface IInitializeView<in T1, in T2, in T3>
{
    void Initialize(T1 param1, T2 param2, T3 param3);
}

public interface IInitializeView<in T1, in T2, in T3, in T4>
{
    void Initialize(T1 param1, T2 param2, T3 param3, T4 param4);
}

public interface IInitializeView<in T1, in T2, in T3, in T4, in T5>
{
    void Initialize(T1 param1, T2 param2, T3 param3, T4 param4, T5 param5);
}

public interface IInitializeView<in T1, in T2, in T3, in T4, in T5, in T6>
{
    void Initialize(T1 param1, T2 param2, T3 param3, T4 param4, T5 param5, T6 param6);
}

public interface IInitializeView<in T1, in T2, in T3, in T4, in T5, in T6, in T7>
{
    void Initialize(T1 param1, T2 param2, T3 param3, T4 param4, T5 param5, T6 param6, T7 param7);
}

/// <summary>A part of a view. The view that contains the part calls Initialize.</summary>
public interface IInitializeViewPart<in T1>
{
    void Initialize(T1 param1);
}

public interface IInitializeViewPart<in T1, in T2>
{
    void Initialize(T1 param1, T2 param2);
}

public interface IInitializeViewPart<in T1, in T2, in T3>
{
    void Initialize(T1 param1, T2 param2, T3 param3);
}

public interface IInitializeViewPart<in T1, in T2, in T3, in T4>
{
    void Initialize(T1 param1, T2 param2, T3 param3, T4 param4);
}

public interface IInitializeViewPart<in T1, in T2, in T3, in T4, in T5, in T6>
{
    void Initialize(T1 param1, T2 param2, T3 param3, T4 param4, T5 param5, T6 param6);
}
