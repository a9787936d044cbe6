using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using ICSharpCode.SharpZipLib.Zip;
using Newtonsoft.Json;

namespace Worbix.Server.Players;

/// <summary>
/// Creates archives with all data stored about a player, except for what lets a device log in. An archive has a password, and contains one JSON file
/// for each table.
/// </summary>
internal sealed class DataCopies(Database database)
{
    private const int KeyBits = 256;
    private const int PasswordLength = 16;

    /// <summary>
    /// A row belongs to the players whose ids are in these columns. Other columns with ids are left out on purpose. For example, players must not
    /// find out who has blocked them.
    /// </summary>
    private const string Owners = """["account", "player", "player1", "player2", "sender", "inviter"]""";

    /// <summary>Makes an archive. The tables are read one by one, so that other requests never wait for all of them.</summary>
    public (byte[] Archive, string Password) Create(long player)
    {
        var password = RandomNumberGenerator.GetString("abcdefghjkmnpqrstuvwxyz23456789", PasswordLength);
        using var file = new MemoryStream();
        using (var archive = new ZipOutputStream(file) { Password = password })
        {
            foreach (var table in FindTables())
            {
                if (database.Transaction(() => Read(table.Name, table.Columns, player)) is { Count: > 0 } rows)
                {
                    archive.PutNextEntry(new ZipEntry($"{table.Name}.json") { AESKeySize = KeyBits });
                    using (var text = new StreamWriter(archive, leaveOpen: true))
                    {
                        JsonSerializer.Create(new JsonSerializerSettings { Formatting = Formatting.Indented }).Serialize(text, rows);
                    }
                    archive.CloseEntry();
                }
            }
        }
        return (file.ToArray(), password);
    }

    private List<(string Name, string[] Columns)> FindTables() => database.Transaction(() => database.All<(string Name, string Columns)>(
        $"""
        SELECT tables.name, group_concat("from") FROM sqlite_schema AS tables, pragma_foreign_key_list(tables.name) AS reference
        WHERE tables.type = 'table' AND tables.name NOT IN ('devices', 'keys') AND reference."table" = 'accounts'
            AND "from" IN (SELECT value FROM json_each({Owners}))
        GROUP BY tables.name
        """)
        .ConvertAll(table => (table.Name, table.Columns.Split(',')))
        .Prepend(("accounts", ["id"])).ToList());

    private List<Dictionary<string, object?>> Read(string table, string[] columns, long player)
    {
        var rows = database.All<Dictionary<string, object?>>(FormattableStringFactory.Create(
            $"SELECT * FROM {table} WHERE {string.Join(" OR ", columns.Select(static column => $"{column} = {{0}}"))}", player));
        rows.ForEach(static row => row.Remove("password"));
        return rows;
    }
}
