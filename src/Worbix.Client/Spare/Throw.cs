namespace Worbix.Client;

/// <summary>Methods that throw an exception of type T if a check fails. T must have a constructor with a message.</summary>
public static class Throw<T> where T : Exception
{
    public static TTarget IfNull<TTarget>(TTarget? target, string message) where TTarget : class => target ?? throw Create(message);

    public static void When(bool evaluation, string message)
    {
        if (evaluation)
        {
            throw Create(message);
        }
    }

    public static void IfNot(bool evaluation, string message) => When(!evaluation, message);

    public static void WithMessage(string message) => throw Create(message);

    private static T Create(string message) => (T)Activator.CreateInstance(typeof(T), message)!;
}
