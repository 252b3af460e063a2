using System.Xml.Linq;

namespace Yorunami.Engine;

/// <summary>Named sets of attributes: those of a template's own Style elements, then the kit's.</summary>
internal sealed class StyleSheet(Template template)
{
    public const string Tag = "Style";
    private const string Attribute = "style", SharedStyles = "Kit/Styles";

    /// <summary>An element's attributes, after those of the styles that it names.</summary>
    public IEnumerable<Setting> SettingsOf(XElement element, Faults faults) => SettingsOf(template, element, faults, []);

    private IEnumerable<Setting> SettingsOf(Template file, XElement element, Faults faults, string[] within)
    {
        foreach (var name in PlainValues.Words(element.Attribute(Attribute)?.Value ?? ""))
        {
            if (within.Contains(name) || Find(name) is not var (styleFile, style))
            {
                var fault = within.Contains(name) ? $"the style '{name}' names itself" : $"there is no style '{name}'";
                faults.Add(Origin.Of(file, element), fault);
                continue;
            }
            foreach (var setting in SettingsOf(styleFile, style, faults, [.. within, name]))
                if (setting.Name != "name") yield return setting;
        }
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name != Attribute)
                yield return new Setting(attribute.Name.LocalName, attribute.Value, Origin.Of(file, attribute));
        }
    }

    private (Template, XElement)? Find(string name) =>
        FindIn(template, name) ?? FindIn(Resources.BuiltIn<Template>(SharedStyles), name);

    private static (Template, XElement)? FindIn(Template? file, string name) =>
        file?.Root.Elements(Tag).FirstOrDefault(style => style.Attribute("name")?.Value == name) is { } found
            ? (file, found)
            : null;
}
