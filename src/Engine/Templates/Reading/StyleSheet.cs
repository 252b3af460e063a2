using System.Xml.Linq;

namespace Yorunami.Engine;

/// <summary>
/// Finds styles, which are sets of attributes with a name. A template's own Style elements come first, then the shared ones.
/// </summary>
internal sealed class StyleSheet(Template template)
{
    public const string Tag = "Style";
    private const string StyleAttribute = "style", SharedStyles = "Kit/Styles";

    /// <summary>The attributes of the styles that an element names, followed by its own.</summary>
    public IEnumerable<Setting> SettingsOf(XElement element, Faults faults) => SettingsOf(template, element, faults, []);

    private IEnumerable<Setting> SettingsOf(Template file, XElement element, Faults faults, string[] outerStyles)
    {
        foreach (var name in PlainValues.Words(element.Attribute(StyleAttribute)?.Value ?? ""))
        {
            if (outerStyles.Contains(name))
            {
                faults.Add(Origin.Of(file, element), $"the style '{name}' names itself");
                continue;
            }
            if (Find(name) is not { } found)
            {
                faults.Add(Origin.Of(file, element), $"there is no style '{name}'");
                continue;
            }

            // The "name" of a Style element is the style's own, and not meant for the objects that use it.
            var (styleFile, style) = found;
            foreach (var setting in SettingsOf(styleFile, style, faults, [.. outerStyles, name]))
                if (setting.Name != "name") yield return setting;
        }
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name != StyleAttribute)
                yield return new Setting(attribute.Name.LocalName, attribute.Value, Origin.Of(file, attribute));
        }
    }

    private (Template, XElement)? Find(string name) =>
        FindIn(template, name) ?? FindIn(Resources.BuiltIn<Template>(SharedStyles), name);

    private static (Template, XElement)? FindIn(Template? file, string name)
    {
        var found = file?.Root.Elements(Tag).FirstOrDefault(style => style.Attribute("name")?.Value == name);
        return found is null ? null : (file!, found);
    }
}
