namespace Yorunami.Client;

/// <summary>Shows in a screen's header how much the player has of a currency. It counts up or down to each new amount.</summary>
public sealed class MoneyChip : Component
{
    public const int LargestShown = 999_999_999;

    private const float CountSeconds = 0.5f;

    [Wired] public Image icon = null!;
    [Wired] public Text caption = null!;
    [Wired] public Counter amount = null!;
    public Money kind;

    private int countFrom, countTo;
    private float countedShare;

    private int Shown => (int)Math.Round(double.Lerp(countFrom, countTo, countedShare));
    private int Owned => Math.Min(kind.Owned, LargestShown);

    protected override void OnCreated()
    {
        icon.Sprite = kind.Icon;
        if (kind.Cap is not null) amount.Format = "{0}/{1}";

        // Paid and free crystals have the same icon, so their chips also show the name.
        if (kind is not (Money.PaidCrystals or Money.FreeCrystals)) return;
        caption.Value = kind.Caption;
        caption.Owner.SetActive(true);
    }

    protected override void OnEnabled()
    {
        countTo = Owned;
        countFrom = countTo;
        amount.Show(countTo, kind.Cap ?? 0);
    }

    protected override void OnFrame()
    {
        if (kind == Money.Stamina) LetStaminaRecover();
        if (countTo != Owned)
        {
            countFrom = Shown;
            countTo = Owned;
            countedShare = 0;
        }

        countedShare = Math.Min(countedShare + Clock.UnscaledDelta / CountSeconds, 1);
        amount.Show(Shown, kind.Cap ?? 0);
    }

    private static void LetStaminaRecover()
    {
        // Without a player there is no cap yet, and nothing recovers.
        if (Money.Stamina.Cap == 0) return;

        var recovery = GameTimeManager.GetInstance();
        recovery.RefreshTimerState();

        // This also adds the stamina that has recovered since the last call.
        if (recovery.IsApTiming) recovery.GetApRecoverySeconds();
    }
}
