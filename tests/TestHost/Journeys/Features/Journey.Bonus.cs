namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>Whether the way home stops at the day's notices. Otherwise it closes them and then the bonus cards.</summary>
    public bool StopsAtNotices { get; set; }

    public static string KindOf(BonusCardView card) => card switch
    {
        LoginBonusSpecailControl { isNewPlayer: true } => "beginner",
        LoginBonusSpecailControl => "special",
        _ => "daily",
    };

    /// <summary>Closes all login bonus cards, one after the other.</summary>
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
