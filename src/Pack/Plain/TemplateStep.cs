using System.Xml;
using System.Xml.Linq;

namespace Yorunami.Pack;

/// <summary>Packs templates as they are written, so that the game can name the line of a fault in one.</summary>
public sealed class TemplateStep : PackStep
{
    private const string Folder = "Templates/";

    public override string[] RerunsOnChangesIn => ["Pack/Plain/TemplateStep.cs"];

    public override IEnumerable<PackJob> Plan(ContentTree content) =>
        content.Files(Folder, "*.xml").Select(file => new PackJob(file, [file], () => [Read(content, file)]));

    private static PackedAsset Read(ContentTree content, string file)
    {
        try
        {
            // Only to find faults in the XML.
            XDocument.Load(content.FullPath(file));
        }
        catch (XmlException fault)
        {
            throw new ContentException(file, fault.LineNumber, fault.Message);
        }
        return new PackedAsset(ResourcePaths.FromDisk(file[Folder.Length..]), content.ReadBytes(file));
    }
}
