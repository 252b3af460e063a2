/*
 * Reaches the raid wall from home for each action, then presses a boss's button or collects awards
 * there.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Fights raid bosses and collects what they bring, by taps.</summary>
internal sealed class RaidTaps(Thumb thumb, Habits habits)
{
    private Journey Game => thumb.Game;

    public void CallForHelp(int bossId) => PressOnTheMonitor(bossId, monitor => monitor.btnHelp);

    public void Fight(Boss boss)
    {
        // Opening the wall belongs to the insisted steps, so they begin from home again after a
        // guide has led the player away.
        thumb.Insist(() =>
        {
            // Takes btnAssist where btnFight is hidden.
            PressOnTheMonitor(boss.Id, monitor => monitor.btnFight.Owner.ActiveSelf ? monitor.btnFight : monitor.btnAssist);
            thumb.Tap("StartBattleBtn");
        });
        new BattleTaps(Game, habits).FightUntil<ComPanel>();
        thumb.GoHome();
    }

    public void CollectForBosses()
    {
        OpenTheWall();
        thumb.Tap("tab/2", "btnAwardAll", "ok");
    }

    public void ClaimPoints(int rewardId)
    {
        OpenTheWall();
        thumb.Tap("btn3");
        thumb.Pick<PointRewardRow>(
            row => row.data.id == rewardId, row => row.mainBtn.Owner.ActiveSelf ? row.mainBtn : row.getBtn);
        thumb.Tap("ok");
    }

    /// <summary>
    /// GoHome clears the place that Go remembers, so the wall is opened anew even if the player is
    /// there already.
    /// </summary>
    private void OpenTheWall()
    {
        thumb.GoHome();
        thumb.Go("RaidEventMypage(Clone)/btn");
    }

    private void PressOnTheMonitor(int bossId, Func<BossMonitor, Component> button)
    {
        OpenTheWall();
        thumb.Pick(monitor => monitor.data.id == $"{bossId}", button);
    }
}
