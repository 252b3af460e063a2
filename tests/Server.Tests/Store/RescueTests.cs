/*
 * Checks which store the server goes on with after its file is lost, damaged, replaced or deleted,
 * and which copies remain. KeepCopy writes into the folder "copies"; the tests then harm the file,
 * mostly start the server again, and see from logins who is still known. A player who joined after
 * the copy tells a restored store from the one before it.
 */
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>How a store that was lost or damaged is brought back from a copy, and how the copies are kept.</summary>
public sealed class RescueTests() : ServerTest
{
    private string CopiesFolder => Path.Combine(Server.Settings.StoreFolder, "copies");

    /// <summary>
    /// Of two copies the newer is spoiled, so the older must be used, and カイ, who joined later, is
    /// unknown. The first login tells the time of the copy, the second and those of new players
    /// nothing, even after a restart. Only a cut or zeroed file leaves something to set aside as
    /// "damaged-1".
    /// </summary>
    [Theory]
    [InlineData(StoreHarm.Lost)]
    [InlineData(StoreHarm.Emptied)]
    [InlineData(StoreHarm.Cut)]
    [InlineData(StoreHarm.Zeroed)]
    public void TheNewestSoundCopyTakesItsPlaceAndEachPlayerHearsOfItOnce(StoreHarm harm)
    {
        Server.KeepCopy();
        var copied = Now;
        Server.KeepCopy();
        File.WriteAllText(Directory.GetFiles(CopiesFolder).Order().Last(), "spoiled");
        Server.Now = Server.Now.AddMinutes(5);
        var late = Join("カイ");

        Server.Damage(harm);
        Server.Start();

        Assert.Equal(copied, Server.RescuedTo?.ToUnixTimeMilliseconds());
        Assert.Equal(UnknownAccount, new BareClient(Server).LogIn(late.PlayerId, late.AccountCode).Code);
        Assert.Equal([copied, null], Enumerable.Range(0, 2).Select(_ => (long?)LogInAgain().Answer["rescuedTo"]));
        Assert.Null(new BareClient(Server).Join("ユウキ").Answer["rescuedTo"]);
        var hasRemains = Directory.GetFiles(Server.Settings.StoreFolder, "*.damaged-1").Length > 0;
        Assert.Equal(harm is StoreHarm.Cut or StoreHarm.Zeroed, hasRemains);
        Server.Restart();
        Assert.Null(LogInAgain().Answer["rescuedTo"]);
    }

    [Fact]
    public void OneThatIsDamagedUnderTheRunningServerIsNoticedAtTheNextRequest()
    {
        var database = Server.Get<Database>();
        // SQLite must read the file itself for the damage to show. So the journal is first written
        // into it and emptied, and the cached pages are given up.
        database.Execute("PRAGMA wal_checkpoint(TRUNCATE)");
        database.Execute("PRAGMA shrink_memory");
        Assert.Equal((SUCCESS, false), (NextReply().Code, database.IsDamaged));
        // The request above proved that giving up the cache does no harm by itself, but it filled
        // the cache again.
        database.Execute("PRAGMA shrink_memory");
        File.WriteAllText(Server.Settings.StoreFile, "");

        Assert.Equal((ServerFailure, true), (LogInAgain().Code, database.IsDamaged));
        Server.Kill();
        Server.Log.Errors.Clear();
    }

    [Fact]
    public void WithoutASoundCopyANewStoreBeginsBesideTheOld()
    {
        Server.Damage(StoreHarm.Cut);
        Server.Start();

        Assert.Equal(UnknownAccount, LogInAgain().Code);
        Assert.Contains("begun", Assert.Single(Server.Log.Errors));
        Server.Log.Errors.Clear();
    }

    /// <summary>
    /// The journal put beside the copy belongs to the former store and holds カイ's joining, so カイ
    /// must stay unknown.
    /// </summary>
    [Fact]
    public void ACopyThatIsPutBackByHandIsNotMixedWithTheJournalOfTheStoreBefore()
    {
        Server.KeepCopy();
        var late = Join("カイ");
        KillWith(store: File.ReadAllBytes(Directory.GetFiles(CopiesFolder).Single()));
        Assert.Equal(SUCCESS, LogInAgain().Code);
        Assert.Equal(UnknownAccount, new BareClient(Server).LogIn(late.PlayerId, late.AccountCode).Code);

        // Once it is the store, its own journal counts again.
        var next = Join("ユウキ");
        KillWith(File.ReadAllBytes(Server.Settings.StoreFile));
        Assert.Equal(SUCCESS, new BareClient(Server).LogIn(next.PlayerId, next.AccountCode).Code);
    }

    /// <summary>
    /// On Unix a deleted file lives on for a process that has it open, so the server can play on.
    /// What カイ does after the deletion must outlast the restart.
    /// </summary>
    [Fact]
    public void OneThatIsDeletedWhileTheServerRunsTakesNeitherTheCopiesAlongNorWhatIsPlayedOn()
    {
        Server.KeepCopy();
        File.Delete(Server.Settings.StoreFile);
        foreach (var _ in Enumerable.Range(0, 3)) Server.KeepCopy();
        var late = Join("カイ");

        Server.Restart();

        Assert.Equal(SUCCESS, LogInAgain().Code);
        Assert.Equal(SUCCESS, new BareClient(Server).LogIn(late.PlayerId, late.AccountCode).Code);
    }

    [Fact]
    public void AFewCopiesOfSomeDaysStayForTheOwnerAloneAndADamagedStoreIsNotCopied()
    {
        Directory.CreateDirectory(CopiesFolder);
        // The numbers at the start of the names go on even when the clock goes back ten days.
        // Copies 4 and 5 are an hour apart, as are 6 and 7, and the later of each pair stays,
        // along with 8 and 9. No "killed at" file may remain.
        foreach (var hours in (int[])[0, 24, 1, 24, 1, 24, 1, -240, 1])
        {
            Server.Now = Server.Now.AddHours(hours);
            File.WriteAllText(Path.Combine(CopiesFolder, $"killed at {hours}.db.part"), "left by a kill");
            Server.KeepCopy();
        }

        var files = Directory.GetFiles(Server.Settings.StoreFolder, "*.db*", SearchOption.AllDirectories);
        Assert.All(files, file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, new FileInfo(file).UnixFileMode));

        string[] kept = [.. Directory.GetFiles(CopiesFolder).Order()];
        Assert.Equal(["5", "7", "8", "9"], kept.Select(file => Path.GetFileName(file).Split(' ')[0]));

        Server.Damage(StoreHarm.Zeroed);
        var copies = new StoreCopies(Path.Combine(Server.Settings.StoreFolder, "server.db"));
        Assert.NotNull(Record.Exception(() => copies.Keep(Server.Now)));
        Assert.Equal(kept, Directory.GetFiles(CopiesFolder).Order());
    }

    /// <summary>
    /// Both kinds leave a file that can still be copied: one cuts the JSON of a document short, the
    /// other points an index at a wrong page. The second copy must be checked and dropped, so only
    /// the first remains.
    /// </summary>
    [Theory]
    [InlineData("UPDATE players SET state = substr(state, 1, 900)")]
    [InlineData("PRAGMA writable_schema = ON; UPDATE sqlite_schema SET rootpage = 2 WHERE name = 'cards_by_name'")]
    public void DamageThatCanBeCopiedIsFoundInTheCopy(string damage)
    {
        Server.KeepCopy();
        Server.Get<Database>().Execute(damage);
        Server.KeepCopy();

        Assert.Single(Directory.GetFiles(CopiesFolder));
        Assert.Contains("damaged", Assert.Single(Server.Log.Errors));
        Server.Log.Errors.Clear();
    }

    // Kills the server and puts another store in place of its own. The store's journal stays, as after a real kill; the test's
    // server would remove it.
    private void KillWith(byte[] store)
    {
        // Read before the kill, while the journal is still there.
        var journal = File.ReadAllBytes(Server.Settings.StoreFile + "-wal");
        Server.Kill();
        File.WriteAllBytes(Server.Settings.StoreFile, store);
        File.WriteAllBytes(Server.Settings.StoreFile + "-wal", journal);
        Server.Start();
    }
}
