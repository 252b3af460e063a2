/*
 * Lists the stops of the screen where a band is made ready for a quest, and of the choice of a
 * friend's unit there. Most build on quest-prepare, which arranges union skills and friends and
 * goes to quest 5-4. Others open the screen for a different quest or player. Tire and Prepare
 * change the running client's own state, which an arranged draft alone does not reach.
 */
using Yorunami.Server;

namespace Yorunami.Tour;

public sealed class StandbyStops : IStops
{
    /// <summary>
    /// Units for the friends made in quest-prepare. The friend list has to be long enough for
    /// item_3 to be dragged and for an element filter to leave a few.
    /// </summary>
    private static readonly int[] FriendsUnits = [300711, 200911, 500711, 100811, 400711, 400811, 200811, 300811];

    /// <summary>
    /// The band decides what the friend list shows: quest-friend-no-room keeps the arranged band,
    /// while quest-friend first cuts it to three members so that a friend can join.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<StandbyUI>("quest-prepare").Arranged(draft => draft.PlugInUnionSkills())
            .Arranged(draft => Neighbours.MakeFriends(draft, FriendsUnits)).ByHand(game => game.GoToStandby("5-4"))
            .Moves("page", "rightBtn").Moves("units", "teamBtn").Sends("start", "StartBattleBtn"),
        Stop.At<StandbyUI>("quest-prepare-units").From("quest-prepare").Tap("page1", "place0", "item_0", "item_2")
            .Drawn("quest-prepare").Once(),
        Stop.At<MessageBox>("quest-prepare-tired").From("quest-prepare").Do(Tire)
            .Tap("StartBattleBtn").Drawn("quest-prepare").Sends("refill", "enterBtn").Once(),
        Stop.At<StandbyUI>("quest-friend-no-room").From("quest-prepare").Tap("friendBtn").Drawn("quest-friend")
            .Moves("ride", game => game.Drag("friendUnitList/item_3", new Vector2(-400, 0), flings: true)),
        Stop.At<StandbyUI>("quest-friend").From("quest-prepare").Arranged(draft => draft.FormBand(Trio(draft)))
            .Tap("friendBtn", "friendUnitList/=ソラ"),
        Stop.At<StandbyUI>("quest-prepare-friend").From("quest-friend")
            .Tap("goBtn", "union2", "UnitCombinedSkillItem0", "cmbCloseBtn").Drawn("quest-prepare"),
        Stop.At<StandbyUI>("quest-friend-few").From("quest-friend-no-room").Tap("elements/dark").Drawn("quest-friend"),
        Stop.At<StandbyUI>("quest-friend-none").ByHand(game => game.GoToStandby("5-4")).Tap("friendBtn").Drawn("quest-friend"),
        Stop.At<StandbyUI>("quest-prepare-boss").ByHand(game => game.GoToStandby("1-10", isHard: true)).Drawn("quest-prepare"),
        Stop.At<StandbyUI>("quest-prepare-festival").From("special-quests").Tap("=金魚すくいの夜 中級")
            .Drawn("quest-prepare").Once(),
        Stop.At<StandbyUI>("quest-prepare-full").As(Prepared.Full).Arranged(draft => draft.PlugInUnionSkills())
            .Do(_ => Prepare(MasterDataManage.All<MQuest>().Last(quest => !quest.isGreatBoss))).Drawn("quest-prepare"),
    ];

    /// <summary>
    /// Takes the first three members of the first team and looks up the owned unit for each. A
    /// shorter team gives a shorter band.
    /// </summary>
    private static List<OwnedUnit> Trio(Draft draft) => [.. draft.Player.Teams[0].Members.Take(3).Select(draft.Player.Unit)];

    // Takes all stamina from a player who is here already. The map would send nobody here without any.
    private static void Tire(Journey game)
    {
        // Puts stamina at 0 as of the draft's now, on the server's side, for a player who has
        // already reached the screen.
        game.Arrange(draft => draft.Player.Stamina = new(0, draft.Now));
        // The client holds its own copy of the stamina, and it is this that the start button
        // finds, so it is emptied as well.
        DataManage.Player.missionEn = 0;
    }

    /// <summary>
    /// Opens the screen without the map. quest-prepare-full passes the last quest in the master
    /// data that is not a great boss, and Last would throw if there were none.
    /// </summary>
    private static void Prepare(MQuest quest)
    {
        // OpenForChosenQuest takes no argument and works from Chosen, so this must be set first.
        MyPageManager.GetInstance().Chosen = ChosenStoryQuest.Of(quest);
        StandbyUI.OpenForChosenQuest();
    }
}
