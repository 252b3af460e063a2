namespace Yorunami.Client;

/// <summary>
/// What the player has set out to fight. The standby screen, the battle and its result ask it for all in which the kinds of
/// quest differ.
/// </summary>
public abstract record ChosenQuest
{
    public abstract QuestType Type { get; }

    public abstract QuestCaption Caption { get; }

    public abstract IQuestStaging Staging { get; }

    public abstract int Waves { get; }

    public abstract int Cost { get; }

    public abstract QuestBriefing Briefing { get; }

    /// <summary>What is told while the battle loads.</summary>
    public virtual EMTipsType Tips => EMTipsType.GAME_STORY;

    /// <summary>The scenes that are told before, in and after the battle, if any.</summary>
    public virtual NPCBattleNovra? Scenes => null;

    /// <summary>Says why, if it can no longer be fought.</summary>
    public virtual bool CheckIsOn() => true;

    /// <summary>Every way into it asks this. A check that refuses says why.</summary>
    public bool CheckStart(Func<bool> hasEnergy) =>
        Purpose.Allows(CheckIsOn, () => ValidateManager.HasRoomForDrops() && hasEnergy());
}
