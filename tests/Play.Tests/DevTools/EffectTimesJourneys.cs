/*
 * Checks the tool that edits when an effect's events happen, from loading a list to the values
 * that the game reads at a later start. Load adds Rows and Lists to the tables on disk, then types
 * a list's id and loads it, which also plays it. A change can be saved only after it has been
 * played with playBtn.
 */
namespace Yorunami.Play.Tests;

/// <summary>The developers' tool that edits when each event of an effect happens.</summary>
public sealed class EffectTimesJourneys
{
    /// <summary>
    /// A row with an empty first cell adds an event to the effect above it, so effect 1 has ATTACK
    /// at 0.5 and DIE at 0.8. The seventh cell is the life time. The blank line at the top makes
    /// the text begin with a line break, so the first row cannot run on from the table's last line.
    /// </summary>
    private const string Rows = """

        1,ef_hit-fire,0,2,0.5,ATTACK,2,0,,0,0,0,0,Effects/Battle,1
        ,,,,0.8,DIE,,,,,,,,,
        2,ef_heal,0,2,0.1,ATTACK,1.69,0,,0,0,0,0,Effects/Battle,1
        ,,,,0.2,RUN,,,,,,,,,
        ,,,,0.3,ATTACK,,,,,,,,,
        3,ef_stun,0,11,0,UNKNOWN,0,0,,0,0,0,0,Effects/Battle,1
        """;

    /// <summary>
    /// List 1 holds effect 1 and list 2 holds effect 3. List 3 continues over four rows and holds
    /// 1, 2, 404, 3 and 2, where 404 has no row in Rows.
    /// </summary>
    private const string Lists = """

        1,1,0,1,0,0,0,12,,0,,0
        2,3,0,1,0,0,0,12,,0,,0
        3,1,0,1,0,0,0,12,,0,,0
        ,2,0,1,0,0,0,12,,0,,0
        ,404,0,1,0,0,0,12,,0,,0
        ,3,0,1,0,0,0,12,,0,,0
        ,2,0,1,0,0,0,12,,0,,0
        """;

    private static string TableFile => FileManage.PathFormat(EffectTestScript.effectPath + ".csv");

    [Fact]
    public void SavedTimesKeepEveryEventOutlastTheNextOpeningAndReachTheGame()
    {
        using var device = new Installation();
        device.Play(game =>
        {
            var tool = Load(game, list: 1);
            game.WaitForText("FINISH");
            Assert.Equal("ATTACK事件执行成功！\nDIE事件执行成功！\nFINISH事件执行成功！\n", tool.errorTxt.Value);
            game.Wait(0.1);
            // The effect has ended: the slider is full and the time equals the life time of 2.
            // Saving is still barred, since only the load has played it.
            Assert.Equal(
                (1, "2", false), (tool.effPanelList[0].slider.Value, tool.effPanelList[0].timeTxt.Value, game.CanTap("saveBtn")));

            game.Type("valueText1", "0.25");
            game.Type("valueText3", "1.1");
            game.Tap("playBtn");
            Assert.False(tool.btnCont.IsActive);
            game.Tap("saveBtn");
            Assert.Equal("保存成功!", tool.errorTxt.Value);
            // Called directly, past the button. The save has used up the one play, so a second
            // needs a new one.
            tool.SaveCSVEvent();
            Assert.Equal("请先播放一次新的特效!", tool.errorTxt.Value);
            // Effect 2 was not edited and must keep its rows, though its events are now written as
            // numbers: ATTACK as 1 and RUN as 3.
            Assert.Contains(
                "\n2,ef_heal,0,2,0.1,1,1.69,0,,0,0,0,0,Effects/Battle,1\n,,,,0.2,3,,,,,,,,,\n", File.ReadAllText(TableFile));
        });
        // A run with another tool in between: opening the game again must not undo the edited
        // table.
        device.Play(game => game.OpenTool("units"));
        device.Play(game =>
        {
            game.StartAsNewPlayer();
            var changed = MasterDataManage.Require<MEffect>("1");
            Assert.Equal(1.1f, changed.lifeTime);
            Assert.Equal([new(0.25f, EEventEffectType.ATTACK), new(0.8f, EEventEffectType.DIE)], changed.eventEffectList);
            Assert.Equal(3, MasterDataManage.Require<MEffect>("2").eventEffectList.Count);
            Assert.Equal("ef_hit-fire", MasterDataManage.Require<MEffect>("10001").effectName);
        });
    }

    [Fact]
    public void AWriteThatFailsSaysSoAndCanBeTriedAgain() => Journey.Play(game =>
    {
        var tool = Load(game, list: 1);
        game.Tap("playBtn");
        // A directory with the name of the temporary file makes the write fail. After it is gone
        // the save works without another play, so a failed save does not use up the play.
        var obstacle = Directory.CreateDirectory(TableFile + ".writing");
        game.Tap("saveBtn");
        Assert.Equal("保存失败!", tool.errorTxt.Value);

        obstacle.Delete();
        game.Tap("saveBtn");
        Assert.Equal("保存成功!", tool.errorTxt.Value);
    });

    [Fact]
    public void AnEffectThatNeverReportsLeavesTheButtonsAndABadTimePlaysNothing() => Journey.Play(game =>
    {
        var tool = Load(game, list: 2);
        Assert.True(tool.btnCont.IsActive);
        Assert.Equal(("UNKNOWN(-1)", false), (tool.effPanelList[0].valueTxt2.Value, game.CanTap("valueText1")));

        // The life time is no number, so nothing is played and saving stays barred; the reset
        // brings back the 0 of the table.
        game.Type("valueText3", "long");
        game.Tap("playBtn");
        Assert.Empty(game.All<EffectAvatar>());
        Assert.False(game.CanTap("saveBtn"));
        game.Tap("resetBtn");
        Assert.Equal("0", tool.effPanelList[0].valueText3.Text);
    });

    [Fact]
    public void EffectsOfAnotherPositionCodeStepAsideAndWhatIsMissingIsNamed() => Journey.Play(game =>
    {
        var tool = Load(game, list: 3);
        // The fourth cells of the effects shown run 2, 2, 11, 2. The first different one moves to
        // 5, and the last stays there although its code is 2 again. The missing 404 gets neither
        // an avatar nor a panel.
        Assert.Equal([0, 0, 5, 5], game.All<EffectAvatar>().Select(avatar => avatar.Box.Transform.Position.X));
        Assert.Equal(["1", "2", "3", "2"], tool.effPanelList.Select(panel => panel.idTxt.Value));
        Assert.Equal(("   now find :404", "1.69"), (tool.errorTxt.Value, tool.effPanelList[1].valueText3.Text));

        game.Type("idInputField", "999");
        game.Tap("loadBtn");
        Assert.Equal("effectlistId无效，没有找到对应特效！", tool.errorTxt.Value);
    });

    private static EffectTestScript Load(Journey game, int list)
    {
        game.OpenTool("effect-times");
        File.AppendAllText(TableFile, Rows);
        File.AppendAllText(FileManage.PathFormat(EffectTestScript.effectListPath + ".csv"), Lists);
        game.Type("idInputField", $"{list}");
        game.Tap("loadBtn");
        return game.Find<EffectTestScript>()!;
    }
}
