using System.Text;

namespace Yorunami.Pack;

/// <summary>The templates that only carry one figure, effect or stage are made here instead of being typed out.</summary>
public static class OneObjectTemplate
{
    public static PackedAsset Of(string path, string element) => new(path + Template.Extension, Encoding.UTF8.GetBytes(element));
}
