/*
 * Turns a missing XML attribute into a FormatException.
 */
using System.Xml.Linq;

namespace Yorunami.Engine;

internal static class XmlReading
{
    /// <summary>
    /// An attribute that is present but empty passes.
    /// </summary>
    public static string Required(this XElement element, string attribute) =>
        element.Attribute(attribute)?.Value ?? throw new FormatException($"{element.Name} needs '{attribute}'");
}
