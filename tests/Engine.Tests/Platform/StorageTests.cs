/*
 * Checks what the engine keeps in its profile folder: preferences, protected texts and the
 * device's id. Each test has a temporary folder of its own and opens one or more hosts on it in
 * turn, where a second host plays the restarted program. Disk trouble is staged with folders that
 * occupy the path of a file, since no file can then be read or written there. Hosts must be gone
 * before Dispose deletes the folder, which the using declarations in each test ensure.
 */
namespace Yorunami.Engine.Tests;

public sealed class StorageTests : IDisposable
{
    private readonly HostOptions options = new() { ProfileFolder = Directory.CreateTempSubdirectory("storage-").FullName };

    public void Dispose() => Directory.Delete(options.ProfileFolder, recursive: true);

    [Fact]
    public void PreferencesAndSecretsOutliveTheHost()
    {
        using (new HeadlessHost(options))
        {
            Preferences.SetInt("count", 3);
            // JSON has no number for NaN, so the other two values coming back shows that it did
            // not spoil the file they share.
            Preferences.SetFloat("a value that plain JSON lacks", float.NaN);
            Preferences.SetText("code", Secrets.Protect("open sesame"));
        }
        using var host = new HeadlessHost(options);

        // "count" holds a number, so asking for it as text gives the fallback.
        Assert.Equal((3, "other kind"), (Preferences.GetInt("count"), Preferences.GetText("count", "other kind")));
        Assert.Equal("open sesame", Secrets.Unprotect(Preferences.GetText("code")));
        // A text that Protect never made gives null instead of an exception or the text itself.
        Assert.Null(Secrets.Unprotect("open sesame"));
        Assert.DoesNotContain(Directory.GetFiles(options.ProfileFolder), file => File.ReadAllText(file).Contains("sesame"));
    }

    [Fact]
    public void DeletedPreferencesDontComeBack()
    {
        using (new HeadlessHost(options)) Preferences.SetInt("count", 3);
        // This host ends without another change, so the deletion alone must reach the disk.
        using (new HeadlessHost(options)) Preferences.DeleteAll();
        using var host = new HeadlessHost(options);
        Assert.False(Preferences.Has("count"));
    }

    [Fact]
    public void PreferencesThatMayNotBeReadAreNeitherTakenForNoneNorOverwritten()
    {
        using (new HeadlessHost(options)) Preferences.SetInt("kept", 1);
        using var host = new HeadlessHost(options);
        var file = Preferences.FilePath;
        var aside = Preferences.FilePath + ".aside";

        // Nobody may read a folder as a file, not even the administrator.
        File.Move(file, aside);
        Directory.CreateDirectory(file);
        // The fallback comes back although the host was made before the file was moved, so
        // preferences are read on first use, not when the host starts.
        Assert.Equal(7, Preferences.GetInt("kept", 7));
        Preferences.SetInt("new", 2);
        host.Run(1);
        // Deleting a folder this way fails if it holds anything, and the move after it fails if a
        // file is there, so both also check that nothing was written meanwhile.
        Directory.Delete(file);
        File.Move(aside, file);

        // The old value is read at last and joined with the one set in the meantime, so neither
        // replaces the other.
        Assert.Equal((1, 2), (Preferences.GetInt("kept"), Preferences.GetInt("new")));
        host.Run(60);
        Assert.Contains("new", File.ReadAllText(file));
    }

    [Fact]
    public void PreferencesWaitForADiskThatTakesNothing()
    {
        using (var host = new HeadlessHost(options))
        {
            // A folder with the name of the file that is written first makes each attempt to save
            // fail.
            var obstacle = Directory.CreateDirectory(Path.Combine(options.ProfileFolder, "preferences.json.writing"));
            Preferences.SetInt("count", 3);
            Preferences.Save();
            host.Run(60);
            // The disk is free again only now, with no frame left to run, so the value must be
            // written while the host is being disposed.
            obstacle.Delete();
        }

        using var next = new HeadlessHost(options);
        Assert.Equal(3, Preferences.GetInt("count"));
    }

    [Theory]
    [InlineData("secrets.key")]
    [InlineData("secrets.key.bak")]
    public void SecretsOutliveTheLossOrDamageOfTheirKey(string file)
    {
        using var host = new HeadlessHost(options);
        var stored = Secrets.Protect("open sesame");
        var path = Path.Combine(options.ProfileFolder, file);
        // One of the two key files is in turn missing, empty, 32 bytes long and 64 bytes long,
        // while the other is left alone. The stored text must stay readable from what remains.
        foreach (var remains in new byte[]?[] { null, [], new byte[32], new byte[64] })
        {
            File.Delete(path);
            if (remains is not null) File.WriteAllBytes(path, remains);

            // At first the disk takes no new key.
            var obstacle = Directory.CreateDirectory(path + ".writing");
            Assert.Equal("open sesame", Secrets.Unprotect(stored));
            obstacle.Delete();
            // The second reading comes when the file can be written again, so a repair at this
            // point must not change the key either.
            Assert.Equal("open sesame", Secrets.Unprotect(stored));
        }
    }

    [Fact]
    public void TheDevicesIdStaysTheSameThoughTheDiskTakesItLater()
    {
        using var host = new HeadlessHost(options);
        var obstacle = Directory.CreateDirectory(Device.IdFile + ".writing");
        var id = Device.Id;
        obstacle.Delete();

        // The tuple is evaluated from left to right, so reading Device.Id again has to write the
        // file before its text is compared.
        Assert.Equal((id, id), (Device.Id, File.ReadAllText(Device.IdFile)));
    }

    [Fact]
    public void DamagedPreferencesAreSetAsideNotOverwritten()
    {
        var file = Path.Combine(options.ProfileFolder, "preferences.json");
        // The broken file must exist before the host does, and GetInt must be called before the
        // check, since it makes the engine read the file.
        File.WriteAllText(file, "{ \"half");
        using var host = new HeadlessHost(options);

        Assert.Equal(7, Preferences.GetInt("count", 7));
        Assert.Equal("{ \"half", File.ReadAllText(file + ".damaged"));
    }
}
