namespace Yorunami.Client;

/// <summary>One balance in the header. It follows the player's record by itself, and counts to each new amount.</summary>
public sealed class MoneyChip : Component
{
    /// <summary>Amounts beyond it would not fit.</summary>
    public const int LargestShown = 999_999_999;

    private const float CountSeconds = 0.5f;

    [Wired] public Image icon = null!;
    [Wired] public Text caption = null!;
    [Wired] public Counter amount = null!;
    public Money kind;

    private int from, to;
    private float share;

    private int Shown => (int)Math.Round(double.Lerp(from, to, share));
    private int Owned => Math.Min(kind.Owned, LargestShown);

    protected override void OnCreated()
    {
        icon.Sprite = kind.Icon;
        if (kind.Cap is not null) amount.Format = "{0}/{1}";
        if (kind is not (Money.PaidCrystals or Money.FreeCrystals)) return;
        caption.Value = kind.Caption;
        caption.Owner.SetActive(true);
    }

    protected override void OnEnabled()
    {
        from = to = Owned;
        amount.Show(to, kind.Cap ?? 0);
    }

    protected override void OnFrame()
    {
        if (kind == Money.Stamina) LetStaminaRecover();
        if (to != Owned) (from, to, share) = (Shown, Owned, 0);
        share = Math.Min(share + Clock.UnscaledDelta / CountSeconds, 1);
        amount.Show(Shown, kind.Cap ?? 0);
    }

    // Asking for the countdown is what credits the points that are due.
    private static void LetStaminaRecover()
    {
        if (Money.Stamina.Cap == 0) return;
        var recovery = GameTimeManager.GetInstance();
        recovery.RefreshTimerState();
        if (recovery.IsApTiming) recovery.GetApRecoverySeconds();
    }
}
