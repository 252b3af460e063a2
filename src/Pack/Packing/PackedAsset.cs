using System.Text;
using System.Text.Json;

namespace Yorunami.Pack;

/// <summary>One result of a job.</summary>
/// <param name="Path">The resource path that the game asks for, plus the extension of its kind. It decides the bundle.</param>
public sealed record PackedAsset(string Path, byte[] Bytes)
{
    public const string BuiltIn = "(built in)", Served = "(served)";

    /// <summary>
    /// Another place than the path gives: a bundle key, <see cref="BuiltIn"/>, or <see cref="Served"/> as a plain file.
    /// </summary>
    public string? Place { get; init; }

    public static PackedAsset Text(string path, string text) => new(path + TextAsset.Extension, Encoding.UTF8.GetBytes(text));

    public static PackedAsset Json<T>(string pathWithExtension, T record) =>
        new(pathWithExtension, JsonSerializer.SerializeToUtf8Bytes(record, AssetSource.JsonOptions));
}
