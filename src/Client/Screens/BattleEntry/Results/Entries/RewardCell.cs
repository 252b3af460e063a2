namespace Yorunami.Client;

/// <summary>Shows a reward and its name, or the treasure box in which the reward still is.</summary>
public sealed class RewardCell : Component
{
    [Wired] public NormalItemControl item = null!;
    [Wired] public Text title = null!;
    [Wired] public Image box = null!;

    [Wired] public List<Sprite> boxes = [];

    public void Show(int id, int type, int count)
    {
        var facts = RewardFacts.Of(type, id);
        title.Value = facts?.Name ?? "";
        if (facts is not null) item.SetItem(id, type, count);
    }

    public void ShowClosed(TreasureBoxData treasure)
    {
        item.Owner.SetActive(false);
        box.Owner.SetActive(true);
        box.Sprite = treasure.OfItsRarity(boxes);
        title.Value = MasterDataManage.GetMasterData<MTreasureBoxRarity>(treasure.mTreasureBoxRarity)?.name ?? "";
    }
}
