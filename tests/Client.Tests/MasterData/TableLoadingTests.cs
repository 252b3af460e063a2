/*
 * Covers the filing of whole tables in MasterDataManage: which texts are accepted, what a refusal
 * leaves behind, how keys are matched, and how shop and help tabs follow from the filed records.
 * The tests use either the packed tables that PackedTexts reads from the served bundle or small
 * ones made with Csv. A refused text must leave the table that was filed before it in place.
 */
namespace Yorunami.Client.Tests;

public sealed class TableLoadingTests : TableTest
{
    [Fact]
    public void EveryPackedTableLoadsWithoutAComplaint()
    {
        Log.isDebug = true;
        // The filter itself does the loading and is lazy, so ToList is needed to load everything
        // before the checks.
        var loaded = PackedTexts().Where(table => MasterDataManage.AddMasterDAta(table.Path, table.Text)).ToList();

        Assert.Empty(Host.Errors);
        Assert.DoesNotContain(Host.Log, line => line.Text.Contains("重复key"));
        Assert.Equal(71, loaded.Count);
        Assert.All(MasterDataManage.All<MUnit>(), unit => Assert.NotNull(unit.structureData));
        Assert.All(MasterDataManage.All<MEnemy>(), enemy => Assert.IsType<MActiveSkill>(enemy.GetSkills()[0]));
        Assert.All(MasterDataManage.All<MRaidBoss>(), boss => Assert.NotNull(boss.mEnemy.structureData));
        Assert.All(MasterDataManage.All<MAttachBuff>(), buff => Assert.True(float.IsFinite(buff.GetCalculateValue(1, 100))));
        Assert.All(MasterDataManage.All<MRaidBossPtReward>(), reward => Assert.NotEmpty(reward.Awards));
    }

    [Fact]
    public void NoDamageToAnyTableThrowsAndARefusedOneIsNotFiled()
    {
        string[] damage = ["", "x", "-", "99999999999", "\"", ",", "\n", "1e99", "^", "|"];
        // The fixed seed repeats the same choices in every run.
        var random = new Random(1);
        // Each table is loaded whole just before its own rounds. By then, earlier tables may hold
        // a damaged text that was accepted.
        foreach (var (path, whole) in PackedTexts().Where(table => MasterDataManage.AddMasterDAta(table.Path, table.Text)))
        {
            string text = string.Join('\n', whole.Split('\n').Take(6));
            for (int round = 0; round < 100; round++)
            {
                int place = random.Next(text.Length);
                // One character is replaced, or only removed where the damage is empty.
                string damaged = text.Remove(place, 1).Insert(place, damage[random.Next(damage.Length)]);
                // This is taken anew in each round, because a damaged text that is still accepted
                // replaces the table.
                object? before = TableOf(path);
                if (!MasterDataManage.AddMasterDAta(path, damaged))
                    Assert.True(before == TableOf(path), $"{path} was refused, yet filed:\n{damaged}");
            }
        }

        // Refusals were expected here, so their errors are cleared.
        Host.Errors.Clear();

        // The record type is known only at run time, so the generic getter is called by
        // reflection. A path without a record type gives null before and after, and the comparison
        // holds.
        static object? TableOf(string path) => MasterAssets.ByPath[path].Record is { } record
            ? typeof(MasterDataManage).GetMethod(nameof(MasterDataManage.GetHashtable))!
                .MakeGenericMethod(record).Invoke(null, [])
            : null;
    }

    [Fact]
    public void ABadTextIsNamedAndLeavesTheOldTableAndNoTraces()
    {
        Load<MShop>(16, "0=1 2=5 11= 12=");

        // The good row with id 2 comes first, which shows that rows read before the fault are
        // discarded as well.
        Assert.False(MasterDataManage.AddMasterDAta("MasterCsvs/Shop/m_shop", Csv(16, "0=2 2=7 11= 12=", "0=3 2=x")));
        AssertComplaint("Shop/m_shop", "line 3", "\"x\"");
        Assert.False(MasterDataManage.AddMasterDAta("MasterCsvs/Shop/m_shop", null));
        AssertComplaint("Shop/m_shop");
        // This path differs from the one above only in the case of its folder.
        Assert.False(MasterDataManage.AddMasterDAta("MasterCsvs/shop/m_shop", Csv(16)));

        Assert.Equal([1], MasterDataManage.All<MShop>().Select(entry => entry.id));
        Assert.Single(MShopTabManager.GetInstance().GetShopDataList());
    }

    [Fact]
    public void TheFirstOfTwoRowsKeepsTheKeyAndATextIsNoNumber()
    {
        // 007 and 7 are the same number, so the second row is dropped with a line in the log. A
        // key given as text is not converted to a number.
        Load<MUnitType>(4, "0=007 1=first", "0=7 1=second");

        Assert.Equal("first", Get<MUnitType>(7).name);
        Assert.Null(MasterDataManage.GetMasterData<MUnitType>("7"));
        Assert.Single(Host.Log, line => line.Text.Contains("当前CSV表有重复key :MUnitType : 7"));
    }

    [Fact]
    public void OnlyAMissingEffectOtherThanZeroIsAnError()
    {
        Load<MEffect>(15, "0=10006");

        Assert.NotNull(MasterDataManage.GetMasterData<MEffect>("10006"));
        Assert.Null(MasterDataManage.GetMasterData<MEffect>("0"));
        // Effects are filed under text, so a number does not find them. This lookup causes the one
        // error, while the one for "0" is silent.
        Assert.Null(MasterDataManage.GetMasterData<MEffect>(10006));
        AssertComplaint("Effect not found key:10006");
    }

    [Fact]
    public void AClassWithoutASlotIsRefused()
    {
        MasterDataManage.AddMasterDAta<Product>(Csv(8, "0=1"));

        AssertComplaint("not find type Product");
        Assert.Null(MasterDataManage.GetMasterDataList<Product>());
    }

    [Fact]
    public void ShopTabsHoldWhatIsSoldHereAndNow()
    {
        SetServerClock("2026-05-01 12:00");
        // Shop 3 is left out for the 1 in column 13, and shop 5 because it starts tomorrow. Shop 4
        // starts at this very minute and already counts.
        Load<MShop>(16,
            "0=1 1=five 2=5 11= 12=", "0=2 1=two 2=2 11= 12= 13=2", "0=3 2=2 11= 12= 13=1",
            "0=4 1=sale 2=999 11=2026-05-01T12:00 12=2026-05-02", "0=5 2=999 11=2026-05-02 12=2026-05-03");
        var tabs = MShopTabManager.GetInstance();

        // Names keep the order of the table, whereas the lists go by tab number: 2, 5, 999.
        Assert.Equal(["five", "two", "sale"], tabs.GetShopTabNameList());
        Assert.Equal([2, 1, 4], tabs.GetShopDataList().Select(tab => Assert.Single(tab).id));
        // Shop 5 alone gives true, as it has not started. Adding shop 4, which is on sale, makes
        // the answer false.
        Assert.Equal((true, false), (tabs.GetShopIsLimit([Get<MShop>(5)]), tabs.GetShopIsLimit([Get<MShop>(5), Get<MShop>(4)])));
        Assert.Null(tabs.GetShopDataListOfTable(3));
        Assert.EndsWith("tab = 3", Assert.Single(Boxes).msg);
    }

    [Fact]
    public void HelpTabsKeepTheFirstPageOfAnId()
    {
        // The second row repeats id 1 within tab 3 and is dropped. The third has the same id in
        // tab 1 and stays.
        Load<MGameHelp>(6, "0=1 1=3 2=three 3=a", "0=1 1=3 3=b", "0=1 1=1 2=one 3=c");
        var help = MGameHelpManager.GetInstance();

        Assert.Equal(["three", "one"], help.tableNameList);
        Assert.Equal(["c", "a"], help.GetGameHelpDataList().Select(tab => Assert.Single(tab).btnLabel));
    }

    private static IEnumerable<(string Path, string Text)> PackedTexts()
    {
        string bundle = ResourcePaths.OnDisk(ResourcePaths.ServerFolder + ResourcePaths.BundleFile(ResourcePaths.MasterBundle));
        // Unscrambling takes the table's own file name, so name and content must stay paired.
        return PackedTable.ReadAll(Path.Combine(TestHost.ServedContent.Folder, bundle)).Select(table =>
            (table.FileName, System.Text.Encoding.UTF8.GetString(Scrambler.Unscramble(table.Content, table.FileName))));
    }
}
