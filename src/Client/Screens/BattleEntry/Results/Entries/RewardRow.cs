namespace Yorunami.Client;

/// <summary>A reward in a row of its own: picture, name and stars.</summary>
public abstract class RewardRow : Component
{
    [Wired] public NormalItemControl picture = null!;
    [Wired] public Text title = null!;
    [Wired] public List<Image> StarArr = [];

    public void SetRarity(int rarity)
    {
        foreach (var (index, star) in StarArr.Index()) star.Owner.SetActive(index < rarity);
    }

    /// <summary>A reward that no table has leaves the row blank.</summary>
    protected RewardFacts? Show(int type, int id)
    {
        var facts = RewardFacts.Of(type, id);
        title.Value = facts?.Name ?? "";
        SetRarity(facts?.Stars ?? 0);
        if (facts is not null) picture.SetItem(id, type, count: 1);
        return facts;
    }
}
