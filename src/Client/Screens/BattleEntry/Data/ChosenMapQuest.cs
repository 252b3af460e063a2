namespace Yorunami.Client;

/// <summary>
/// A chosen quest of the story map or the special map. From its result the player can go back to the map, on to the next quest,
/// or into the same quest again.
/// </summary>
/// <param name="IsNew">Whether the quest had not been cleared when it was chosen. Only then its story is told.</param>
public abstract record ChosenMapQuest(bool IsNew) : ChosenQuest
{
    public override NPCBattleNovra? Scenes => IsNew ? Staging.battleNovra : null;

    /// <summary>The screen that the home screen opens when the player goes back to the quest's map.</summary>
    public abstract UIShowType MapScreen { get; }

    /// <summary>
    /// The screen that the home screen opens when the player has chosen this quest on the result screen of another quest.
    /// </summary>
    public virtual UIShowType StandbyScreen => UIShowType.UnitBeforeBattleTeam;

    /// <summary>The quest that is offered after a victory in this one, or null.</summary>
    public virtual ChosenMapQuest? GetNextBattle() => null;

    /// <summary>How often the quest can still be cleared, or null if there is no limit.</summary>
    public virtual int? GetLimitClearTime() => null;

    /// <summary>
    /// Whether the quest can't be fought any more, because its time has run out or its limit of clears is reached.
    /// </summary>
    public virtual bool HasEnded => false;

    /// <summary>
    /// Whether, after a victory, the result offers neither this quest again nor a next one. The quest itself may still be
    /// open, unlike with <see cref="HasEnded"/>.
    /// </summary>
    public virtual bool IsComplete => false;

    /// <summary>
    /// Whether the result shows the treasure boxes. A chain of challenges shows them only after its last quest.
    /// </summary>
    public virtual bool ShowsDrops => true;

    public override bool CheckIsOn()
    {
        if (HasEnded) Offers.Notice(LanguageManager.Get("bengguankayijinjieshuqidaixiacitiaozhan")).Show();
        return !HasEnded;
    }

    public abstract QuestStartAPI AskForBattle(Component asker, BattleTeam team);

    public abstract string ReportPath(bool isWin);

    /// <summary>Returns this quest for another try. After a victory, it is no longer new.</summary>
    public abstract ChosenMapQuest Again(bool wasWon);
}
