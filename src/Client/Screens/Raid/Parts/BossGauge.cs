namespace Yorunami.Client;

/// <summary>The HP bar of a raid boss. Its colour tells how full it is.</summary>
public sealed class BossGauge : Component
{
    private const float HoldSeconds = 0.6f, DrainSeconds = 0.8f;

    [Wired] public GameImage bloodHandle = null!;

    /// <summary>The part of the bar that a fight has taken away.</summary>
    [Wired] public Image lost = null!;

    public float HpShare => bloodHandle.Fill;

    /// <summary>This is rounded up, so that it is never 0% before the boss is beaten.</summary>
    public string Percent
    {
        get
        {
            // Without this, an inexact 50.000001 would be rounded up to 51.
            var exact = Math.Round(HpShare * 100, 3);
            return $"{Math.Ceiling(exact)}%";
        }
    }

    /// <param name="damage">The HP that a fight has just taken away. They are marked in the bar.</param>
    public void Show(RaidEventData boss, int damage = 0)
    {
        Tween.KillAllOf(lost);
        var full = Math.Max(boss.baseData?.mEnemy.hp ?? 0, 1f);
        bloodHandle.Fill = boss.remainderBlood / full;
        bloodHandle.Owner.SetActive(HpShare > 0);
        lost.Fill = Math.Min((boss.remainderBlood + damage) / full, 1);
        lost.Enabled = damage > 0;
        RaidEventManager.SetBloodImg(bloodHandle);
    }

    public void Drain(RaidEventData boss, int damage)
    {
        Show(boss, damage);
        Tween.Number(lost, lost.Fill, HpShare, DrainSeconds, fill => lost.Fill = fill).Delayed(HoldSeconds)
            .OnComplete(() => lost.Enabled = false);
    }
}
