namespace Yorunami.Client;

/// <summary>The rings that turn on the ground around the place that is chosen on the map.</summary>
public sealed class AreaSelectTarget : Component
{
    private const float SecondsUntilShown = 0.35f, TurnSeconds = 12;

    /// <summary>The glow beneath the rings. It doesn't move.</summary>
    [Wired] public Transform target1 = null!;

    /// <summary>The ring that grows paler and brighter again and again.</summary>
    [Wired] public AlphaGroup target2 = null!;

    /// <summary>The innermost ring. It only grows to its size.</summary>
    [Wired] public Transform target3 = null!;

    /// <summary>The two dashed rings, which turn in opposite directions.</summary>
    [Wired] public Transform target4 = null!, target5 = null!;

    private readonly List<Tween> running = [];

    public bool IsShown => Owner.ActiveSelf;

    public void ShowTarget(bool shows)
    {
        CancelDelayed(StartAllEffect);
        running.ForEach(tween => tween.Kill());
        running.Clear();
        Owner.SetActive(false);
        target2.Alpha = 1;
        target4.LocalAngles = target5.LocalAngles = Vector3.Zero;
        target2.Transform.LocalScale = target3.LocalScale = target4.LocalScale = new Vector3(0.6f);
        target5.LocalScale = new Vector3(1.2f);
        if (shows) Delay(StartAllEffect, SecondsUntilShown);
    }

    private void StartAllEffect()
    {
        Owner.SetActive(true);
        running.AddRange(
        [
            target2.Transform.TweenScale(1, 0.05f), target3.TweenScale(1, 0.05f), target4.TweenScale(1, 0.05f),
            target5.TweenScale(1, 0.02f), Turn(target4, 360), Turn(target5, -360),
            new Sequence(this)
                .Then(target2.TweenAlpha(0.1f, 1.5f).Eased(Ease.Linear)).Then(target2.TweenAlpha(1, 2).Eased(Ease.Linear))
                .Looped(),
        ]);
        running.ForEach(tween => tween.Eased(Ease.Linear));
    }

    private Tween Turn(Transform ring, float degrees) =>
        Tween.Number(this, 0, degrees, TurnSeconds, angle => ring.LocalAngles = new Vector3(0, 0, angle)).Looped();
}
