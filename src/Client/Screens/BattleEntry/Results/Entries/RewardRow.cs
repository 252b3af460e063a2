namespace Yorunami.Client;

public abstract class RewardRow : Component
{
    [Wired] public NormalItemControl picture = null!;
    [Wired] public Text title = null!;
    [Wired] public List<Image> StarArr = [];

    public void SetRarity(int rarity)
    {
        foreach (var (index, star) in StarArr.Index()) star.Owner.SetActive(index < rarity);
    }

    /// <summary>
    /// Shows a reward, and returns what the tables say about it. If they have no such reward, the row stays blank.
    /// </summary>
    protected RewardFacts? Show(int type, int id)
    {
        var facts = RewardFacts.Of(type, id);
        title.Value = facts?.Name ?? "";
        SetRarity(facts?.Stars ?? 0);
        if (facts is not null) picture.SetItem(id, type, count: 1);
        return facts;
    }
}
