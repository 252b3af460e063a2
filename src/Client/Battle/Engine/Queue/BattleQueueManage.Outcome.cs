namespace Yorunami.Client;

// Finds that a wave is decided, and settles it.
public sealed partial class BattleQueueManage
{
    private const float SettleDelay = 1;

    // By the time that the next wave begins, the battle's data speak of that one.
    private bool isLastWave;

    /// <summary>The wave is decided.</summary>
    public bool isGameOver { get; private set; }

    /// <summary>It was lost. Nothing that happens afterwards turns it into a win.</summary>
    public bool isAllHeroOver { get; private set; }

    /// <summary>The battle is won: true from the blow on that fells the last enemy, long before that has been shown.</summary>
    public bool HasWonBattle => isLastWave && !isAllHeroOver && IsDefeated(monsterTroops) && !IsDefeated(heroTroops);

    /// <summary>
    /// True from the deadly blow on: nobody acts any more, and the wave is settled once all that has been shown.
    /// </summary>
    public bool IsASideDefeated => IsDefeated(heroTroops) || IsDefeated(monsterTroops);

    public void RemoveEventListener() =>
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.BATTLE_UNIT_DIE, GameOverEvent);

    /// <summary>
    /// Settles the wave if a side has been seen to fall; when both have, it is lost. Who will rise again is waited for.
    /// </summary>
    public void CheckOutcome()
    {
        if (IsASideDefeated && Manager.IsAllShown && !heroTroops.Concat(monsterTroops).Any(unit => unit.IsAboutToRise))
            Settle(isWon: !IsDefeated(heroTroops));
    }

    /// <summary>A unit begins to fall. When it is the last enemy, the music makes room for the victory.</summary>
    public void HushBeforeVictory()
    {
        if (HasWonBattle) BattleSounds.StopMusic();
    }

    private static bool IsDefeated(List<UnitLogic> side) => side.TrueForAll(static unit => unit.IsDefeated);

    // Without a value a unit's death has been shown; with one, the manager forces that result.
    private void GameOverEvent(EngineEvent e)
    {
        if (e.eventParams is bool isWon) Settle(isWon);
        else CheckOutcome();
    }

    private void Settle(bool isWon)
    {
        if (isGameOver) return;
        RemoveEventListener();
        if (isWon && Manager.IsWaveTimedOut)
        {
            Log.Err("如果竞技场奖励关卡超时那就不结算");
            return;
        }

        isGameOver = true;
        isAllHeroOver = !isWon;
        if (isWon && isLastWave)
        {
            BattleSounds.StopMusic();
            BattleSounds.Play(BattleSounds.LastEnemyFalls);
        }

        Delay(isWon ? hpRecoveryEff : ShowGameOver, SettleDelay);
    }

    private void hpRecoveryEff() => Manager.hpRecoveryAllFriends(ShowGameOver);

    private void ShowGameOver()
    {
        Enabled = false;
        isAllHeroOver |= Manager.isForceOverGame;
        Manager.GameOver(isAllHeroOver);
    }
}
