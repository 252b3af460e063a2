using System.Xml.Linq;

namespace Yorunami.Engine;

/// <summary>
/// Finds styles, which are sets of attributes with a name. A template's own Style elements come first, then the shared ones.
/// </summary>
internal sealed class StyleSheet(Template ownTemplate)
{
    public const string Tag = "Style";
    private const string StyleAttribute = "style", SharedStyles = "Kit/Styles";

    /// <summary>The attributes of the styles that an element names, followed by its own.</summary>
    public IEnumerable<Setting> SettingsOf(XElement element, Faults faults) => SettingsOf(ownTemplate, element, faults, []);

    private IEnumerable<Setting> SettingsOf(Template template, XElement element, Faults faults, string[] outerStyles)
    {
        foreach (var name in PlainValues.Words(element.Attribute(StyleAttribute)?.Value ?? ""))
        {
            if (outerStyles.Contains(name))
            {
                faults.Add(Origin.Of(template, element), $"the style '{name}' names itself");
                continue;
            }
            if (Find(name) is not { } found)
            {
                faults.Add(Origin.Of(template, element), $"there is no style '{name}'");
                continue;
            }

            // The "name" of a Style element is the style's own, and not meant for the objects that use it.
            var (styleTemplate, style) = found;
            foreach (var setting in SettingsOf(styleTemplate, style, faults, [.. outerStyles, name]))
                if (setting.Name != "name") yield return setting;
        }
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name != StyleAttribute)
                yield return new Setting(attribute.Name.LocalName, attribute.Value, Origin.Of(template, attribute));
        }
    }

    private (Template, XElement)? Find(string name) =>
        FindIn(ownTemplate, name) ?? FindIn(Resources.BuiltIn<Template>(SharedStyles), name);

    private static (Template, XElement)? FindIn(Template? template, string name)
    {
        var found = template?.Root.Elements(Tag).FirstOrDefault(style => style.Attribute("name")?.Value == name);
        return found is null ? null : (template!, found);
    }
}
