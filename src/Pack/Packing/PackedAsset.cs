using System.Text;
using System.Text.Json;

namespace Yorunami.Pack;

/// <param name="Path">The resource path by which the game asks for the asset, and the extension of the asset's kind.</param>
public sealed record PackedAsset(string Path, byte[] Bytes)
{
    /// <summary>The <see cref="Destination"/> of an asset that is delivered inside the program.</summary>
    public const string BuiltIn = "(built in)";

    /// <summary>The <see cref="Destination"/> of an asset that the server offers as a plain file.</summary>
    public const string Served = "(served)";

    /// <summary>
    /// Where the asset goes: the key of a bundle, <see cref="BuiltIn"/> or <see cref="Served"/>. If it is null, the path decides.
    /// </summary>
    public string? Destination { get; init; }

    public static PackedAsset Text(string path, string text) => new(path + TextAsset.Extension, Encoding.UTF8.GetBytes(text));

    public static PackedAsset Json<T>(string pathWithExtension, T record) =>
        new(pathWithExtension, JsonSerializer.SerializeToUtf8Bytes(record, AssetSource.JsonOptions));
}
