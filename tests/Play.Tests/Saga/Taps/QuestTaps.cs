using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Plays a quest by taps, from home over the map and through its result home again.</summary>
internal sealed class QuestTaps(Thumb thumb, Habits habits)
{
    private Journey Game => thumb.Game;

    /// <summary>Goes from home to the quest, fights, and comes home again.</summary>
    /// <param name="prepare">What the player does on the standby screen before the start.</param>
    /// <returns>Whether the quest was won.</returns>
    public bool Fight(Quest quest, Action? prepare = null)
    {
        thumb.Insist(() =>
        {
            thumb.GoHome();

            // A quest of the story has its chapter in its id: 110104 is the fourth one of chapter 1.
            if (quest.Kind == QuestKind.Dungeon) ChooseStage(quest);
            else Game.GoToStandby($"{quest.Id / 100 % 100}-{quest.Index}", isHard: quest.Kind == QuestKind.Hard);
            prepare?.Invoke();
            thumb.Tap("StartBattleBtn");
        });

        new BattleTaps(Game, habits).FightUntil(() => Game.Find<BattleResultPanelScript>() != null || Game.CanTap("quitBtn"));
        var isWon = !Game.CanTap("quitBtn");
        if (!isWon) thumb.Tap("quitBtn", "MessageBox/enterBtn");
        thumb.GoHome();
        return isWon;
    }

    private void ChooseStage(Quest stage)
    {
        var isFestival = Game.Server.Get<QuestTables>().Dungeons[stage.Group].Kind == Dungeon.Festival;
        Game.OpenMap();
        thumb.Tap("FesStageBtn", isFestival ? "WATERFALL/Minddle" : "MOUTAIN STAGE/Minddle");
        Game.Wait(0.5);
        thumb.Pick<SpecialMapListTitleItem>(tab => tab.data.id == stage.Group);
        thumb.Pick<SpecialMapQuestListItem>(row => row.Offer.Quest.id == stage.Id);
    }
}
