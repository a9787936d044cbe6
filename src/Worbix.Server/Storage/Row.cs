using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json.Serialization;

namespace Worbix.Server.Storage;

/// <summary>Converts rows to values, tuples, records or dictionaries.</summary>
internal static class Row
{
    private static readonly MethodInfo ReadColumn = typeof(Row).GetMethod(nameof(Read), BindingFlags.Static | BindingFlags.NonPublic)!;

    /// <summary>Makes the function that converts a row, such as <c>row => new Player(row.GetInt64(0), row.GetString(1))</c>.</summary>
    /// <typeparam name="T">
    /// The type that each row becomes: a single value, a tuple of the columns in their order, a dictionary of all columns, or a record. The names of a
    /// record's parameters say which columns they get, for example RoundOpened for "round_opened".
    /// </typeparam>
    /// <param name="example">Any row of the statement. It shows where each column is.</param>
    public static Func<SqliteDataReader, T> CreateReader<T>(SqliteDataReader example)
    {
        if (typeof(T) == typeof(Dictionary<string, object?>))
        {
            return static row => (T)(object)Enumerable.Range(0, row.FieldCount)
                .ToDictionary(row.GetName, column => row.IsDBNull(column) ? null : row.GetValue(column));
        }
        if (Type.GetTypeCode(Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T)) != TypeCode.Object)
        {
            return static row => Read<T>(row, 0)!;
        }

        var isTuple = typeof(T).IsAssignableTo(typeof(ITuple));
        var names = new SnakeCaseNamingStrategy();
        var constructor = typeof(T).GetConstructors().Single();

        // An expression tree would be shorter, but the first login would wait for its library.
        var method = new DynamicMethod("", typeof(T), [typeof(SqliteDataReader)], typeof(Row).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        foreach (var parameter in constructor.GetParameters())
        {
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldc_I4, isTuple ? parameter.Position : example.GetOrdinal(names.GetPropertyName(parameter.Name!, false)));
            code.Emit(OpCodes.Call, ReadColumn.MakeGenericMethod(parameter.ParameterType));
        }
        code.Emit(OpCodes.Newobj, constructor);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Func<SqliteDataReader, T>>();
    }

    private static T? Read<T>(SqliteDataReader row, int column) =>
        default(T) is null && row.IsDBNull(column) ? default
        : typeof(T) == typeof(long) || typeof(T) == typeof(long?) ? (T)(object)row.GetInt64(column)
        : typeof(T) == typeof(bool) ? (T)(object)row.GetBoolean(column)
        : typeof(T) == typeof(double) || typeof(T) == typeof(double?) ? (T)(object)row.GetDouble(column)
        : typeof(T) == typeof(string) ? (T)(object)row.GetString(column)
        : (T)(object)row.GetInt32(column);
}
