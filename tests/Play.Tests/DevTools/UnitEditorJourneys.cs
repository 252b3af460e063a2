/*
 * Drives the unit editor through its text fields and buttons, then starts a real battle to check
 * what the edited anchors are for. The first journey saves, discards and reloads values for one
 * unit, the second changes the anchors in the loaded table, and the third adds a unit with
 * attached parts to the tool's CSV file. Each runs inside its own Journey.Play and reads the
 * result from the live components.
 */
namespace Yorunami.Play.Tests;

/// <summary>The developers' tool that edits a unit's size and the anchors of its bars.</summary>
public sealed class UnitEditorJourneys
{
    [Fact]
    public void SavedValuesShapeTheNextLoadAndOthersAreDiscarded() => Journey.Play(game =>
    {
        game.StartAt("tool-units");
        var tool = game.Find<UnitEditScript>()!;
        // The screen height of the world's origin is the base line from which both bars and the
        // touch box are measured, in hero heights.
        var foot = tool.WorldToScreenPoint(default, tool.Get<Canvas>()!).Y;
        Assert.Equal(foot + 1.15f * StageLens.HeroHeight, tool.enemyHpBar.Transform.AnchoredPosition.Y, tolerance: 0.5f);
        Assert.Equal(foot + StageLens.HeroHeight, tool.friendHpBar.Transform.AnchoredPosition.Y, tolerance: 0.5f);
        Assert.Equal(StageLens.HeroHeight, tool.touchBox.Transform.Height, tolerance: 0.5f);

        game.Type("zoomTxt", "1.69");
        game.Tap("saveBtn");
        // The second save carries a valid zoom of 3 and a height that is no number. Reset then
        // brings back 1.69 and 0, so one bad field keeps the whole entry from being stored.
        game.Type("zoomTxt", "3");
        game.Type("heightTxt", "tall");
        game.Tap("saveBtn");
        game.Tap("resetBtn");
        Assert.Equal(("1.69", "0"), (tool.mainPanel.zoomTxt.Text, tool.mainPanel.heightTxt.Text));
        game.Tap("loadBtn");
        Assert.Equal(new Vector3(1.69f), tool.modelCont.Children.Single().Transform.LocalScale);

        game.Type("idInputField", "nobody");
        game.Tap("loadBtn");
        Assert.False(tool.mainPanel.Owner.IsActive);

        // Debug logging has to be on before the holder is switched off, because the assertion
        // reads the last log line.
        Log.isDebug = true;
        tool.modelCont.SetActive(false);
        Assert.Contains("OnDisable modelCont", game.Host.Log.Last().Text);
    });

    [Fact]
    public void ABattlePutsEachSidesBarAtItsOwnAnchor() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // Every row is changed before the battle starts, so it doesn't matter which units fight.
        // The values 2 and -0.1 lie far enough apart to show which anchor a side has used.
        foreach (var row in MasterDataManage.All<MUnitStructureList>())
        {
            row.hpPosTop = new Vector3(0, 2, 0);
            row.hpPosBottom = new Vector3(0, -0.1f, 0);
        }

        game.StartQuest("5-4");

        var battle = BattleManage.GetInstance()!;
        var friend = battle.friendTroops.GetHeros()[0].Figure;
        var enemy = battle.enemyTroops.GetHeros()[0].Figure;
        Assert.Equal(-0.1f * friend.Size, friend.TopAtRest.Y, tolerance: 0.001f);
        Assert.Equal(2 * enemy.Size, enemy.TopAtRest.Y, tolerance: 0.001f);
    });

    [Fact]
    public void EachAttachedPartGetsAPanelWithoutAnchors() => Journey.Play(game =>
    {
        game.OpenTool("units");
        // The text starts with a line break, so the new rows can't run into the file's last line.
        // The two rows without an id belong to unit 9000 above them.
        File.AppendAllText(FileManage.PathFormat(UnitEditScript.csvPath + ".csv"), """

            9000,band,,0,0,Units/UM_minamo/minamo,,,,,0,0,1,0,0|0,0|0
            ,,hat,,,Units/UM_homura/homura,head,,,,,,0.5,0,,
            ,,stick,,,Units/UM_homura/homura,hand,,,,,,,0,,
            """);
        game.Type("idInputField", "9000");
        game.Tap("loadBtn");

        var parts = game.Find<UnitEditScript>()!.childPanelList.FindAll(panel => panel.Owner.IsActive);
        // The hat has its 0.5 from the table, while the stick's empty zoom cell is shown as 1.
        Assert.Equal([("hat", "0.5"), ("stick", "1")], parts.Select(panel => (panel.nameTxt.Value, panel.zoomTxt.Text)));
        Assert.All(parts, panel => Assert.False(panel.hpPosTopXTxt.Interactable));
    });
}
