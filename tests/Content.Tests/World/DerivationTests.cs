/*
 * Derives the game's tables from a temporary copy of the world's sources, after a test has edited
 * that copy. Most cases break one line and expect a ContentException that names its file and line.
 * The others append rows and look for their traces in the derived tables. Each test has its own
 * folder, made in the constructor and deleted at the end, so edits reach neither the real sources
 * nor other tests.
 */
namespace Yorunami.Content.Tests;

/// <summary>
/// The tables that are derived from the world's sources. The tests change a copy of these sources, as a writer would.
/// </summary>
public sealed class DerivationTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("world-").FullName;

    public DerivationTests()
    {
        var sources = new ContentTree(Path.Combine(Folders.Artifacts, "../src/Content"));
        // The figures are only linked, not copied. So a test must not write below this folder:
        // that would change the real sources.
        Directory.CreateSymbolicLink(Path.Combine(folder, "Figures"), sources.FullPath("Figures"));
        foreach (var file in sources.Files(WorldSources.Folder).Concat(sources.Files(MasterTables.HandWrittenFolder)))
        {
            // The files keep their relative paths, since the errors name them and the tests append
            // to files such as World/units.csv.
            Directory.CreateDirectory(Path.Combine(folder, ResourcePaths.FolderOf(file)));
            File.Copy(sources.FullPath(file), Path.Combine(folder, file));
        }
    }

    /// <summary>
    /// A recursive delete removes the link to the figures itself, not the folder it points to.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Each row gives a table, a text that stands in it, the text to put in its place, and a part
    /// of the expected message. When the content changes, the second has to be kept in step with
    /// it.
    /// </summary>
    [Theory]
    [InlineData("units", "30%でやけど（15秒）", "30%でやけど", "needs a time")]
    [InlineData("units", "35%で睡眠", "35%で昼寝", "no effect that the battle knows")]
    [InlineData("units", "闇属性の特大ダメージ", "闇属性の特大ダメージ。HPを小回復", "one damage or one healing")]
    [InlineData("units", "味方全体の速度+15%", "味方全体を50%で無敵", "first targets only")]
    [InlineData("units", "40%で速度-20%（15秒）", "攻撃-5%（15秒）。40%で速度-20%（15秒）", "comes first")]
    [InlineData("units", "自分の運+8", "味方全体の運+8", "on its owner")]
    [InlineData("units", "raku,8,", "raku,7,", "the number 7 is taken among the water units. The next is 13")]
    [InlineData("units", "raku,8,", "minamo,8,", "the id 'minamo' is taken")]
    [InlineData("units", "raku,8,", "rakku,8,", "recipes.json has no 'rakku'")]
    [InlineData("units", "精霊,water,5", "精霊,fire,5", "'minamo' for another element")]
    [InlineData("enemies", "small,cone,", "small,cones,", "no figure 'cones'. It can be: lantern,")]
    [InlineData("enemies", ",small,cone,", ",smal,cone,", "It can be: small, soloist, boss")]
    [InlineData("enemies", "lantern,4,", "lantern,3,", "the number 3 isn't free. It can be: 4, 32,")]
    [InlineData("effects", "攻撃DOWN,", "攻撃UP,", "the word '攻撃UP' is taken")]
    [InlineData("unions", "ミナモ・ギン", "ミナモ・キン", "no row has the name 'キン'")]
    [InlineData("unions", "。やけど（15秒）", "。30%でやけど（15秒）", "no chance")]
    [InlineData("discs", "威力+15%", "音量+15%", "nothing that a remix can do")]
    [InlineData("discs", "ベスト盤", "ベスト", "It can be: ベスト盤, リミックス盤,")]
    [InlineData("quests", "boss3,", "boss9,", "no row has the id 'boss9'")]
    [InlineData("quests", "1,9,", "1,11,", "the quests 1 to 10")]
    [InlineData("gachas", "0 0 80 20 0,wind", "0 0 80 17 3,wind", "no unit to give")]
    [InlineData("gachas", "0 0 0 90 10,,homura", "0 0 0 90 10,,yoru", "share one deck")]
    [InlineData("talk", "やめてあげて", "この馬鹿", "forbids '馬鹿'")]
    [InlineData("M_Language", "queren,", "queren,,", "3 cells, the header 2")]
    [InlineData("m_shop_product", "12,倍速", "11,倍速", "the id '11' is taken")]
    [InlineData("m_shop", "0,12,0,2026", "0,99,0,2026", "no product '99'. It can be: 1, 2,")]
    [InlineData("m_shop", "1,0,1,2026", "1,0,9,2026", "no package '9'. It can be: 1, 2,")]
    [InlineData("m_product_package", "31,12,13", "31,12,99", "no product '99'")]
    public void ATextThatTheGameCouldNotKeepStopsTheBuildAtItsLine(
        string source, string sound, string broken, string why)
    {
        // Single demands that just one file in the whole tree has this name.
        var file = new ContentTree(folder).Files("", source + ".csv").Single();
        var path = Path.Combine(folder, file);
        var lines = File.ReadAllLines(path);
        // The first line that contains the text is the one to break. If no line has it, the index
        // is -1 and the next statement throws, so an outdated row fails instead of passing
        // unnoticed.
        var line = Array.FindIndex(lines, each => each.Contains(sound));
        lines[line] = lines[line].Replace(sound, broken);
        File.WriteAllLines(path, lines);

        var fault = Assert.Throws<ContentException>(() =>
        {
            // A fault may be found while the figures are planned or while the tables are derived.
            // The planning comes first, so a fault it finds is the one reported.
            new FigureStep().Plan(new ContentTree(folder));
            Derive();
        });

        Assert.Equal((file, line + 1), (fault.File, fault.Line));
        Assert.Contains(why, fault.Message);
    }

    [Fact]
    public void ANewRowBecomesAUnitThatClimbsToSixStarsAndComesFromGachas()
    {
        // The line break at the end matters, as does the one that the file already ends with: the
        // text is appended as it is.
        File.AppendAllText(Path.Combine(folder, "World/units.csv"),
            "post,13,ポスト,,郵便の精霊,fire,4,レール,ベース,まめ。,投函,速達,敵2体に火属性の中ダメージ,,定形外,自分の防御+40%,,,赤いポスト,金のポスト\n");

        var tables = Derive();

        // Integer division drops the last two digits, so 101311 to 101314 all give 1013 and are
        // the forms of the new unit.
        var forms = SourceRow.ReadAll("", tables["Unit/m_unit"]).Where(row => row.Int("id") / 100 == 1013);
        // The forms form a chain in the order of the table: the first evolves into 101312, that
        // awakes into 101313, that evolves into 101314, and the last leads nowhere. The stars go
        // 4, 4, 5, 6, so the first evolution adds none.
        Assert.Equal(
            [(4, "101312", ""), (4, "", "101313"), (5, "101314", ""), (6, "", "")],
            forms.Select(row => (row.Int("m_unit_rarity_id"), row["m_unit_id_after_evolution"], row["m_unit_id_after_awake"])));
        // Gachas give the first form only. The commas keep the number from matching within a
        // longer one.
        Assert.Contains(",101311,", tables["Master/m_gacha_deck"]);
        Assert.DoesNotContain(",101312,", tables["Master/m_gacha_deck"]);
    }

    [Fact]
    public void AFitReachesItsFiguresRowAndOneForNobodyStopsTheBuild()
    {
        var fits = Path.Combine(folder, "World/fits.csv");
        // After the name and the zoom come the radius, the height and the two positions of the hp
        // bar, which the row of the figure must take over unchanged.
        File.AppendAllText(fits, "minamo,1,0.4,1.2,0|1.5,0|-0.1\n");
        var row = SourceRow.ReadAll("", Derive()["Unit/m_unit_structure_list"]).Single(each => each["name"] == "minamo");
        Assert.Equal(("0.4", "1.2", "0|1.5", "0|-0.1"), (row["radius"], row["height"], row["hp_pos_top"], row["hp_pos_bottom"]));

        // The good fit has to be derived before this line is added, since the faulty one stops the
        // whole derivation. Here the zoom 7 is what matches no figure.
        File.AppendAllText(fits, "minamo,7,0,0,0|0,0|0\n");
        Assert.Contains("at the zoom 7", Assert.Throws<ContentException>(Derive).Message);
    }

    // Derives all tables from the changed sources.
    private Dictionary<string, string> Derive() => MasterTables.Make(new ContentTree(folder));
}
