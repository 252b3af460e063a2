using System.Security.Cryptography;
using System.Text;

namespace Yorunami.ServerRig;

public sealed partial class TestServer
{
    /// <summary>Until the next start the store takes only that many more writes of a row; the next fails as "killed".</summary>
    public void FailAfter(int writes)
    {
        var database = Get<Database>();
        database.Execute($"CREATE TEMP TABLE fuse AS SELECT {writes} AS rest");
        var tables = database.Rows<string>("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite%'");
        foreach (var table in tables)
        {
            foreach (var write in (string[])["INSERT", "UPDATE", "DELETE"])
            {
                database.Execute($"""
                    CREATE TEMP TRIGGER [{table} {write}] AFTER {write} ON [{table}] BEGIN
                    UPDATE fuse SET rest = rest - 1; SELECT RAISE(FAIL, 'killed') FROM fuse WHERE rest < 0; END
                    """);
            }
        }
    }

    /// <summary>Differs whenever any row of the store does.</summary>
    public string Fingerprint()
    {
        var database = Get<Database>();
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var table in database.Rows<string>("SELECT name FROM sqlite_schema WHERE type = 'table' ORDER BY name"))
        {
            var columns = database.Rows<string>("SELECT name FROM pragma_table_info($1)", table)
                .Select(name => $"quote([{name}])");
            foreach (var row in database.Rows<string>($"SELECT {string.Join(" || ", columns)} FROM [{table}] ORDER BY 1"))
                hash.AppendData(Encoding.UTF8.GetBytes(row));
        }

        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
