namespace Yorunami.Pack;

/// <summary>
/// Packs files as they are. Those below "Pages" are served as plain files, and those below "Texts" ship with the game.
/// </summary>
public sealed class PlainFileStep : PackStep
{
    private const string Pages = "Pages/", Texts = "Texts/";

    public override string[] RerunsOnChangesIn => ["Pack/Plain/PlainFileStep.cs"];

    public override IEnumerable<PackJob> Plan(ContentTree content) =>
    [
        .. content.Files(Pages).Select(file => new PackJob(file, [file], () => [Page(content, file)])),
        .. content.Files(Texts).Select(file => new PackJob(file, [file], () => [Text(content, file)])),
    ];

    private static PackedAsset Page(ContentTree content, string file) =>
        new("pages/" + file[Pages.Length..], content.ReadBytes(file)) { Destination = PackedAsset.Served };

    private static PackedAsset Text(ContentTree content, string file) =>
        PackedAsset.Text(Path.ChangeExtension(file[Texts.Length..], null), content.ReadText(file));
}
