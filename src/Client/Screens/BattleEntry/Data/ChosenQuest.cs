namespace Yorunami.Client;

/// <summary>
/// The quest or raid boss that the player has chosen to fight. All differences between the kinds of quests stand here, so that
/// the standby screen, the battle and its result needn't know which kind it is.
/// </summary>
public abstract record ChosenQuest
{
    public abstract QuestType Type { get; }

    public abstract QuestCaption Caption { get; }

    public abstract IQuestStaging Staging { get; }

    public abstract int Waves { get; }

    /// <summary>The stamina that the fight costs, or for a raid boss the penlights.</summary>
    public abstract int Cost { get; }

    public abstract QuestBriefing Briefing { get; }

    /// <summary>The kind of tips that are shown while the battle loads.</summary>
    public virtual EMTipsType Tips => EMTipsType.GAME_STORY;

    /// <summary>The story scenes before, during and after the battle, or null if none are told.</summary>
    public virtual NPCBattleNovra? Scenes => null;

    /// <summary>Returns whether the quest can still be fought. If it can't, this also tells the player why.</summary>
    public virtual bool CheckIsOn() => true;

    /// <summary>
    /// Returns whether the player may start the fight now. If not, this also tells them why, and may sell them what they lack.
    /// Every button that starts a fight calls this first. The quest may end while the player is buying something, so
    /// <see cref="CheckIsOn"/> is called again then.
    /// </summary>
    /// <param name="checkEnergy">Returns whether the player can pay <see cref="Cost"/>, and otherwise offers a refill.</param>
    public bool CheckStart(Func<bool> checkEnergy) =>
        Purpose.Allows(CheckIsOn, () => ValidateManager.CheckRoomForDrops() && checkEnergy());
}
