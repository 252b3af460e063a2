using System.Text;

namespace Yorunami.Pack;

/// <summary>Makes a template of a single object, as every figure, effect and stage needs one.</summary>
public static class OneObjectTemplate
{
    public static PackedAsset Of(string path, string element) => new(path + Template.Extension, Encoding.UTF8.GetBytes(element));
}
