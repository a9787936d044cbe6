/*
 * Checks single values against a selected rule and reports the result as a bool, so the caller
 * decides what a failed check means. Strings and bools have their own small checks. The number
 * types share one generic base class, which holds the comparisons, while each subclass supplies
 * its list and can replace the test for equality. The rule and the list are settable and are read
 * at each check, so a change affects the next call.
 */
using System.Numerics;

namespace Worbix.Client;

/// <summary>A rule for the values of a variable.</summary>
public interface IAssertion<in T>
{
    bool Assert(T value);
}

public sealed class StringAssertions(StringAssertions.AvailableAssertions selectedAssertion, List<string> stringList) : IAssertion<string>
{
    public AvailableAssertions SelectedAssertion { get; set; } = selectedAssertion;

    public List<string> StringList { get; set; } = stringList;

    /// <summary>
    /// The list matters only for PossibleValues, where the comparison is case-sensitive.
    /// </summary>
    public bool Assert(string value) => SelectedAssertion switch
    {
        AvailableAssertions.PossibleValues => StringList.Contains(value),
        _ => value.Length > 0,
    };

    public enum AvailableAssertions
    {
        PossibleValues,
        IsNotEmpty,
    }
}

public sealed class BoolAssertions(BoolAssertions.AvailableAssertions selectedAssertion) : IAssertion<bool>
{
    public AvailableAssertions SelectedAssertion { get; set; } = selectedAssertion;

    public bool Assert(bool value) => value == (SelectedAssertion == AvailableAssertions.IsTrue);

    public enum AvailableAssertions
    {
        IsTrue,
        IsFalse,
    }
}

/// <summary>Checks that a number is at most as high as all numbers in a list, at least as high as all of them, or equal to one of them.</summary>
public abstract class NumberAssertions<T>(NumberAssertions<T>.AvailableAssertions selectedAssertion) : IAssertion<T>
    where T : INumber<T>
{
    public AvailableAssertions SelectedAssertion { get; set; } = selectedAssertion;

    protected abstract List<T> Entries { get; }

    /// <summary>
    /// With the entries 3 and 5, LessThanOrEqual accepts 3 but rejects 4, because one failing entry
    /// is enough. An empty list passes both range rules but fails PossibleValues. AreEqual is also
    /// part of the range rules, so that a float just past a limit still passes.
    /// </summary>
    public bool Assert(T value) => SelectedAssertion switch
    {
        AvailableAssertions.LessThanOrEqual => Entries.TrueForAll(entry => value <= entry || AreEqual(value, entry)),
        AvailableAssertions.GreaterThanOrEqual => Entries.TrueForAll(entry => value >= entry || AreEqual(value, entry)),
        _ => Entries.Exists(entry => AreEqual(value, entry)),
    };

    protected virtual bool AreEqual(T value, T entry) => value == entry;

    public enum AvailableAssertions
    {
        LessThanOrEqual,
        GreaterThanOrEqual,
        PossibleValues,
    }
}

public sealed class IntAssertions(NumberAssertions<int>.AvailableAssertions selectedAssertion, List<int> intList)
    : NumberAssertions<int>(selectedAssertion)
{
    public List<int> IntList { get; set; } = intList;

    protected override List<int> Entries => IntList;
}

public sealed class LongAssertions(NumberAssertions<long>.AvailableAssertions selectedAssertion, List<long> longList)
    : NumberAssertions<long>(selectedAssertion)
{
    public List<long> LongList { get; set; } = longList;

    protected override List<long> Entries => LongList;
}

public sealed class DecimalAssertions(NumberAssertions<decimal>.AvailableAssertions selectedAssertion, List<decimal> decimalList)
    : NumberAssertions<decimal>(selectedAssertion)
{
    /// <summary>
    /// The default rule is LessThanOrEqual, the first enum member. With the empty list, every value
    /// passes until DecimalList gets entries.
    /// </summary>
    public DecimalAssertions() : this(default, [])
    {
    }

    public List<decimal> DecimalList { get; set; } = decimalList;

    protected override List<decimal> Entries => DecimalList;
}

/// <summary>Checks whether a float has an allowed value. Differences that only come from rounding are ignored.</summary>
public sealed class FloatAssertions(NumberAssertions<float>.AvailableAssertions selectedAssertion, List<float> floatList)
    : NumberAssertions<float>(selectedAssertion)
{
    public List<float> FloatList { get; set; } = floatList;

    protected override List<float> Entries => FloatList;

    /// <summary>
    /// The tolerance grows with the larger magnitude: near 100 it is about 0.0001, so 100.00005
    /// equals 100. The tiny minimum is needed for 0 and 0, where the relative part is 0 and the
    /// strict comparison would fail.
    /// </summary>
    protected override bool AreEqual(float value, float entry) =>
        Math.Abs(entry - value) < Math.Max(0.000001f * Math.Max(Math.Abs(value), Math.Abs(entry)), 8 * float.Epsilon);
}
