namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>The way home leaves the day's notices open; closing them brings the bonus cards.</summary>
    public bool StopsAtNotices { get; set; }

    public static string KindOf(BonusCardView card) =>
        card is LoginBonusSpecailControl campaign ? campaign.isNewPlayer ? "beginner" : "special" : "daily";

    /// <param name="look">Runs for each card once today's stamp is on it.</param>
    public void PutAwayBonusCards(Action<BonusCardView>? look = null)
    {
        while (Find<BonusCardView>() is { IsClosed: false } card)
        {
            WaitUntil(() => card.btnClose.Interactable && (look is null || !card.imgMask.Owner.IsActive));
            look?.Invoke(card);
            Tap($"{card.Owner.Name}/btnClose");
        }

        WaitUntil(() => Find<BonusCardView>() == null);
    }
}
