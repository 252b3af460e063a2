namespace Yorunami.Client;

/// <summary>A quest of the story map or the special map. Its result leads back there, on to the next quest, or in again.</summary>
/// <param name="IsNew">It had not been cleared when it was chosen, so it tells its story.</param>
public abstract record ChosenMapQuest(bool IsNew) : ChosenQuest
{
    public override NPCBattleNovra? Scenes => IsNew ? Staging.battleNovra : null;

    /// <summary>What home opens for a player who goes back to the quest's map.</summary>
    public abstract UIShowType MapScreen { get; }

    /// <summary>What home opens for a player who sets out for this quest from a result.</summary>
    public virtual UIShowType StandbyScreen => UIShowType.UnitBeforeBattleTeam;

    /// <summary>The quest that a victory offers next.</summary>
    public virtual ChosenMapQuest? GetNextBattle() => null;

    /// <summary>The clears that are left; none where there is no limit.</summary>
    public virtual int? GetLimitClearTime() => null;

    /// <summary>It cannot be fought again.</summary>
    public virtual bool IsOver => false;

    /// <summary>After a victory: nothing is left to do here.</summary>
    public virtual bool IsComplete => false;

    /// <summary>A chain of challenges keeps what it drops until its end.</summary>
    public virtual bool ShowsDrops => true;

    public override bool CheckIsOn()
    {
        if (IsOver) Offers.Notice(LanguageManager.Get("bengguankayijinjieshuqidaixiacitiaozhan")).Show();
        return !IsOver;
    }

    public abstract QuestStartAPI AskForBattle(Component asker, BattleTeam team);

    /// <summary>Where the end of the battle is reported.</summary>
    public abstract string ReportPath(bool isWin);

    /// <summary>The same quest, chosen anew from its result.</summary>
    public abstract ChosenMapQuest Again(bool wasWon);
}
