namespace Yorunami.Client;

public sealed class PropRewardItem : Component
{
    [Wired] public NormalItemControl reward = null!;
    [Wired] public Text nameText = null!, glodText = null!;

    /// <summary>The mail that contained the reward, or null if it has come another way.</summary>
    public MailData? data { get; private set; }

    public void SetData(MailData value)
    {
        data = value;
        SetItem(value.rewardResId, value.rewardResType, value.rewardResCount);
    }

    public void SetItem(int id, int type, int count)
    {
        reward.SetItem(id, type, count);
        SetGlod(GameUtilTool.NumberThreeSprite(count));
        glodText.Transform.AnchoredPosition = new Vector2(0, reward.AmountLift);
        if (RewardFacts.Of(type, id) is { } facts) SetName(facts.Name);
        else Log.Err("MResourceType no find!!!  " + type);
    }

    /// <summary>Shows how much the player gets, of gold or of anything else.</summary>
    public void SetGlod(string glod) => glodText.Value = "×" + glod;

    public void SetName(string value) => nameText.Value = value;
}
