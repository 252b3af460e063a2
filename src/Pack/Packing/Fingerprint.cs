using System.IO.Hashing;
using System.Text;

namespace Yorunami.Pack;

/// <summary>A fast hash that tells contents apart.</summary>
internal static class Fingerprint
{
    public static string Of(byte[] bytes) => Convert.ToHexStringLower(XxHash128.Hash(bytes));

    public static string Of(IEnumerable<string> parts) => Of(Encoding.UTF8.GetBytes(string.Join('\n', parts)));
}
