using System.IO.Hashing;
using System.Text;

namespace Yorunami.Pack;

/// <summary>Computes fast hashes, by which equal contents are recognised. They are not meant for security.</summary>
internal static class Fingerprint
{
    public static string Of(byte[] bytes) => Convert.ToHexStringLower(XxHash128.Hash(bytes));

    public static string Of(IEnumerable<string> parts) => Of(Encoding.UTF8.GetBytes(string.Join('\n', parts)));
}
