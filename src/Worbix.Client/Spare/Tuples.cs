/*
 * Groups two, three or four values into immutable records that are equal when their items are
 * equal, and that hide the framework's Tuple inside this namespace. The static class builds them
 * with inferred type arguments and splits them into out parameters, while a record's own Unpack
 * hands the items to a delegate. All three records take their hash code from Tuple.Hash.
 */
namespace Worbix.Client;

public sealed record Tuple<T1, T2>(T1 Item1, T2 Item2)
{
    public void Unpack(Action<T1, T2> unpackerDelegate) => unpackerDelegate(Item1, Item2);

    public override int GetHashCode() => Tuple.Hash(Item1, Item2);

    public override string ToString() => $"Tuple({Item1}, {Item2})";
}

public sealed record Tuple<T1, T2, T3>(T1 Item1, T2 Item2, T3 Item3)
{
    public void Unpack(Action<T1, T2, T3> unpackerDelegate) => unpackerDelegate(Item1, Item2, Item3);

    public override int GetHashCode() => Tuple.Hash(Item1, Item2, Item3);
}

public sealed record Tuple<T1, T2, T3, T4>(T1 Item1, T2 Item2, T3 Item3, T4 Item4)
{
    public void Unpack(Action<T1, T2, T3, T4> unpackerDelegate) => unpackerDelegate(Item1, Item2, Item3, Item4);

    public override int GetHashCode() => Tuple.Hash(Item1, Item2, Item3, Item4);
}

public static class Tuple
{
    public static Tuple<T1, T2> Create<T1, T2>(T1 item1, T2 second) => new(item1, second);

    public static Tuple<T1, T2, T3> Create<T1, T2, T3>(T1 item1, T2 second, T3 third) => new(item1, second, third);

    public static Tuple<T1, T2, T3, T4> Create<T1, T2, T3, T4>(T1 item1, T2 second, T3 third, T4 fourth) => new(item1, second, third, fourth);

    public static void Unpack<T1, T2>(Tuple<T1, T2> tuple, out T1 ref1, out T2 ref2) => (ref1, ref2) = tuple;

    public static void Unpack<T1, T2, T3>(Tuple<T1, T2, T3> tuple, out T1 ref1, out T2 ref2, out T3 ref3) => (ref1, ref2, ref3) = tuple;

    public static void Unpack<T1, T2, T3, T4>(Tuple<T1, T2, T3, T4> tuple, out T1 ref1, out T2 ref2, out T3 ref3, out T4 ref4) =>
        (ref1, ref2, ref3, ref4) = tuple;

    /// <summary>Returns a hash code. It is the same after every start of the program, if the hash codes of the items are the same.</summary>
    internal static int Hash(params ReadOnlySpan<object?> items)
    {
        // The order of the items counts: the ints 1 and 2 give (17 * 23 + 1) * 23 + 2 = 9018, but
        // 2 and 1 give 9040.
        var hash = 17;
        foreach (var item in items)
        {
            // A null item adds 0, and an overflow wraps around instead of throwing, even in a
            // checked build.
            hash = unchecked((hash * 23) + (item?.GetHashCode() ?? 0));
        }
        return hash;
    }
}
