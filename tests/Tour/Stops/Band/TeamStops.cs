/*
 * Declares the stops of the tour on the team screens and the chooser of union skills. Several
 * variants name "team" in From and add their own taps, so a change to its path or draft reaches
 * them too; "team-chooser-empty" goes one step further and builds on "team-empty". "team-alone"
 * and "team-groups" name no earlier stop and open their screens by code.
 */
namespace Yorunami.Tour;

public sealed class TeamStops : IStops
{
    /// <summary>
    /// Each read builds the list anew. The names are plain strings that From and Drawn repeat, so
    /// rename them together.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<UnitTeamUI>("team").Arranged(draft => draft.PlugInUnionSkills()).Tap("UnitBtn", "UnitTeam")
            .Moves("page", "rightBtn").Moves("member", "place1", "item_5").Sends("save", "place3", "CloseBtn"),
        Stop.At<UnitTeamUI>("team-full").From("team").As(Prepared.Full).Drawn("team")
            .Moves("scroll", game => game.Drag("item_8", new Vector2(-600, 0), flings: true)).Moves("sort", "sortBtn"),
        Stop.At<UnitTeamUI>("team-empty").From("team").Tap("page2").Drawn("team"),
        Stop.At<UnitTeamUI>("team-pvp").From("team").Tap("PVPTabBtn").Drawn("team"),
        Stop.At<UnitTeamUI>("team-arena").From("team").Tap("ArenaTabBtn").Drawn("team"),
        Stop.At<UnitTeamUI>("team-alone").Drawn("team")
            .Do(_ => InstantiateController.Open<UnitTeamUI>(PrefabPaths.UNIT_UI_NEW_PATH)!.ChangePanel(1)),
        Stop.At<UnitCombinedSkillPanel>("team-chooser").From("team").Tap("union1", "union1", "UnitCombinedSkillItem0"),
        Stop.At<UnitCombinedSkillPanel>("team-chooser-empty").From("team-empty").Tap("union0"),
        Stop.At<UnitUI>("team-groups").Arranged(draft => draft.PlugInUnionSkills()).Do(_ => UnitUI.OpenPanel())
            .Sends("save", "btnClose"),
    ];
}
