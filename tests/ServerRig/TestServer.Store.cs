using System.Security.Cryptography;
using System.Text;

namespace Yorunami.ServerRig;

public sealed partial class TestServer
{
    /// <summary>Differs whenever any row of the store does.</summary>
    public string Fingerprint()
    {
        var database = Get<Database>();
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var table in database.Rows<string>("SELECT name FROM sqlite_schema WHERE type = 'table' ORDER BY name"))
        {
            var columns = database.Rows<string>("SELECT name FROM pragma_table_info($1)", table).Select(name => $"quote([{name}])");
            foreach (var row in database.Rows<string>($"SELECT {string.Join(" || ", columns)} FROM [{table}] ORDER BY 1"))
                hash.AppendData(Encoding.UTF8.GetBytes(row));
        }

        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
