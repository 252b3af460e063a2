/*
 * Packs one element's text as a template asset.
 */
using System.Text;

namespace Yorunami.Pack;

public static class OneObjectTemplate
{
    /// <summary>
    /// Expects a path without extension, since it appends one.
    /// </summary>
    public static PackedAsset Of(string path, string element) => new(path + Template.Extension, Encoding.UTF8.GetBytes(element));
}
