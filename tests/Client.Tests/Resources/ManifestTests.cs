/*
 * Compares the server's manifest with the installed one to decide whether an update is due, what
 * to fetch and which old files to delete. Given writes both manifests and an empty bundle for each
 * installed row. A test then asks CheckIsUpdate, takes GetDownloadFileInfoList and records rows
 * with SaveDownloadFlg; a new ResFileVersionInfoManage shows whether the result was stored.
 */
namespace Yorunami.Client.Tests;

public sealed class ManifestTests : ResourcesTest
{
    private const string Tutorial = "1,Game/First,10,1,1,1,5,first", Later = "2,Game/Later,20,0,1,0,5,later";
    /// <summary>
    /// Two voices of 2,000,000,000 come to 4,000,000,000, more than an int can hold, so the total
    /// has to be a long.
    /// </summary>
    private const string Voice = "3,NovraVoice/Voice/a,2000000000,0,1,0,10,a";
    private const string OtherVoice = "4,NovraVoice/Voice/b,2000000000,0,1,0,10,b";

    private readonly ResFileVersionInfoManage manage = new();

    /// <summary>
    /// "true" and an empty flag are read as 0, and the type name Game as 5. The second row repeats
    /// the hash h, and the entry that remains is the first.
    /// </summary>
    [Fact]
    public void ARowIsReadLenientlyAndWrittenCanonically() => Assert.Equal(
        "7,Game/A,9,0,1,0,5,h",
        MResFileVersionInfo.ReadAll(MResFileVersionInfo.columns + "\r\n7,Game/A,9,true,1,,Game,h\r\n8,Game/B,9,0,1,0,5,h")
            .Single().Value.ToString());

    [Fact]
    public void OrderBlankLinesAndRepeatsMakeNoUpdateDue()
    {
        Given(server: [Tutorial, Later], installed: [Later, "", Tutorial, Later]);

        Assert.False(manage.CheckIsUpdate(isTutorial: false));
        Assert.Equal([Later, Tutorial], InstalledManifest.Lines());
    }

    /// <summary>
    /// Without an answer the voices are due and listed. After a yes they are still listed but no
    /// longer make an update due; after a no they are neither.
    /// </summary>
    [Theory]
    [InlineData(null, true, 2)]
    [InlineData(false, false, 0)]
    [InlineData(true, false, 2)]
    public void MissingVoicesMakeAnUpdateDueOnlyUntilThePlayerHasAnswered(bool? wanted, bool isDue, int listed)
    {
        Given(server: [Tutorial, Voice, OtherVoice], installed: [Tutorial]);
        if (wanted is { } answer) ResFileVersionInfoManage.SetDownloadNovraSound(answer);

        Assert.Equal(isDue, manage.CheckIsUpdate(isTutorial: false));
        Assert.Equal(listed, manage.GetDownloadFileInfoList(false, true).Count);
        manage.FilterNewHash();
        Assert.Equal(4_000_000_000, ResFileVersionInfoManage.totalNovraSoundFileSize);
    }

    [Fact]
    public void AChangedFileIsDeletedAndListedWhileTheOthersStay()
    {
        Given(server: [Tutorial, Later + "2"], installed: [Tutorial, Later]);

        // Asking for the list has effects: the file whose hash changed is deleted and its row
        // leaves the installed manifest.
        Assert.Equal("later2", Assert.Single(manage.GetDownloadFileInfoList(false, true)).hashCode);
        Assert.Equal((true, false), (File.Exists(Local("Game/First")), File.Exists(Local("Game/Later"))));
        Assert.Equal([Tutorial], InstalledManifest.Lines());
    }

    [Fact]
    public void TheTutorialsUpdateListsOnlyItsFilesAndDeletesNothingCurrent()
    {
        const string Second = "5,Game/Second,10,0,1,1,5,second";
        Given(server: [Tutorial, Second, Later], installed: [Tutorial]);

        Assert.True(manage.CheckIsUpdate(isTutorial: true));
        var row = Assert.Single(manage.GetDownloadFileInfoList(true, true));
        // Records the row as installed without any download, which is enough for a new manager to
        // find nothing due.
        manage.SaveDownloadFlg(row);

        Assert.Equal([Tutorial, Second], InstalledManifest.Lines());
        Assert.True(File.Exists(Local("Game/First")));
        Assert.False(new ResFileVersionInfoManage().CheckIsUpdate(isTutorial: true));
        Assert.Equal("Game/First", Assert.Single(manage.CheckInitGameFile()).fileName);
    }

    /// <summary>
    /// The first row has the right hash with other columns outdated, so the manifest is mended
    /// without a download. The other two are cut short, in the name and in the hash, and cost one
    /// download.
    /// </summary>
    [Theory]
    [InlineData("9,Game/Later,20,1,1,0,5,later", 0)]
    [InlineData("2,Game/La", 1)]
    [InlineData("2,Game/Later,20,0,1,0,5,la", 1)]
    public void OneUpdateMendsARowThatIsOutdatedOrTorn(string installed, int fetched)
    {
        Given(server: [Tutorial, Later], installed: [Tutorial, installed]);
        Assert.True(manage.CheckIsUpdate(isTutorial: false));

        var missing = manage.GetDownloadFileInfoList(false, true);
        missing.ForEach(manage.SaveDownloadFlg);

        Assert.Equal(fetched, missing.Count);
        Assert.False(new ResFileVersionInfoManage().CheckIsUpdate(isTutorial: false));
    }

    [Theory]
    [InlineData("../precious")]
    [InlineData("Game/../../precious")]
    [InlineData("/etc/precious")]
    [InlineData("..\\precious")]
    [InlineData("C:precious")]
    public void ANameThatLeavesTheResourceFolderIsNeitherFetchedNorDeleted(string name)
    {
        var precious = Path.Combine(Device.ProfileFolder, "precious");
        File.WriteAllText(precious, "");
        Given(server: [$"1,{name},1,0,0,1,5,new"], installed: [Tutorial]);
        // Written separately, because Given would install a bundle under the name and so write
        // outside the folder. The hashes old and new differ, which for an ordinary name means a
        // deletion and a download.
        WriteManifest(ResFileVersionInfoManage.resFileVersionInfoOldPath, [$"1,{name},1,0,0,1,5,old"]);

        Assert.Empty(manage.GetDownloadFileInfoList(false, true));
        Assert.True(File.Exists(precious));
        Assert.Contains(Host.Errors, error => error.Text.Contains("leaves the resource folder"));
    }

    private static void Given(string[] server, string[] installed)
    {
        WriteManifest(ResFileVersionInfoManage.resFileVersionInfoPath, server);
        WriteManifest(ResFileVersionInfoManage.resFileVersionInfoOldPath, installed);
        foreach (var row in installed.Where(row => row != "")) Install(row.Split(',')[1]);
    }
}
