using System.Text;
using System.Text.Json;

namespace Yorunami.Engine;

/// <summary>The bytes of one entry of a bundle, on their way to becoming an asset.</summary>
/// <param name="name">The entry's, without extension; among the built-in resources that is its whole path.</param>
public sealed class AssetSource(Bundle bundle, string name, byte[] bytes)
{
    /// <summary>How assets that are records are written and read.</summary>
    public static readonly JsonSerializerOptions JsonOptions = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        PropertyNameCaseInsensitive = true,
    };

    /// <summary>Where the entry lies, for messages.</summary>
    public string Path => bundle.PathOf(name);

    public byte[] Bytes => bytes;
    public string Text => Encoding.UTF8.GetString(bytes);

    public T Json<T>() =>
        JsonSerializer.Deserialize<T>(bytes, JsonOptions) ?? throw new InvalidDataException("the record is empty");

    /// <summary>Another asset of the same folder, which this one can't do without.</summary>
    public T Sibling<T>(string siblingName) where T : Asset, IAssetKind<T> =>
        bundle.Load<T>(name[..(name.LastIndexOf('/') + 1)] + siblingName)
        ?? throw new InvalidDataException($"{siblingName}{T.Extension} is missing");
}
