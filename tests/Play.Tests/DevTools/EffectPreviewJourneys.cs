/*
 * Checks the effect preview: how it saves its lists and units, on which unit and at what moment an
 * effect appears, and how a cell places a figure. OpenWith stores the units, the acting slot and
 * Effect.txt before the tool opens; the journeys then tap a list by its name and look at the live
 * ParticleEffect objects.
 */
namespace Yorunami.Play.Tests;

/// <summary>The developers' tool that plays lists of effects on units.</summary>
public sealed class EffectPreviewJourneys
{
    private static string Folder => Device.ProfileFolder + TestEffect.effectConfigPath;

    [Fact]
    public void ListsAndUnitsAreSavedWithABackupAndComeBackAtTheNextStart()
    {
        using var device = new Installation();
        device.Play(game =>
        {
            game.StartAt("tool-effects-list-chooser-play");
            game.Tap("=Save");
            game.Tap("=Effect");
            // The comma separates the columns of the file, so it is dropped from the typed text:
            // "0,5." is saved as "05." and the row keeps its nine columns.
            game.Type("GuiField#1", "0,5.");
            game.Type("GuiField#3", "1.5");
            game.Tap("=OK");
            game.Tap("=Save");
            game.Tap("=Save");

            Assert.Matches(
                @"^\d+,Attack,10011,ef_burst-fire,EnemyAll,05\.,0,1\.5,0\r?\n$", File.ReadAllText(Folder + "/Effect.txt"));
            // The names begin with the time, year first, so the smallest is the oldest backup. It
            // holds the row as first saved, before the edits.
            var backup = Directory.GetFiles(Folder + "/backup").Min()!;
            Assert.Matches(@"^\d{4}-\d\d-\d\dT\d\d-\d\d-\d\dEffect\.txt$", Path.GetFileName(backup));
            Assert.EndsWith("EnemyAll,0,0,0,0", File.ReadAllText(backup).Trim());
        });
        device.Play(game =>
        {
            game.OpenTool("effects");
            game.Tap("=Effect");
            game.WaitForText("ef_burst-fire");
            Assert.Equal("minamo", game.Find<TestEffect>()!.activedUnits[0].Name);
            Assert.Equal(8, game.Find<TestEffect>()!.activedUnits.Count);
        });
    }

    // Units 0 to 3 stand on one side and 4 to 7 on the other. The last two columns are patterns of their numbers.
    [Theory]
    [InlineData(3, "Self", "3", "3")]
    [InlineData(3, "SelfAll", "0123", "0123")]
    [InlineData(4, "SelfAll", "4567", "4567")]
    [InlineData(4, "EnemyAll", "0123", "0123")]
    [InlineData(4, "SelfRemoteAll", "4444", "4567")]
    [InlineData(3, "EnemyRemoteAll", "3333", "4567")]
    [InlineData(3, "EnemyRemote", "3", "[4-7]")]
    [InlineData(4, "Enemy", "[0-3]", "[0-3]")]
    public void TheTypeSaysWhereAnEffectBeginsAndEnds(
        int slot, string type, string anchors, string ends) => Journey.Play(game =>
    {
        var units = OpenWith(game, slot, $"1,Win,10022,ef_heal,{type},0").activedUnits;
        game.Tap("=Win");
        game.Wait(0.6);

        var effects = game.All<ParticleEffect>().ToList();
        // An effect that belongs to no unit gives -1, which no pattern accepts.
        Assert.Matches($"^{anchors}$", string.Concat(effects.Select(effect => units.FindIndex(effect.Owner.IsWithin))));
        Assert.Matches($"^{ends}$", string.Concat(effects.Select(effect =>
            units.FindIndex(unit => Vector3.Distance(unit.Transform.Position, effect.Transform.Position) < 0.01f))));
    });

    [Fact]
    public void DelaysAddUpBadRowsArePassedOverAndEffectsGoAfterTenSeconds() => Journey.Play(game =>
    {
        // Only the two good Win rows count: a starts at 1 second and b at 1 + 2 = 3. The 9 of the
        // NULL row must not be added, and the Run row belongs to another list.
        OpenWith(game, slot: 0, "1,Win,10022,a,Self,1", "nonsense", "1,Win,0,NULL,NULL,9", "1,Win,10022,b,Self,2",
            "9999,Run,1,c,Self,0");
        game.Tap("=Win");
        // The waits add up to 0.9, 1.1, 2.9, 3.1, 11.1 and 13.1 seconds, just around the starts at
        // 1 and 3 and the ends ten seconds later.
        foreach (var (seconds, effects) in new[] { (0.9, 0), (0.2, 1), (1.8, 1), (0.2, 2), (8, 1), (2, 0) })
        {
            game.Wait(seconds);
            Assert.Equal(effects, game.All<ParticleEffect>().Count());
        }
        Assert.Contains(game.Host.Log, entry => entry.Text == "0 is not exiting!");

        game.Tap("=Save");
        // The short row comes back filled up with zeros to nine columns.
        Assert.Equal("9999,Run,1,c,Self,0,0,0,0", File.ReadAllLines(Folder + "/Effect.txt")[^1]);
    });

    [Fact]
    public void ACellOfTheSecondPagePlacesTheFigureThatItNamesAndCleanHerosRemovesIt() => Journey.Play(game =>
    {
        game.OpenTool("effects");
        game.Tap("=Effect");
        game.Tap("=Next");
        game.Tap("GuiButton#1");

        var tool = game.Find<TestEffect>()!;
        Assert.Equal(MasterDataManage.All<MUnitStructureList>().ElementAt(72).name, tool.activedUnits.Single().Name);
        game.Tap("=CleanHeros");
        Assert.Empty(game.All<Figure>());
    });

    /// <summary>
    /// Puts unit 1 in every place and makes the given slot the acting one. All of it is written
    /// before the tool opens, so that the tool starts from it.
    /// </summary>
    private static TestEffect OpenWith(Journey game, int slot, params string[] lines)
    {
        for (var place = 0; place < TestEffect.MAX_UNIT_COUNT; place++) Preferences.SetInt($"unit{place}", 1);
        Preferences.SetInt("unitIndex", slot);
        SafeFile.Write(Folder + "/Effect.txt", string.Join('\n', lines));
        game.OpenTool("effects");
        return game.WaitFor<TestEffect>();
    }
}
