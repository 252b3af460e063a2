/*
 * Wraps the text of a bundle's .txt entry, unparsed, as an asset.
 */
namespace Yorunami.Engine;

public sealed class TextAsset(string text) : Asset, IAssetKind<TextAsset>
{
    public static string Extension => ".txt";

    public string Text => text;

    public static TextAsset Read(AssetSource source) => new(source.Text);
}
