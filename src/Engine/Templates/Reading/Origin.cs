using System.Xml;
using System.Xml.Linq;

namespace Yorunami.Engine;

/// <summary>The file and line of a template at which something was written, for messages.</summary>
internal readonly record struct Origin(string File, int Line)
{
    public static Origin Of(Template template, XObject node) => new(template.File, ((IXmlLineInfo)node).LineNumber);

    public override string ToString() => $"{File}({Line})";
}
