using System.Text;

namespace Yorunami.Pack;

/// <summary>Packs all tables into the master bundle. The server gets a plain copy of each as well.</summary>
public sealed class TableStep : PackStep
{
    // The folder of the tables that are loaded first, for the loading screen. They are also built into the program, since at the
    // first start nothing has been downloaded yet.
    private const string StartUpFolder = "InitLoad/";

    // The list of help pages. This table of the folder isn't built in, because the game only reads the downloaded one.
    private const string HelpTable = StartUpFolder + "m_game_help";

    public override string[] RerunsOnChangesIn => ["Pack/World", "Pack/Story/Script", "Protocol/Content"];

    public override IEnumerable<PackJob> Plan(ContentTree content) =>
    [
        new("tables", [WorldSources.Folder, MasterTables.HandWrittenFolder, VoiceCues.Voices],
            () => MasterTables.Make(content).SelectMany(table => AssetsOf(table.Key, table.Value))),
    ];

    private static IEnumerable<PackedAsset> AssetsOf(string name, string csv)
    {
        var path = $"{ResourcePaths.MasterBundle}/{name}";
        var isInitLoad = name.StartsWith(StartUpFolder, StringComparison.Ordinal);
        var packed = new PackedTable(path, isInitLoad, IsTutorial: false, Scrambler.Scramble(csv, path));

        yield return new PackedAsset(path + PackedTable.Extension, packed.ToBytes()) { Destination = ResourcePaths.MasterBundle };
        yield return new PackedAsset($"tables/{name}.csv", Encoding.UTF8.GetBytes(csv)) { Destination = PackedAsset.Served };
        if (isInitLoad && name != HelpTable) yield return PackedAsset.Text(path, csv) with { Destination = PackedAsset.BuiltIn };
    }
}
