using System.Text;
using System.Text.Json;

namespace Yorunami.Engine;

/// <summary>The bytes of a bundle's entry, from which an asset is read.</summary>
/// <param name="name">
/// The entry's name without extension. The entries of the built-in resources have their whole path as name.
/// </param>
public sealed class AssetSource(Bundle bundle, string name, byte[] bytes)
{
    public static readonly JsonSerializerOptions JsonOptions = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        PropertyNameCaseInsensitive = true,
    };

    /// <summary>The entry's bundle and name, for messages.</summary>
    public string Path => bundle.PathOf(name);

    public byte[] Bytes => bytes;
    public string Text => Encoding.UTF8.GetString(bytes);

    public T Json<T>() =>
        JsonSerializer.Deserialize<T>(bytes, JsonOptions) ?? throw new InvalidDataException("the record is empty");

    /// <summary>Loads another asset of the same folder that this one needs, such as a sprite's sheet.</summary>
    /// <exception cref="InvalidDataException">There is no such asset.</exception>
    public T Sibling<T>(string siblingName) where T : Asset, IAssetKind<T> =>
        bundle.Load<T>(name[..(name.LastIndexOf('/') + 1)] + siblingName)
        ?? throw new InvalidDataException($"{siblingName}{T.Extension} is missing");
}
