namespace Yorunami.Client;

public sealed partial class BattleQueueManage
{
    private const float SecondsUntilSettled = 1;

    // Whether this wave is the battle's last. It is kept here, since the battle's data go on to the next wave before this one's
    // queue is gone.
    private bool isLastWave;

    /// <summary>Whether the wave has ended.</summary>
    public bool isGameOver { get; private set; }

    /// <summary>Whether the wave has ended as a defeat.</summary>
    public bool isAllHeroOver { get; private set; }

    /// <summary>Whether the battle is won. This is true as soon as the last blow is computed, before it is shown.</summary>
    public bool HasWonBattle => isLastWave && !isAllHeroOver && IsDefeated(monsterTroops) && !IsDefeated(heroTroops);

    /// <summary>
    /// Whether all units of a side are dead, and no buff will raise any of them. This is true as soon as the deadly blow is
    /// computed. From then on nobody acts any more, and the wave ends when the blow has been shown.
    /// </summary>
    public bool IsASideDefeated => IsDefeated(heroTroops) || IsDefeated(monsterTroops);

    public void RemoveEventListener() =>
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.BATTLE_UNIT_DIE, GameOverEvent);

    /// <summary>Ends the wave once a side is defeated and the player has seen it. If both sides are, the wave is lost.</summary>
    public void EndIfDecided()
    {
        if (!IsASideDefeated || !Manager.IsAllShown) return;

        // A defeated side has nobody who will rise. But the wave also waits for the fallen of the other side.
        var willSomebodyRise = heroTroops.Concat(monsterTroops).Any(unit => unit.IsAboutToRise);
        if (!willSomebodyRise) Settle(isWon: !IsDefeated(heroTroops));
    }

    /// <summary>Called when a unit begins to fall. If it is the battle's last enemy, the music stops for the victory.</summary>
    public void StopMusicIfWon()
    {
        if (HasWonBattle) BattleSounds.StopMusic();
    }

    private static bool IsDefeated(List<UnitLogic> side) => side.TrueForAll(static unit => unit.IsDefeated);

    // The event is posted when a unit's death has been shown. If it holds a bool, the wave ends at once, won or lost.
    private void GameOverEvent(EngineEvent e)
    {
        if (e.eventParams is bool isWon) Settle(isWon);
        else EndIfDecided();
    }

    private void Settle(bool isWon)
    {
        if (isGameOver) return;
        RemoveEventListener();

        // This can't happen: when the time runs out, the wave is settled as lost at once, and isGameOver is true from then on.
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

        Delay(isWon ? hpRecoveryEff : ShowGameOver, SecondsUntilSettled);
    }

    private void hpRecoveryEff() => Manager.hpRecoveryAllFriends(ShowGameOver);

    private void ShowGameOver()
    {
        Enabled = false;

        // The player may have given up since the wave was decided.
        isAllHeroOver |= Manager.isForceOverGame;
        Manager.GameOver(isAllHeroOver);
    }
}
