namespace Yorunami.Client;

/// <summary>What is left of a boss, as a bar in the colour of its state.</summary>
public sealed class BossGauge : Component
{
    private const float HoldSeconds = 0.6f, DrainSeconds = 0.8f;

    [Wired] public GameImage bloodHandle = null!;

    /// <summary>Lies under the bar, and shows what a fight has taken.</summary>
    [Wired] public Image lost = null!;

    public float Share => bloodHandle.Fill;

    /// <summary>Rounded up: a boss that lives never shows 0.</summary>
    public string Percent => $"{Math.Ceiling(Math.Round(Share * 100, 3))}%";

    public void Show(RaidEventData boss, int damage = 0)
    {
        Tween.KillAllOf(lost);
        var full = Math.Max(boss.baseData?.mEnemy.hp ?? 0, 1f);
        bloodHandle.Fill = boss.remainderBlood / full;
        bloodHandle.Owner.SetActive(Share > 0);
        lost.Fill = Math.Min((boss.remainderBlood + damage) / full, 1);
        lost.Enabled = damage > 0;
        RaidEventManager.SetBloodImg(bloodHandle);
    }

    /// <summary>A blow stays in sight for a moment, and then runs out of the bar.</summary>
    public void Drain(RaidEventData boss, int damage)
    {
        Show(boss, damage);
        Tween.Number(lost, lost.Fill, Share, DrainSeconds, fill => lost.Fill = fill).Delayed(HoldSeconds)
            .OnComplete(() => lost.Enabled = false);
    }
}
