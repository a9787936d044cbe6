using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json.Serialization;

namespace Worbix.Server.Storage;

/// <summary>Converts rows to values, tuples, records or dictionaries.</summary>
internal static class Row
{
    /// <summary>Returns the function that converts a statement's rows.</summary>
    /// <typeparam name="T">
    /// The type that each row becomes: a single value, a tuple of the columns in their order, a dictionary of all columns, or a record. The names of a
    /// record's parameters say which columns they get, for example RoundOpened for "round_opened".
    /// </typeparam>
    /// <param name="example">Any row of the statement. It shows where each column is.</param>
    public static Func<SqliteDataReader, T> CreateReader<T>(SqliteDataReader example)
    {
        if (typeof(T) == typeof(Dictionary<string, object?>))
        {
            return static row => (T)(object)Enumerable.Range(0, row.FieldCount).ToDictionary(row.GetName, column => Read(row, column, TypeCode.Object));
        }
        var type = FindType(typeof(T));
        if (type != TypeCode.Object)
        {
            return row => (T)Read(row, 0, type)!;
        }

        var isTuple = typeof(T).IsAssignableTo(typeof(ITuple));
        var names = new SnakeCaseNamingStrategy();
        var constructor = typeof(T).GetConstructors().Single();
        var columns = Array.ConvertAll(constructor.GetParameters(), parameter => (
            Index: isTuple ? parameter.Position : example.GetOrdinal(names.GetPropertyName(parameter.Name!, false)), Type: FindType(parameter.ParameterType)));
        var invoker = ConstructorInvoker.Create(constructor);
        return row => (T)invoker.Invoke(Array.ConvertAll(columns, column => Read(row, column.Index, column.Type)).AsSpan());
    }

    private static TypeCode FindType(Type type) => Type.GetTypeCode(Nullable.GetUnderlyingType(type) ?? type);

    private static object? Read(SqliteDataReader row, int column, TypeCode type) =>
        row.IsDBNull(column) ? null : Convert.ChangeType(row.GetValue(column), type, CultureInfo.InvariantCulture);
}
