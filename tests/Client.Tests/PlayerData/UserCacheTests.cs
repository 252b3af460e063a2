/*
 * Checks the file that keeps the account and local settings on the device: how it survives
 * restarts, damage, deletion, replacement and a full disk. Destroying the cache stands for a
 * restart, since the next use has to read the file again. Beside the main file the tests meet a
 * .bak copy, a .writing file used while saving, .old-N.xml copies of former accounts and a
 * .damaged file. The account's code must not appear in readable form in the files or in the log.
 */
namespace Yorunami.Client.Tests;

public sealed class UserCacheTests : TableTest
{
    /// <summary>
    /// Looked up at each use, because the tests destroy the instance midway and go on through this
    /// property.
    /// </summary>
    private static Cookies Cache => Cookies.GetInstance();

    [Fact]
    public void ADeviceWithoutAnAccountStoresNothing()
    {
        Cache.WriteInData("gachaMsg", "x");

        Assert.Equal((true, true, false), (Cache.IsNewUser(), Cache.IsFirstBattleBegin(), File.Exists(Cache.userInfoPath)));
    }

    [Fact]
    public void TheAccountSurvivesARestartAndIsNeverReplacedByAnEmptyOne()
    {
        Cache.CreateUserLocalCache(7, "FIRST");
        // Angle brackets, a carriage return and a control character are what XML would misread,
        // normalise or forbid, so they show whether texts are encoded before they are stored.
        Cache.SaveSettingText(0, " <よろしく>\r\n\u0001");
        Cache.SaveSettingText(1, " ");
        Cache.CreateUserLocalCacheOfOldId(8, "SECOND");
        // An empty code is ignored, both here and in the next call, so account 8 stays in place.
        Cache.CreateUserLocalCache(9, "");
        Cache.WriteInData("verificationCode", "");
        Cache.Destroy();

        Assert.Equal(
            ["8", "SECOND", "126"],
            new[] { "playerId", "verificationCode", "isTutorial" }.Select(Cache.GetUserLocalCacheByName));
        Assert.Equal([" <よろしく>\r\n\u0001", " "], Cache.GetSettingTextList());
        AssertNowhereInTheClear("SECOND");
    }

    [Fact]
    public void ACodeInPlainTextIsProtectedWhenItIsRead()
    {
        FileManage.WriteString(Cache.userInfoPath, "<userInfo>\n <verificationCode>PLAINCODE</verificationCode>\n</userInfo>");

        Assert.Equal("PLAINCODE", Cache.GetUserLocalCacheByName("verificationCode"));
        // The second read has to cope with the protected form that the first one left in the file.
        Assert.Equal("PLAINCODE", Cache.GetUserLocalCacheByName("verificationCode"));
        AssertNowhereInTheClear("PLAINCODE");
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("<userInfo><playerId>7</pla")]
    [InlineData("<userInfo><playerId>\u00FF\u00FE</playerId></userInfo>")]
    public void ADamagedFileIsRestoredHoweverOftenThatHappens(string? remains)
    {
        Cache.CreateUserLocalCache(7, "SECRET");
        // The main file is repaired from the backup, then the backup is damaged, then the main
        // file again. The last round succeeds only if the second one renewed the backup.
        foreach (string file in (string[])[Cache.userInfoPath, Cache.userInfoPath + ".bak", Cache.userInfoPath])
        {
            File.Delete(file);
            // Latin-1 writes each character as one byte, so FF and FE reach the file as they are.
            if (remains is not null) File.WriteAllText(file, remains, System.Text.Encoding.Latin1);
            Cache.Destroy();

            Assert.Equal("SECRET", Cache.GetUserLocalCacheByName("verificationCode"));
            Assert.Equal("7", Cache.GetUserLocalCacheByName("playerId"));
            // Only damage to the main file is complained about; a lost backup is made good in
            // silence.
            if (file == Cache.userInfoPath) AssertComplaint("damaged");
        }
    }

    [Fact]
    public void AFileBeyondRepairIsPutAsideForANewOne()
    {
        // No account was created before, so there is no backup to restore from.
        FileManage.WriteString(Cache.userInfoPath, "rubbish");

        Assert.True(Cache.IsNewUser());
        AssertComplaint("damaged");
        Cache.CreateUserLocalCache(7, "SECRET");
        Assert.Equal((false, "rubbish"), (Cache.IsNewUser(), File.ReadAllText(Cache.userInfoPath + ".damaged")));
    }

    [Fact]
    public void ADeletedPlayerIsNotRestoredButCanBeHadBack()
    {
        // Two rounds show that the second deletion does not overwrite the copy kept by the first.
        foreach (string code in (string[])["FIRST", "SECOND"])
        {
            Cache.CreateUserLocalCache(7, code);
            Preferences.SetInt("TutorialStep", 511);
            Cache.DeletePlayer();
            Assert.Equal((true, false), (Cache.IsNewUser(), Preferences.Has("TutorialStep")));
        }

        // The first copy has the number 1, and moving it back over the main path is enough to
        // restore the account.
        File.Move(Path.ChangeExtension(Cache.userInfoPath, ".old-1.xml"), Cache.userInfoPath);
        Assert.Equal("FIRST", Cache.GetUserLocalCacheByName("verificationCode"));
    }

    /// <param name="id">
    /// The id of the second account. It may be the same as the first one's, since every server counts its players from the same
    /// number.
    /// </param>
    [Theory]
    [InlineData(7)]
    [InlineData(8)]
    public void AnAccountThatAnotherReplacesCanBeHadBackAlsoFromAFullDisk(int id)
    {
        Cache.CreateUserLocalCache(7, "FIRST");
        // Writes to /dev/full fail as on a full disk. The link sits where the copy of the old
        // account is prepared, so the first attempt to keep it fails.
        File.CreateSymbolicLink(Path.ChangeExtension(Cache.userInfoPath, ".old-1.xml.writing"), "/dev/full");
        // The second call brings the same account again and must not push out the first account's
        // copy or add another.
        foreach (int _ in (int[])[1, 2]) Cache.CreateUserLocalCacheOfOldId(id, "SECOND");

        string old = Assert.Single(Directory.GetFiles(Path.GetDirectoryName(Cache.userInfoPath)!, "*.old-*.xml"));
        File.Move(old, Cache.userInfoPath, overwrite: true);
        Assert.Equal("FIRST", Cache.GetUserLocalCacheByName("verificationCode"));
    }

    [Fact]
    public void WhatAFullDiskRefusesCountsAllTheSameAndIsWrittenAtTheEnd()
    {
        // The test owns this folder, so that two hosts in turn can use the same profile.
        var options = new HostOptions { ProfileFolder = Directory.CreateTempSubdirectory("full-").FullName };
        using (new HeadlessHost(options))
        {
            Cache.CreateUserLocalCache(7, "SECRET");

            // A failed attempt to write deletes the link, and with it the full disk. So each change needs a new one.
            foreach (var choose in (Action[])[() => Cache.WriteInData("gachaMsg", "x"), () => Cache.SaveSettingText(0, "よろしく")])
            {
                File.CreateSymbolicLink(Cache.userInfoPath + ".writing", "/dev/full");
                choose();
            }

            // The refused changes were held in memory, and this is the last chance to write them.
            Cache.Destroy();
            Assert.Equal("x", Cache.GetUserLocalCacheByName("gachaMsg"));
        }

        using (new HeadlessHost(options))
        {
            Assert.Equal("x", Cache.GetUserLocalCacheByName("gachaMsg"));
            Assert.Equal(["よろしく"], Cache.GetSettingTextList());
        }

        Directory.Delete(options.ProfileFolder, recursive: true);
    }

    [Fact]
    public void ListsKeepTheirFiftyNewestEntries()
    {
        Cache.CreateUserLocalCache(7, "SECRET");
        Cache.SavePVPFightRecord(7, 11, 12, 13);
        Cache.SavePVPFightRecord(7, 12, 14, 11);
        foreach (int track in Enumerable.Range(1, 51).Append(10))
            Cache.SaveHistoryMusic(new MusicItem { trackId = $"jp/{track}", duration = track });

        // The last two arguments of each call form a pair, and the newest pair stands in front.
        Assert.StartsWith("14,11,12,13,,", Cache.GetUserLocalCacheByName("pvpFightRecord"));
        var history = Cache.getHistoryMusic()!;
        // Of 51 tracks the first is dropped, which leaves 2 to 51. Playing track 10 again moves it
        // to the end instead of adding an entry, so the count stays 50.
        Assert.Equal((50, 2, "jp/10"), (history.Count, history[0].duration, history[^1].trackId));
    }

    [Fact]
    public void AnAccountInThePreferencesIsKeptWholeOrNotAtAllAndItsCodeIsProtected()
    {
        // Two of the three values are not enough: the call reports failure and leaves nothing
        // behind.
        Assert.False(Temporary.WriteIdInTheFile(["1", "2"]));
        Assert.Null(Temporary.ReadIdsExists());

        Assert.True(Temporary.WriteIdInTheFile(["1", "2", "SECRET"]));

        Assert.Equal(["1", "2", "SECRET"], Temporary.ReadIdsExists()!);
        Assert.DoesNotContain("SECRET", Preferences.GetText(PlayerID.VerificationCode));
    }

    private void AssertNowhereInTheClear(string code)
    {
        // The log is searched too, since a complaint about a damaged file might quote its content.
        var files = Directory.GetFiles(Path.GetDirectoryName(Cache.userInfoPath)!).Select(File.ReadAllText);
        Assert.All(files.Concat(Host.Log.Select(line => line.Text)), text => Assert.DoesNotContain(code, text));
    }
}
