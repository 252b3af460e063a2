/*
 * Starts the game with an empty, outdated or damaged profile and checks which bundles it fetches
 * and which message it shows. The journeys share one pattern: they disturb the line, the disk or a
 * file, wait for the matching box, undo the disturbance and let the start finish. Two records
 * serve as evidence, the addresses fetched over the line and the profile's own manifest of
 * installed bundles. Errors that a disturbance must cause are announced with ExpectErrors.
 */
namespace Yorunami.Play.Tests;

/// <summary>The downloads at the game's start, and what becomes of them when the line, the disk or a file fails.</summary>
public sealed class DownloadJourneys
{
    private const string Music = "Sound/battle";

    [Fact]
    public void VoicesAreAskedAboutOnceAndAChangeOnTheServerArrivesAsASmallDownload()
    {
        using var content = new ContentCopy();
        using var installation = new Installation(content.Server);
        installation.Play(game =>
        {
            game.StartAsNewPlayer();
            // Forgets the downloads of the start, so that the check below sees only what the
            // voices' download has added.
            game.Line.Fetched.Clear();
            GameInitializationLogic.GameFirstDonwload();
            game.WaitFor<AbPreLoadPopup>();
            game.Wait(0.5);
            // Going back must not dismiss the question, since its button is still tapped
            // afterwards.
            game.PressBack();
            game.Wait(0.5);
            game.Tap("b1");
            game.WaitUntil(() => game.Find<GameInitializationLogic>() == null);

            Assert.DoesNotContain(Music, FetchedBundles(game));
            Assert.NotNull(ResoucesManage.LoadNovraSound("NovraProject/Sound/Voice/minamo/smile-short"));
        });
        content.Publish(Music, "news");

        installation.Play(game =>
        {
            game.SkipLogo();
            game.Answer("geng_xin_ziyuan");
            game.Tap("btnStory");
            game.WaitForHome();

            // Apart from the bundles that belong to the start itself, only the changed one may be
            // fetched.
            Assert.Equal([Music], FetchedBundles(game).Except(StartUpBundles.Keys));
            Assert.NotNull(ResoucesManage.Load<TextAsset>(Music + "/news"));
        });
    }

    [Fact]
    public void AProfileThatAnotherCopyOfTheProjectHasPlayedGetsItsOwnContentBackOnce()
    {
        using var other = new ContentCopy();
        other.Publish(Music, "foreign");
        using var installation = new Installation(other.Server);
        installation.Play(game => game.StartAs(Prepared.PastTutorial));

        // The same server now offers the original content, so the profile holds one bundle that
        // differs from what is announced.
        other.Server.Settings = other.Server.Settings with { ContentFolder = TestServer.PackedContent };
        other.Server.Restart();
        installation.Play(game =>
        {
            game.SkipLogo();
            game.Answer("geng_xin_ziyuan");
            game.WaitForTitle();
            Assert.Equal([Music], FetchedBundles(game).Except(StartUpBundles.Keys));
            Assert.Null(ResoucesManage.Load<TextAsset>(Music + "/foreign"));
        });

        // The third play must find nothing to do: no question comes before the title and no bundle
        // is fetched.
        other.Server.Restart();
        installation.Play(game =>
        {
            game.SkipLogo();
            game.WaitForTitle();
            Assert.Empty(FetchedBundles(game));
        });
    }

    [Fact]
    public void ACutLineLeadsToTheNetworkBoxAndAfterwardsOnlyTheRestIsFetched() => Journey.Play(game =>
    {
        BeginDownload(game);
        // With more than 40 bundles installed the download is well under way, yet some must still
        // be missing when the line is cut.
        game.WaitUntil(() => Installed().Count > 40);
        game.Line.State = LineState.Cut;
        game.WaitForBox("wangluocuowu");
        Assert.True(game.WaitFor<MessageBox>().specialIcon.Owner.IsActive);
        game.ExpectErrors("error:");
        game.ExpectErrors("DownloadError");
        var finished = Installed();

        game.Line.State = LineState.Working;
        // The record is cleared before the retry, so an overlap with the finished bundles could
        // only come from fetching them again.
        game.Line.Fetched.Clear();
        game.Tap("enterBtn");
        FinishStart(game);

        Assert.Empty(FetchedBundles(game).Intersect(finished));
        Assert.NotEmpty(FetchedBundles(game));
    });

    [Fact]
    public void ACorruptFileIsNotHandedOutButReportedAndMarkedForTheNextBuild()
    {
        using var content = new ContentCopy();
        using var installation = new Installation(content.Server);
        var file = content.FileOf(Music);
        var whole = File.ReadAllBytes(file);
        // Inverts the one byte at index 5000. The length stays the same, so a comparison of sizes
        // can't notice the damage.
        File.WriteAllBytes(file, [.. whole[..5000], (byte)~whole[5000], .. whole[5001..]]);
        // The file is dated back by a day, so that the later write time proves that the report has
        // marked it.
        var built = DateTime.UtcNow.AddDays(-1);
        File.SetLastWriteTimeUtc(file, built);

        installation.Play(game =>
        {
            BeginDownload(game);
            game.WaitForBox("serverNoContent");
            game.ExpectErrors("error:");
            game.ExpectErrors("DownloadError");
            Assert.DoesNotContain(Music, Installed());
            Assert.True(File.GetLastWriteTimeUtc(file) > built);

            // The whole file is restored before the retry, and the installed one must then equal
            // it byte for byte.
            File.WriteAllBytes(file, whole);
            game.Tap("enterBtn");
            FinishStart(game);

            Assert.Equal(whole, File.ReadAllBytes(FileManage.PathFormat(ResourcePaths.BundleFile(Music))));
        });
    }

    [Fact]
    public void ADiskThatFillsUpIsNamedThoughItHasRoomAgainOnceTheFailedFileIsGone() => Journey.Play(game =>
    {
        // The file is a link to a full device. The failed attempt deletes the link, so that the next one has room.
        var file = FileManage.PathFormat(FileOf(Music));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.CreateSymbolicLink(DownloadDraft.Of(file), "/dev/full");
        BeginDownload(game);
        game.WaitForBox("diskFull");
        // The special icon belongs to the network box, so it must be absent when the disk is to
        // blame.
        Assert.False(game.WaitFor<MessageBox>().specialIcon.Owner.IsActive);
        game.ExpectErrors("error:");
        game.ExpectErrors("DownloadError");

        game.Tap("enterBtn");
        FinishStart(game);
    });

    [Fact]
    public void AFileThatCannotBePutInItsPlaceIsNotReportedAsDamaged() => Journey.Play(game =>
    {
        var place = FileManage.PathFormat(FileOf(Music));
        // A folder with the bundle's name takes up its place, so the download itself succeeds and
        // only the last step fails. It has to be removed before the retry.
        Directory.CreateDirectory(place);
        BeginDownload(game);
        game.WaitForBox(StorageTrouble.NotAllowed);
        game.ExpectErrors("error:");
        game.ExpectErrors("DownloadError");

        Directory.Delete(place);
        game.Tap("enterBtn");
        FinishStart(game);
    });

    [Fact]
    public void AKillInMidTransferCostsOnlyTheFilesUnderWay()
    {
        using var killed = new Installation();
        // The second installation has its own profile but the same server, so the copied files
        // match what is offered there.
        using var revived = new Installation(killed.Server);
        var survivor = revived.ProfileFolder;
        killed.Play(game =>
        {
            BeginDownload(game);
            game.WaitUntil(() => Installed().Count > 40);
            // At 100 bytes a frame the files under way stay unfinished long enough to be caught
            // half written.
            game.Line.BytesAFrame = 100;
            game.Wait(0.5);

            // Copies the disk as it is at this very moment, as a kill would leave it: the game can't tidy up any more.
            foreach (var file in Directory.GetFiles(Device.ProfileFolder, "*", SearchOption.AllDirectories))
                SafeFile.Write(file.Replace(Device.ProfileFolder, survivor), File.ReadAllBytes(file));
            // Without a partial file in the copy the journey would prove nothing about a kill in
            // mid-transfer.
            Assert.NotEmpty(Directory.GetFiles(survivor, "*.part", SearchOption.AllDirectories));
        });

        revived.Play(game =>
        {
            // Read before the start goes on, so it lists just what was complete at the time of the
            // kill.
            var finished = Installed();
            FinishStart(game);

            Assert.Empty(FetchedBundles(game).Intersect(finished));
            Assert.Empty(Directory.GetFiles(survivor, "*.part", SearchOption.AllDirectories));
            Assert.All(Installed(), key => Assert.True(PackedBundle.IsIntact(FileManage.PathFormat(FileOf(key)))));
        });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void FilesThatWereLostOrCutOnTheDiskAreFetchedAgainBeforeAnyScreenNeedsThem(bool isLost)
    {
        using var installation = new Installation();
        installation.Play(game => game.StartAs(Prepared.PastTutorial));
        foreach (var file in Directory.GetFiles(installation.ProfileFolder, "*.assetbundle", SearchOption.AllDirectories))
        {
            // Only the first 100 bytes are kept. Depending on the case the file is either gone or
            // back in this cut form, while the profile's manifest still lists it.
            var half = File.ReadAllBytes(file)[..100];
            File.Delete(file);
            if (!isLost) File.WriteAllBytes(file, half);
        }

        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.Tap("GachaBtn");
            game.WaitFor<GachaCrystalUI>();
        });
    }

    [Fact]
    public void AManifestThatWasCutShortIsFetchedAgainAndCostsNoFile()
    {
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAs(Prepared.PastTutorial);
            var manifest = FileManage.PathFormat(ResFileVersionInfoManage.resFileVersionInfoPath);
            // Cuts the downloaded manifest at the very end of the play, so that the next start is
            // the first to read it.
            File.WriteAllLines(manifest, File.ReadAllLines(manifest)[..100]);
        });
        installation.Play(game =>
        {
            game.SkipLogo();
            game.Answer("dataAgain");
            game.WaitForTitle();
            Assert.Empty(FetchedBundles(game));
            Assert.All(Installed(), key => Assert.True(FileManage.Exists(FileManage.PathFormat(FileOf(key)))));
            // A manifest of 100 lines couldn't name more than 100 bundles, so this shows that the
            // full one is back.
            Assert.True(Installed().Count > 100);
        });
    }

    // Where the profile has the bundle.
    private static string FileOf(string key) => ResourcePaths.OnDisk(ResourcePaths.BundleFile(key));

    private static void BeginDownload(Journey game)
    {
        game.SkipLogo();
        game.AcceptTerms();
    }

    /// <summary>
    /// Also used after a failure: confirming the box leads back to the logo and the terms, so these
    /// steps are repeated before the registration appears.
    /// </summary>
    private static void FinishStart(Journey game)
    {
        BeginDownload(game);
        game.WaitFor<RegisterUI>();
    }

    // The keys of all bundles that the profile has.
    private static List<string> Installed()
    {
        // The first line is a heading, and each other row has its key in the second column. A row
        // without a comma, such as an empty last line, would throw.
        var manifest = FileManage.ReadString(FileManage.PathFormat(ResFileVersionInfoManage.resFileVersionInfoOldPath));
        return [.. manifest.Split('\n').Skip(1).Select(row => row.Split(',')[1])];
    }

    /// <summary>
    /// Cuts the key out of each address: "AssetBundle/Sound/battle.assetbundle" gives
    /// "Sound/battle". Other downloads, such as the manifest, are left out.
    /// </summary>
    private static IEnumerable<string> FetchedBundles(Journey game) => game.Line.Fetched
        .Where(address => address.Contains(".assetbundle"))
        .Select(address => address.Split("AssetBundle/")[1].Split(".assetbundle")[0]);
}
