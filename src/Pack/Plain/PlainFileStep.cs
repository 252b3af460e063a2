namespace Yorunami.Pack;

/// <summary>Files that need no work: "Pages" are served as they are, "Texts" become built-in text assets.</summary>
public sealed class PlainFileStep : PackStep
{
    private const string Pages = "Pages/", Texts = "Texts/";

    public override string[] Code => ["Pack/Plain/PlainFileStep.cs"];

    public override IEnumerable<PackJob> Plan(ContentTree content) =>
    [
        .. content.Files(Pages).Select(file => new PackJob(file, [file], () =>
            [new PackedAsset("pages/" + file[Pages.Length..], content.ReadBytes(file)) { Place = PackedAsset.Served }])),
        .. content.Files(Texts).Select(file => new PackJob(file, [file], () =>
            [PackedAsset.Text(Path.ChangeExtension(file[Texts.Length..], null), content.ReadText(file))])),
    ];
}
