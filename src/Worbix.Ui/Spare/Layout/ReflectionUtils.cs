/*
 * Walks an object's fields by reflection in layers: ProcessValues calls ProcessAttributes, which
 * calls ProcessFields, and each layer narrows what reaches the caller's delegate. The caller's
 * flags decide which fields are seen. They must include Instance or Static as well as Public or
 * NonPublic, or no field is returned.
 */
using System.Reflection;

namespace Worbix.Ui;

/// <summary>Calls a function for those fields of an object that have a given attribute.</summary>
public static class ReflectionUtils
{
    public delegate void ProcessFieldsDelegate(FieldInfo field);

    public delegate void ProcessAttributesDelegate<in T>(FieldInfo field, T attribute) where T : Attribute;

    public delegate void ProcessValuesDelegate<in T>(T value);

    /// <summary>Handles a field whose value isn't of the type <typeparamref name="T"/>.</summary>
    public delegate void ProcessValuesDelegateError<T>(FieldInfo field);

    /// <summary>
    /// Uses the runtime type of the source, not the declared one. Private fields of base classes
    /// are left out, even with NonPublic.
    /// </summary>
    public static FieldInfo[] GetFields(object source, BindingFlags flags) => source.GetType().GetFields(flags);

    public static void ProcessFields(object source, ProcessFieldsDelegate action, BindingFlags flags)
    {
        foreach (var field in GetFields(source, flags))
        {
            action(field);
        }
    }

    public static void ProcessAttributes<T>(object source, ProcessAttributesDelegate<T> action, BindingFlags flags) where T : Attribute =>
        ProcessFields(source, field =>
        {
            if (field.GetCustomAttribute<T>() is { } attribute)
            {
                action(field, attribute);
            }
        }, flags);

    public static void ProcessValues<TAttribute, TValue>(
        object source, ProcessValuesDelegate<TValue> actionForValue, ProcessValuesDelegateError<TValue>? errorForValue, BindingFlags flags)
        where TAttribute : Attribute =>
        ProcessAttributes<TAttribute>(source, (field, _) =>
        {
            // Null doesn't match the pattern, so a field that holds null goes to errorForValue,
            // just like one of another type.
            if (field.GetValue(source) is TValue value)
            {
                actionForValue(value);
            }
            else
            {
                errorForValue?.Invoke(field);
            }
        }, flags);
}
